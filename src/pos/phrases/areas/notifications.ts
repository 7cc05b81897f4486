import type { PhrasePair } from '../phrasePair';

export const notifications: PhrasePair[] = [
  ['Notifikasi', 'Notifications'],
  ['notifikasi', 'notifications'],
  ['Notifikasi', 'Notification'],
  ['belum dibaca', 'unread notifications'],
  ['Belum dibaca', 'Unread'],
  ['Muat ulang', 'Refresh'],
  ['Tandai semua', 'Mark All'],
  ['Tandai semua dibaca', 'Mark all read'],
  ['Belum ada notifikasi', 'No Notifications'],
  ['Belum ada notifikasi', 'No notifications yet'],
  ['Pesanan baru dan kabar pembayaran muncul di sini.', 'New orders and payment updates show up here.'],
  ['Muat lagi', 'Load more'],
  ['Memuat...', 'Loading...'],
  ['Kemarin', 'Yesterday'],

  ['Pesanan baru', 'New Order'],
  ['Pesanan {label} dari {customer}', 'Order {label} from {customer}'],
  ['Pesanan {label} sudah dibuat', 'Order {label} created'],
  ['Pesanan baru sudah dibuat', 'New order created'],
];
