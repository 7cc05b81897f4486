/*
 * Words the activity log of a shop, including the notice for users who are not its owner. The
 * texts reach addTexts on load, and their keys reach TextKeys through the block at the end.
 */
import { addTexts } from '@/lib/texts';

/**
 * The placeholder stands in a different place in each language: count 4 gives “4 perubahan” but
 * “Changes (4)”. With the number in brackets, the English needs no separate text for 1.
 */
const texts = addTexts({
  'activityLog.subtitle': { id: 'Siapa mengubah apa di toko Anda, dan kapan.', en: 'Who changed what in your shop, and when.' },
  'activityLog.searchPlaceholder': { id: 'Cari di halaman ini', en: 'Search this page' },
  'activityLog.filter.all': { id: 'Semua', en: 'All' },
  'activityLog.filter.create': { id: 'Dibuat', en: 'Created' },
  'activityLog.filter.update': { id: 'Diubah', en: 'Updated' },
  'activityLog.filter.delete': { id: 'Dihapus', en: 'Deleted' },
  'activityLog.system': { id: 'Sistem', en: 'System' },
  'activityLog.showChanges': { id: '{{count}} perubahan', en: 'Changes ({{count}})' },
  'activityLog.hideChanges': { id: 'Tutup ({{count}})', en: 'Hide ({{count}})' },
  'activityLog.loadFailed': { id: 'Log aktivitas gagal dimuat', en: 'Could not load the activity log' },
  'activityLog.emptyTitle': { id: 'Tidak ada aktivitas', en: 'No activity' },
  'activityLog.emptyDescription': {
    id: 'Tidak ada yang cocok di halaman ini. Setiap perubahan di toko akan tercatat di sini.',
    en: 'Nothing matches on this page. Every change in the shop is recorded here.',
  },
  'activityLog.ownerOnlyTitle': { id: 'Khusus pemilik', en: 'For the owner only' },
  'activityLog.ownerOnlyBody': {
    id: 'Hanya pemilik toko yang bisa membaca log aktivitas.',
    en: 'Only the shop’s owner can read the activity log.',
  },
});

/**
 * Only the compiler reads this block; at run time there is just the addTexts call above.
 */
declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
