/*
 * Turns the labels of reports and charts into the reader's language. reportLabel looks first among
 * the order statuses, which have wording for both locales, and then, for Indonesian only, among
 * the English labels. The status wording is taken from STAGE_LABEL, so a change there shows in the
 * reports as well. An English label is both the key and the English text, so rewording one where
 * it is produced loses its Indonesian text until the key here is changed to match.
 */
import type { AppLocale } from '@/lib/texts';
import { STAGE_LABEL } from '../orders/orderStages';

/** The Indonesian texts for the English labels of the reports, and for some names that the back end sends. */
export const REPORT_LABELS_ID: Record<string, string> = {
  'Total Orders': 'Total pesanan',
  'Total Products': 'Total produk',
  'Unique Customers': 'Pelanggan unik',
  'Total Payments': 'Total pembayaran',
  'Low Stock Products': 'Produk stok menipis',
  'Active Promotions': 'Promo aktif',
  'Total Deliveries': 'Total pengiriman',
  'Gross Revenue': 'Pendapatan kotor',
  'Paid Orders': 'Pesanan lunas',
  AOV: 'Rata-rata pesanan',
  'Items Sold': 'Barang terjual',
  'Top Products': 'Produk terlaris',
  Categories: 'Kategori',
  Customers: 'Pelanggan',
  'Today Orders': 'Pesanan hari ini',
  'Top Customers': 'Pelanggan teratas',
  'Total Stock': 'Total stok',
  'Low Stock': 'Stok menipis',
  'Out Of Stock': 'Stok habis',
  'Payment Methods': 'Metode bayar',
  'Today Revenue': 'Pendapatan hari ini',
  Products: 'Produk',
  Promotions: 'Promosi',
  'Delivery Methods': 'Metode kirim',
  Orders: 'Pesanan',
  'Daily Sales Trend': 'Penjualan harian',
  'Monthly Sales Trend': 'Penjualan bulanan',
  'Status Breakdown': 'Status pesanan',
  'Top Product Revenue': 'Pendapatan produk teratas',
  'Revenue by Category': 'Pendapatan per kategori',
  'Order Status Mix': 'Status pesanan',
  'Top Customers by Revenue': 'Pelanggan teratas',
  'Hourly Order Load': 'Pesanan per jam hari ini',
  'Operational Status Health': 'Status operasional',
  'Payment Revenue Mix': 'Pendapatan per metode bayar',
  'Payment Status Mix': 'Status pembayaran',
  'Inventory Risk': 'Kondisi stok',
  'Category Revenue': 'Pendapatan per kategori',
  'Discount Allocation': 'Alokasi diskon',
  'Revenue by Promotion': 'Pendapatan per promo',
  'Delivery Order Mix': 'Pesanan per metode kirim',
  'Delivery Revenue': 'Pendapatan per metode kirim',
  'Sales by Status': 'Status pesanan',
  Healthy: 'Aman',
  Revenue: 'Pendapatan',
  Spent: 'Belanja',
  Discount: 'Diskon',
  Stock: 'Stok',
  Fee: 'Ongkir',
  Sold: 'Terjual',
  'Low stock': 'Stok menipis',
  'Out of stock': 'Stok habis',
  'Inventory item': 'Barang',
  'Payment channel': 'Kanal pembayaran',
  'Promotion result': 'Hasil promo',
  'Delivery route': 'Rute pengiriman',
  'Top product': 'Produk terlaris',
  Customer: 'Pelanggan',
  'Sales status': 'Status penjualan',
};

/** The statuses of an order, which are the labels of some charts. */
const STATUS_LABELS: Record<string, Record<AppLocale, string>> = {
  'PAYMENT-WAITING': STAGE_LABEL.waiting,
  PENDING: STAGE_LABEL.waiting,
  PAID: STAGE_LABEL.paid,
  'ON-DELIVERY': STAGE_LABEL.shipping,
  DELIVERED: STAGE_LABEL.done,
  CANCELED: STAGE_LABEL.cancelled,
  'PAYMENT-EXPIRED': STAGE_LABEL.expired,
};

/** Translates a label. Returns an unknown label unchanged. */
export function reportLabel(label: string, locale: AppLocale): string {
  // Statuses come first because their codes need wording in English too: 'PENDING' gives “Awaiting
  // payment” for en and “Menunggu bayar” for id. Object.hasOwn keeps out names that objects
  // inherit: a label such as 'constructor' would otherwise find a function in the table, and
  // reading the locale from it would give undefined instead of the label.
  if (Object.hasOwn(STATUS_LABELS, label)) return STATUS_LABELS[label][locale];
  // The match is exact, capitals included, which is why 'Low Stock' and 'Low stock' each have an
  // entry. 'AOV' becomes “Rata-rata pesanan” for id and stays 'AOV' for en. A label with no entry,
  // such as a product name, comes back as it was, so the result is never undefined here.
  return locale === 'id' && Object.hasOwn(REPORT_LABELS_ID, label) ? REPORT_LABELS_ID[label] : label;
}
