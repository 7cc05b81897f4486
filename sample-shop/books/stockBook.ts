import type { Context } from 'hono';
import { type Caller, invalid, Refusal, type Shop } from '../shop';
import type { Row, Store } from '../store';
import { isVirtual } from './bundleFigures';
import { moveStock, piecesAt, tracksStock } from './stockLevels';

/** The columns that identify a product or variant in stock changes, stock counts and purchase orders. */
export const itemColumns = (product: Row, variant: Row | undefined) => ({
  product_id: product.id,
  product_variant_id: variant?.id ?? null,
  product_name: product.product_name,
  variant_name: variant?.product_variant_name ?? null,
  sku: variant?.sku ?? product.sku,
  ingredient_unit: product.ingredient_unit ?? null,
});

/** Returns the caller. Throws unless the shop counts its stock and the caller's role may change the stock. */
export function callerForStock(shop: Shop, c: Context): Caller {
  const caller = shop.callerBut(c, ['CASHIER'], 'Kasir tidak boleh mengelola stok');
  if (!tracksStock(caller.shop)) throw new Refusal(422, 'STOCK_NOT_TRACKED', 'Toko ini tidak mencatat stok');
  return caller;
}

export const nameOf = (user: Row): string => user.staff_name || user.fullname || user.email;

/** Returns the branch in a request. The default is the caller's own branch, or else the main branch. */
export function branchFor(shop: Shop, { user, shop: shopRow }: Pick<Caller, 'user' | 'shop'>, id?: unknown): Row {
  const main = shop.store.where('shop-branches', 'shop_id', shopRow.id).find((branch) => branch.is_main);
  return shop.rowFor(shopRow, 'shop-branches', id ?? user.branch_id ?? main?.id);
}

/** Saves a write only once for each request id. A repeated request gets the first result. */
export function onceFor<Result>(store: Store, kind: string, shopRow: Row, requestId: unknown, write: () => Result) {
  const key = `${kind}:${shopRow.id}:${requestId}`;
  const [earlier] = requestId ? store.where('request-ids', 'key', key) : [];
  if (earlier) return { result: earlier.result as Result, replayed: true };
  const result = write();
  if (requestId) store.add('request-ids', { key, result });
  return { result, replayed: false };
}

type Item = { product_id: unknown; product_variant_id?: unknown };

export const stockAt = (store: Store, { product_id, product_variant_id }: Omit<Row, 'id'>, branchId: number): number =>
  piecesAt(store, { product_id, product_varian_id: product_variant_id }, branchId);

/** Returns a product that has its own stock, and the variant if the product has variants. */
export function stockItem(shop: Shop, shopRow: Row, { product_id, product_variant_id }: Item): { product: Row; variant?: Row } {
  const product = shop.rowFor(shopRow, 'products', product_id);
  if (isVirtual(product)) throw invalid('Paket ini tidak punya stok sendiri: sesuaikan stok isinya');
  const variants = shop.store.live('product-variants', 'product_id', product.id);
  const variant = variants.find((row) => row.id === Number(product_variant_id));
  if (product_variant_id && !variant) throw new Refusal(404, 'NOT_FOUND', 'Varian tidak ditemukan');
  if (variants.length > 0 && !variant) throw new Refusal(422, 'VARIANT_REQUIRED', `Pilih varian ${product.product_name}`);
  return { product, variant };
}

/** Returns a row for the stock book: the item, its stock before and after the change, and the value of the change. */
export function entryOf(product: Row, variant: Row | undefined, qty_before: number, qty_delta: number) {
  const cost_price = variant?.cost_price || product.cost_price || null;
  return {
    shop_id: product.shop_id,
    ...itemColumns(product, variant),
    qty_delta,
    qty_before,
    qty_after: qty_before + qty_delta,
    cost_price,
    cost_value: cost_price && Math.round(cost_price * qty_delta),
    opname_id: null,
    transfer_id: null,
  };
}

export type Movement = Item & { qty_delta?: number; new_qty?: number };
type Cause = { reason: string; source: string; branch_id?: unknown; note?: unknown; opname_id?: number; transfer_id?: number };

/** Changes the stock, and adds each change to the stock book. */
export function postMovements(shop: Shop, caller: Caller, cause: Cause, movements: Movement[]): Row[] {
  const { store } = shop;
  const branch_id = branchFor(shop, caller, cause.branch_id).id;
  const seen = new Set<Row>();

  function plan(movement: Movement) {
    const { product, variant } = stockItem(shop, caller.shop, movement);
    if (seen.has(variant ?? product)) throw invalid(`${product.product_name} tercantum dua kali`);
    seen.add(variant ?? product);
    const available = piecesAt(store, { product_id: product.id, product_varian_id: variant?.id }, branch_id);
    const change = movement.new_qty === undefined ? Number(movement.qty_delta) : movement.new_qty - available;
    if (!change) throw new Refusal(422, 'NO_CHANGE', `Stok sudah ${available}`, { available });
    if (available + change < 0)
      throw new Refusal(422, 'INSUFFICIENT_STOCK', `Stok ${product.product_name} tinggal ${available}`, { available });
    return entryOf(product, variant, available, change);
  }

  // Check all lines first, so that nothing is saved if one line is refused.
  const entries = byLine(movements, plan);
  return entries.map((entry) => {
    const { product_id, product_variant_id, qty_delta } = entry;
    moveStock(
      store,
      [{ product_id, product_varian_id: product_variant_id, qty: Math.abs(qty_delta) }],
      branch_id,
      qty_delta < 0 ? -1 : 1,
    );
    return store.add('stock-adjustments', {
      ...entry,
      ...cause,
      branch_id,
      note: cause.note || null,
      created_by_name: nameOf(caller.user),
    });
  });
}

/** Like `map`, but adds the index of the line to a `Refusal`. */
export const byLine = <Line, Result>(lines: Line[], read: (line: Line) => Result): Result[] =>
  lines.map((each, line) => {
    try {
      return read(each);
    } catch (error) {
      if (error instanceof Refusal) error.extra.line = line;
      throw error;
    }
  });
