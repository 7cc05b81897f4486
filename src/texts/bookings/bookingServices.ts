import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'booking.svc.title': { id: 'Layanan booking', en: 'Booking services' },
  'booking.svc.services': { id: 'Layanan', en: 'Services' },
  'booking.svc.withSlots': { id: '{{count}} pakai slot waktu', en: '{{count}} with time slots' },
  'booking.svc.needSetup': { id: 'Perlu diatur', en: 'Need setup' },
  'booking.svc.noRules': { id: 'belum ada aturan booking', en: 'no booking rules yet' },
  'booking.svc.search': { id: 'Cari layanan', en: 'Search services' },
  'booking.svc.all': { id: 'Semua', en: 'All' },
  'booking.svc.loadFailed': { id: 'Gagal memuat layanan', en: 'Unable to load services' },
  'booking.svc.emptyTitle': { id: 'Belum ada layanan di sini', en: 'No services here' },
  'booking.svc.emptyHint': {
    id: 'Layanan adalah produk booking Anda. Tambahkan produk booking dulu, lalu atur aturannya di sini.',
    en: 'Services are your bookable products. Add a product with a booking type first, then set its rules here.',
  },
  'booking.svc.durationLine': { id: '{{min}} menit', en: '{{min}} min' },
  'booking.svc.bufferLine': { id: 'jeda {{min}} menit', en: '{{min}} min break' },
  'booking.svc.depositPercentLine': { id: 'DP {{value}}%', en: 'deposit {{value}}%' },
  'booking.svc.depositFixedLine': { id: 'DP {{value}}', en: 'deposit {{value}}' },
  'booking.svc.unconfigured': { id: 'Dipesan per sesi', en: 'Booked by session' },
  'booking.svc.modeTimedShort': { id: 'Slot', en: 'Slots' },
  'booking.svc.modeFixedShort': { id: 'Tetap', en: 'Fixed' },
  'booking.svc.setUp': { id: 'Atur', en: 'Set up' },
  'booking.svc.editTitle': { id: 'Aturan booking', en: 'Booking rules' },
  'booking.svc.how': { id: 'Cara pelanggan memesan', en: 'How customers book' },
  'booking.svc.modeFixed': { id: 'Sesi tetap', en: 'Fixed sessions' },
  'booking.svc.modeTimed': { id: 'Slot waktu', en: 'Time slots' },
  'booking.svc.modeHint': {
    id: 'Pelanggan memilih jam mulai yang kosong; lamanya sesuai durasi yang Anda atur.',
    en: 'Customers pick a free start time; the service lasts as long as you set here.',
  },
  'booking.svc.fixedHint': {
    id: 'Jam sesinya dibuat di halaman Kalender Booking. Belum punya sesi? Pilih Slot waktu.',
    en: 'Its sessions are made on the page Booking Calendars. No sessions yet? Choose Time slots.',
  },
  'booking.svc.slots': { id: 'Slot dan batas', en: 'Slots and limits' },
  'booking.svc.minutes': { id: 'menit', en: 'min' },
  'booking.svc.days': { id: 'hari', en: 'days' },
  'booking.svc.duration': { id: 'Durasi', en: 'Duration' },
  'booking.svc.interval': { id: 'Mulai setiap', en: 'Starts every' },
  'booking.svc.buffer': { id: 'Jeda antar-booking', en: 'Break between bookings' },
  'booking.svc.minNotice': { id: 'Minimal sebelumnya', en: 'Minimum notice' },
  'booking.svc.maxAdvance': { id: 'Paling jauh', en: 'Furthest ahead' },
  'booking.svc.staff': { id: 'Staf', en: 'Staff' },
  'booking.svc.staffHint': {
    id: 'Dengan staf, jam hanya tersedia bila ada staf layanan ini yang kosong.',
    en: 'With staff, a time is offered only when someone who does this service is free.',
  },
  'booking.svc.staffNone': { id: 'Tanpa staf', en: 'No staff' },
  'booking.svc.staffAuto': { id: 'Ditentukan otomatis', en: 'Assigned automatically' },
  'booking.svc.staffChoose': { id: 'Pelanggan memilih', en: 'Customer chooses' },
  'booking.svc.staffChooseAny': { id: 'Pilih, atau siapa saja', en: 'Chooses, or takes anyone' },
  'booking.svc.deposit': { id: 'Uang muka (DP)', en: 'Deposit' },
  'booking.svc.depositNone': { id: 'Tidak ada', en: 'None' },
  'booking.svc.depositFixed': { id: 'Nominal', en: 'Amount' },
  'booking.svc.depositPercent': { id: 'Persen', en: 'Percent' },
  'booking.svc.depositPercentValue': { id: 'Uang muka (DP), dari harga', en: 'Share of the price' },
  'booking.svc.depositFixedValue': { id: 'Jumlah uang muka (DP)', en: 'Deposit amount' },
  'booking.svc.payNowPreview': {
    id: 'Pelanggan membayar {{now}} sekarang dan {{rest}} nanti.',
    en: 'The customer pays {{now}} now and {{rest}} later.',
  },
  'booking.svc.payAllPreview': {
    id: 'Harganya hanya {{price}}: pelanggan membayar semuanya sekarang.',
    en: 'The price is only {{price}}: the customer pays all of it now.',
  },
  'booking.svc.between': { id: 'Antara {{min}} dan {{max}}', en: 'Between {{min}} and {{max}}' },
  'booking.svc.invalid': {
    id: 'Isi 1 sampai 99 persen, atau Rp 1 sampai Rp 1.000.000.000',
    en: 'Enter 1 to 99 percent, or Rp 1 to Rp 1.000.000.000',
  },
  'booking.svc.saved': { id: 'Aturan booking tersimpan', en: 'Booking rules saved' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
