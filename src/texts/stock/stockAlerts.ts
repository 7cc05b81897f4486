/*
 * Words the list of items that are out of stock or running low, with its filters, empty states and
 * row actions, and contributes the keys to TextKeys.
 */
import { addTexts } from '@/lib/texts';

/**
 * An empty list has two wordings: 'stockAlerts.noMatchTitle' suits a search or filter without
 * hits, 'stockAlerts.emptyTitle' a shop with nothing to restock. Out and low are counted apart in
 * the summary: 2 and 5 give "2 out of stock · 5 running low", so an item that has run out should
 * not be counted as low too.
 */
const texts = addTexts({
  'stockAlerts.needRestock': { id: 'Perlu diisi', en: 'Need restock' },
  'stockAlerts.unit': { id: 'item', en: 'items' },
  'stockAlerts.summary': { id: '{{out}} habis · {{low}} menipis', en: '{{out}} out of stock · {{low}} running low' },
  'stockAlerts.allAbove': { id: 'Semua stok di atas batas', en: 'All stock is above its limit' },
  'stockAlerts.branch': { id: 'Cabang', en: 'Branch' },
  'stockAlerts.allBranches': { id: 'Semua cabang', en: 'All branches' },
  'stockAlerts.searchPlaceholder': { id: 'Cari barang atau varian', en: 'Search item or variant' },
  'stockAlerts.filterAll': { id: 'Semua', en: 'All' },
  'stockAlerts.filterOut': { id: 'Habis', en: 'Out of stock' },
  'stockAlerts.filterLow': { id: 'Menipis', en: 'Running low' },
  'stockAlerts.loadFailed': { id: 'Peringatan stok gagal dimuat', en: 'Could not load the stock alerts' },
  'stockAlerts.noMatchTitle': { id: 'Tidak ada yang cocok', en: 'Nothing matches' },
  'stockAlerts.noMatchDescription': { id: 'Coba kata lain atau filter lain.', en: 'Try other words or another filter.' },
  'stockAlerts.emptyTitle': { id: 'Stok aman', en: 'Stock is fine' },
  'stockAlerts.emptyDescription': {
    id: 'Barang yang habis atau menipis akan muncul di sini.',
    en: 'Items that run low or run out will show here.',
  },
  'stockAlerts.setLimit': { id: 'Atur batas stok menipis', en: 'Set the low-stock limit' },
  'stockAlerts.thresholdHint': { id: 'Batas bawaannya ada di profil toko.', en: 'The default limit is in the shop profile.' },
  'stockAlerts.recordStockIn': { id: 'Catat stok masuk', en: 'Record stock-in' },
  'stockAlerts.stockLine': { id: 'Sisa {{stock}} · batas {{threshold}}', en: '{{stock}} left · limit {{threshold}}' },
  'stockAlerts.out': { id: 'Habis', en: 'Out' },
  'stockAlerts.low': { id: 'Menipis', en: 'Low' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
