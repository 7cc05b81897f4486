import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'notificationSettings.subtitle': {
    id: 'kabar otomatis aktif untuk pelanggan Anda.',
    en: 'automatic messages are on for your customers.',
  },
  'notificationSettings.channel.whatsapp': { id: 'WhatsApp', en: 'WhatsApp' },
  'notificationSettings.channel.email': { id: 'Email', en: 'Email' },
  'notificationSettings.channel.push': { id: 'Notifikasi HP', en: 'Push' },
  'notificationSettings.sent': { id: '{{count}} terkirim', en: '{{count}} sent' },
  'notificationSettings.failed': { id: '{{count}} gagal', en: '{{count}} failed' },
  'notificationSettings.eventsTitle': { id: 'Kapan pelanggan diberi kabar', en: 'When customers hear from you' },
  'notificationSettings.loadFailed': { id: 'Pengaturan gagal dimuat', en: 'Unable to load the settings' },
  'notificationSettings.emptyTitle': { id: 'Belum ada jenis kabar', en: 'No messages to set up yet' },
  'notificationSettings.event.ORDER_PAID': { id: 'Pesanan dibayar', en: 'Order paid' },
  'notificationSettings.event.ORDER_SHIPPED': { id: 'Pesanan dikirim', en: 'Order shipped' },
  'notificationSettings.event.ORDER_DELIVERED': { id: 'Pesanan diterima', en: 'Order delivered' },
  'notificationSettings.event.ORDER_CANCELED': { id: 'Pesanan dibatalkan', en: 'Order canceled' },
  'notificationSettings.event.ORDER_REFUNDED': { id: 'Dana dikembalikan', en: 'Order refunded' },
  'notificationSettings.enabled': { id: '{{event}}: {{channel}} aktif', en: '{{event}}: {{channel}} is on' },
  'notificationSettings.disabled': { id: '{{event}}: {{channel}} nonaktif', en: '{{event}}: {{channel}} is off' },
  'notificationSettings.updateFailed': { id: 'Pengaturan gagal disimpan', en: 'Unable to save the setting' },
  'notificationSettings.noteTitle': { id: 'Siapa yang menerimanya', en: 'Who gets them' },
  'notificationSettings.note.whatsapp': {
    id: 'WhatsApp: pelanggan yang nomor HP-nya tercatat.',
    en: 'WhatsApp: customers whose mobile number you have.',
  },
  'notificationSettings.note.email': {
    id: 'Email: pelanggan yang alamat emailnya tercatat.',
    en: 'Email: customers whose email address you have.',
  },
  'notificationSettings.note.push': {
    id: 'Notifikasi HP: pelanggan yang mengizinkannya.',
    en: 'Push: customers who have allowed it on their phone.',
  },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
