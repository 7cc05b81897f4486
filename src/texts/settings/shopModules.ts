/*
 * Supplies the wording for a screen of optional shop features and for a form of replaceable terms.
 * The call to addTexts runs once, when the module is first evaluated, and its result is kept so
 * that the type block at the end can read the keys from it. Feature texts come in pairs: each
 * suffix under 'm1.mod.name.' has the same suffix under 'm1.mod.desc.', for example 'waitlist'.
 * The other 'm1.mod.' keys cover states, dependencies, confirmation and results, while the
 * 'm1.label.' keys name the fields of the form.
 */
import { addTexts } from '@/lib/texts';

/** Texts for the modules that a shop can switch on, and for the form in which a shop replaces words such as "Membership". */
const texts = addTexts({
  'm1.mod.name.passes': { id: 'Paket member', en: 'Memberships' },
  'm1.mod.name.checkin': { id: 'Check-in', en: 'Check-in' },
  'm1.mod.name.booking_resources': { id: 'Fasilitas booking', en: 'Bookable resources' },
  'm1.mod.name.price_bands': { id: 'Harga per jam', en: 'Prices by hour' },
  'm1.mod.name.recurring_billing': { id: 'Tagihan berulang', en: 'Recurring bills' },
  'm1.mod.name.booking_series': { id: 'Booking berulang', en: 'Repeat bookings' },
  'm1.mod.name.waitlist': { id: 'Daftar tunggu', en: 'Waiting list' },
  'm1.mod.name.tickets': { id: 'Tiket', en: 'Tickets' },
  'm1.mod.desc.passes': {
    id: 'Jual paket bulanan atau paket kunjungan ke pelanggan.',
    en: 'Sell monthly plans or bundles of visits to customers.',
  },
  'm1.mod.desc.checkin': {
    id: 'Catat kedatangan pelanggan dengan kode QR atau nama.',
    en: 'Record who comes in, by QR code or by name.',
  },
  'm1.mod.desc.booking_resources': {
    id: 'Pelanggan memesan lapangan, ruangan, atau kursi tertentu.',
    en: 'Customers book a certain court, room or chair.',
  },
  'm1.mod.desc.price_bands': {
    id: 'Harga booking berbeda di jam ramai dan jam sepi.',
    en: 'Bookings cost more at busy hours and less at quiet ones.',
  },
  'm1.mod.desc.recurring_billing': {
    id: 'Tagih paket pelanggan otomatis setiap periode.',
    en: 'Bill customers for their plans every period.',
  },
  'm1.mod.desc.booking_series': {
    id: 'Satu kali booking untuk jadwal yang sama setiap minggu.',
    en: 'Book the same time every week in one go.',
  },
  'm1.mod.desc.waitlist': {
    id: 'Pelanggan mengantre saat jadwal penuh dan dikabari bila ada tempat.',
    en: 'Customers queue for a full schedule and hear when a place opens.',
  },
  'm1.mod.desc.tickets': { id: 'Jual tiket untuk acara Anda.', en: 'Sell tickets to your events.' },
  'm1.mod.intro': {
    id: 'Aktifkan fitur yang dibutuhkan usaha Anda. Yang tidak dipakai tidak akan muncul di menu.',
    en: 'Switch on what your business needs. What you leave off stays out of the menu.',
  },
  'm1.mod.ownerOnly': {
    id: 'Hanya pemilik toko yang bisa mengaktifkan atau mematikan fitur.',
    en: 'Only the shop owner can switch features on or off.',
  },
  'm1.mod.loadFailed': { id: 'Fitur gagal dimuat', en: 'Could not load the features' },
  'm1.mod.empty': { id: 'Belum ada fitur', en: 'No features yet' },
  'm1.mod.emptyHint': {
    id: 'Fitur tambahan untuk toko Anda akan muncul di sini.',
    en: 'Extra features for your shop will show here.',
  },
  'm1.mod.reserved': { id: 'Akan datang', en: 'Coming later' },
  'm1.mod.on': { id: 'Aktif', en: 'On' },
  'm1.mod.off': { id: 'Nonaktif', en: 'Off' },
  'm1.mod.soon': { id: 'Segera hadir', en: 'Coming soon' },
  'm1.mod.shopType': { id: 'Bukan untuk jenis usaha ini', en: 'Not for this type of business' },
  'm1.mod.needs': { id: 'Aktifkan dulu: {{name}}', en: 'Switch on first: {{name}}' },
  'm1.mod.neededBy': { id: 'Masih dipakai oleh: {{name}}', en: 'Still needed by: {{name}}' },
  'm1.mod.offTitle': { id: 'Matikan {{name}}?', en: 'Switch off {{name}}?' },
  'm1.mod.offBody': {
    id: 'Menunya akan disembunyikan. Data Anda tetap tersimpan dan muncul lagi saat fitur diaktifkan.',
    en: 'Its menu entries go away. Your data stays and is back when you switch it on again.',
  },
  'm1.mod.offConfirm': { id: 'Matikan', en: 'Switch off' },
  'm1.mod.turnedOn': { id: '{{name}} aktif', en: '{{name}} turned on' },
  'm1.mod.turnedOff': { id: '{{name}} dimatikan', en: '{{name}} turned off' },

  'm1.label.title': { id: 'Istilah toko Anda', en: 'Your own words' },
  'm1.label.hint': {
    id: 'Ganti istilah yang dilihat staf dan pelanggan. Kosongkan untuk memakai istilah bawaan.',
    en: 'Change the words that staff and customers see. Leave empty to use ours.',
  },
  'm1.label.pass': { id: 'Sebutan untuk paket member', en: 'Word for a membership' },
  'm1.label.holder': { id: 'Sebutan untuk pemegang paket', en: 'Word for its holder' },
  'm1.label.checkin': { id: 'Sebutan untuk check-in', en: 'Word for a check-in' },
  'm1.label.resource': { id: 'Sebutan untuk fasilitas yang dipesan', en: 'Word for what is booked' },
});

/**
 * Two messages describe one dependency from opposite ends, and {{name}} stands for a different
 * feature in each. Suppose Repeat bookings needs Bookable resources: 'm1.mod.needs' belongs to
 * switching on the first and names Bookable resources, while 'm1.mod.neededBy' belongs to
 * switching off the second and names Repeat bookings. The placeholder has the same spelling in
 * both languages, so one set of values serves either.
 */
declare module '@/lib/texts' {
  // The keys are read from the object above, so a new feature needs its name and description
  // entries there and no edit here. Removing an entry also removes its key from this contribution
  // to TextKeys, and code typed by those keys then stops compiling.
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
