import type { Context } from 'hono';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { sumOf } from '@/lib/numbers/number';
import { discountFields } from '@/lib/sale/discount';
import { tracksStock } from '../../books/stockLevels';
import { CREW, Refusal, type Shop, uncoded } from '../../shop';
import type { Row, Store } from '../../store';

export type Fields = Omit<Row, 'id'>;

const NEW_PRODUCT = {
  seller_id: null,
  notes: '',
  sku: null,
  barcode: null,
  cost_price: null,
  reorder_point: null,
  stock: 0,
  stock_mode: 'GLOBAL',
  status: 1,
  is_bundle: 0,
  is_ingredient: 0,
  ingredient_unit: null,
};

/** Returns the caller's shop. Throws if the role of the caller cannot change products. */
export const shopToEdit = (shop: Shop, c: Context) => shop.callerBut(c, CREW, 'Peran ini tidak boleh mengubah produk').shop;

/** Returns the SKUs of a shop, in upper case. Each SKU must be unique, because the till finds products by SKU. */
export function skusOf(store: Store, shopId: number, except: Row[] = []): Set<string> {
  const rows = ['products', 'product-variants'].flatMap((table) => store.live(table, 'shop_id', shopId));
  return new Set(rows.flatMap((row) => (row.sku && !except.includes(row) ? row.sku.toUpperCase() : [])));
}

export const duplicateSku = (sku: string) => new Refusal(409, 'DUPLICATE_SKU', `SKU ${sku} sudah dipakai`, { sku });

/** Sets the stock of a product to the total of its variants. Does nothing if each branch has its own stock. */
export function updateStockTotal(store: Store, product: Row) {
  const variants = store.live('product-variants', 'product_id', product.id);
  if (variants.length === 0 || product.stock_mode === 'BRANCH' || !tracksStock(store.find('shops', product.shop_id)!)) return;
  store.change(product, { stock: sumOf(variants, 'stock') });
}

function checkPass(store: Store, shopRow: Row, product: Fields) {
  if (!product.pass_kind) return;
  if (product.seller_id) throw new Refusal(422, 'PASS_SELLER_NOT_SUPPORTED', 'Paket tidak bisa dijual oleh penjual');
  for (const field of ['pass_joining_fee_product_id', 'pass_freeze_fee_product_id']) {
    const fee = store.find('products', product[field]);
    if (product[field] && (fee?.shop_id !== shopRow.id || fee.deleted_at || fee.pass_kind))
      throw new Refusal(422, 'PASS_INVALID_TERMS', 'Biaya harus berupa produk biasa, bukan paket', { field });
  }
}

function check(store: Store, shopRow: Row, product: Fields, before?: Row) {
  if (!String(product.product_name ?? '').trim()) throw uncoded('Nama produk wajib diisi');
  if (!(product.price >= 0) || product.stock < 0) throw uncoded('Harga dan stok tidak boleh negatif');
  const category = store.find('product-categories', product.product_category_id);
  if (!before && (category?.shop_id !== shopRow.id || category.deleted_at)) throw uncoded('Kategori tidak ditemukan');
  if (product.seller_id && store.find('sellers', product.seller_id)?.shop_id !== shopRow.id)
    throw uncoded('Penjual tidak ditemukan');
  if (product.sku && product.sku !== before?.sku && skusOf(store, shopRow.id, before && [before]).has(product.sku.toUpperCase()))
    throw duplicateSku(product.sku);
  if (product.service_mode && shopRow.shop_type !== 'BOOKING')
    throw new Refusal(422, 'NOT_BOOKING_SHOP', 'Hanya untuk toko booking');
  if (cleanMeetingUrl(product.meeting_url) === null) throw new Refusal(422, 'INVALID_MEETING_URL', 'Tautan tidak valid');
  checkPass(store, shopRow, product);
}

/** A product with its own sessions needs no calendar. The calendar of a shop or seller is created when it is first needed. */
function calendarIdOf(store: Store, shopRow: Row, type: string, { calendar_id, seller_id }: Fields): number | null {
  if (type === 'PRODUCT') return null;
  const owner = type === 'SELLER' ? seller_id : null;
  const alike = store.live('booking-calendars', 'shop_id', shopRow.id).filter((row) => row.type === type);
  const found = alike.find((row) => (type === 'CUSTOM' ? row.id === calendar_id : row.seller_id === owner));
  if (found) return found.id;
  if (type === 'CUSTOM') throw uncoded('Pilih kalender bersama yang dipakai');
  const name = type === 'SELLER' ? 'Kalender penjual' : 'Kalender toko';
  return store.add('booking-calendars', { shop_id: shopRow.id, name, type, seller_id: owner, status: 1 }).id;
}

/** Creates a product, or changes the sent fields of an existing one. */
export function saveProduct(store: Store, shopRow: Row, { calendar_type, ...sent }: Fields, before?: Row): Row {
  const product: Fields = { ...(before ?? { ...NEW_PRODUCT, branch_stocks: [] }), ...sent, id: undefined, shop_id: shopRow.id };
  check(store, shopRow, product, before);
  if (calendar_type) product.calendar_id = calendarIdOf(store, shopRow, calendar_type, product);
  // If only the normal price changes, the reduced price stays, and the discount is calculated again.
  if (product.is_discount && !('discount_price' in sent)) Object.assign(product, discountFields(product.price, product));
  const saved = before ? store.change(before, product) : store.add('products', product);
  if ('stock' in sent) updateStockTotal(store, saved);
  return saved;
}
