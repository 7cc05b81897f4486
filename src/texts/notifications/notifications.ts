import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'notifications.title': { id: 'Kotak masuk', en: 'Inbox' },
  'notifications.unread': { id: 'belum dibaca', en: 'unread' },
  'notifications.tapHint': { id: 'Ketuk notifikasi untuk membukanya.', en: 'Tap a notification to open it.' },
  'notifications.markAll': { id: 'Tandai semua dibaca', en: 'Mark all read' },
  'notifications.marking': { id: 'Menandai…', en: 'Marking…' },
  'notifications.announcementsTitle': { id: 'Pengumuman', en: 'Announcements' },
  'notifications.errorTitle': { id: 'Notifikasi gagal dimuat', en: 'Unable to load notifications' },
  'notifications.emptyTitle': { id: 'Belum ada notifikasi', en: 'No notifications yet' },
  'notifications.emptyDesc': {
    id: 'Pesanan baru, stok menipis, dan ulasan akan tampil di sini.',
    en: 'New orders, low stock and reviews will show up here.',
  },

  'notifications.today': { id: 'Hari Ini', en: 'Today' },
  'notifications.yesterday': { id: 'Kemarin', en: 'Yesterday' },
  'notifications.thisWeek': { id: 'Minggu Ini', en: 'This Week' },
  'notifications.earlier': { id: 'Sebelumnya', en: 'Earlier' },
  'notifications.unknown': { id: 'Tanpa tanggal', en: 'No date' },
  'notifications.justNow': { id: 'Baru saja', en: 'Just now' },
  'notifications.minutesAgo': { id: '{{count}} menit lalu', en: '{{count}} min ago' },
  'notifications.hoursAgo': { id: '{{count}} jam lalu', en: '{{count}} hr ago' },
  'notifications.daysAgo': { id: '{{count}} hari lalu', en: '{{count}} days ago' },

  'notifications.type.lowStock': { id: 'Stok menipis', en: 'Low stock' },
  'notifications.type.lowStockTitle': { id: 'Ada produk yang hampir habis', en: 'A product is running low' },
  'notifications.type.lowStockDigest': { id: 'Ringkasan stok', en: 'Stock summary' },
  'notifications.type.lowStockDigestTitle': { id: 'Beberapa produk hampir habis', en: 'Some products are running low' },
  'notifications.type.reviewPending': { id: 'Ulasan baru', en: 'New review' },
  'notifications.type.reviewPendingTitle': { id: 'Ulasan menunggu persetujuan Anda', en: 'A review waits for your approval' },
  'notifications.type.reviewReported': { id: 'Ulasan dilaporkan', en: 'Reported review' },
  'notifications.type.reviewReportedTitle': { id: 'Sebuah ulasan dilaporkan', en: 'A review was reported' },
  'notifications.type.bookingCompleted': { id: 'Booking selesai', en: 'Booking completed' },
  'notifications.type.bookingCompletedTitle': { id: 'Sebuah booking telah selesai', en: 'A booking was completed' },
  'notifications.type.bookingCanceled': { id: 'Booking dibatalkan', en: 'Booking canceled' },
  'notifications.type.bookingCanceledTitle': { id: 'Sebuah booking dibatalkan', en: 'A booking was canceled' },
  'notifications.type.shopReport': { id: 'Laporan pelanggan', en: 'Customer report' },
  'notifications.type.shopReportTitle': { id: 'Pelanggan melaporkan sesuatu', en: 'A customer reported something' },
  'notifications.type.paymentProof': { id: 'Bukti pembayaran', en: 'Payment proof' },
  'notifications.type.paymentProofTitle': { id: 'Bukti pembayaran perlu diperiksa', en: 'A payment proof waits for your check' },

  'notifications.openStockAlerts': { id: 'Lihat peringatan stok', en: 'See stock alerts' },
  'notifications.saleRef': { id: 'Pesanan #{{id}}', en: 'Order #{{id}}' },
  'notifications.checkProof': { id: 'Periksa bukti pesanan #{{id}}', en: 'Check the proof of order #{{id}}' },
  // Shown instead of an order's number, for example for a new review.
  'notifications.noSale': { id: 'Info toko', en: 'Shop info' },
  // The default description of a notification. If no title is known, the title is this text and the notification's id.
  'notifications.noDesc': { id: 'Notifikasi toko', en: 'Shop notification' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
