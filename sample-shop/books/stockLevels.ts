import { Refusal } from '../shop';
import type { Row, Store } from '../store';
import { isVirtual, unpacked } from './bundleFigures';

export const tracksStock = ({ shop_type, is_use_stock }: Row): boolean =>
  shop_type === 'DIGITAL' ? Boolean(is_use_stock) : shop_type !== 'BOOKING' && shop_type !== 'RENTAL';

/** Some pieces of one product, for example a line of an order. */
type Pieces = Omit<Row, 'id'>;

/** Whether each branch has its own stock of this product or variant. */
export const isPerBranch = (item: Row): boolean => item.stock_mode === 'BRANCH';

/** Returns the variant, if there is one, and then the product. */
function holdersOf(store: Store, { product_id, product_varian_id, stock_variant_id }: Pieces): Row[] {
  const product = store.find('products', product_id)!;
  const variant = store.find('product-variants', product_varian_id ?? stock_variant_id);
  return variant ? [variant, product] : [product];
}

const branchStockOf = (item: Row, branchId: number) => item.branch_stocks?.find(({ branch_id }: Row) => branch_id === branchId);

/** Returns all rows whose stock includes these pieces, the most specific row first. */
function countersOf(store: Store, pieces: Pieces, branchId: number): Row[] {
  const holders = holdersOf(store, pieces);
  return isPerBranch(holders[0]) ? [branchStockOf(holders[0], branchId) ?? { stock: 0 }, ...holders] : holders;
}

export const piecesAt = (store: Store, pieces: Pieces, branchId: number): number => countersOf(store, pieces, branchId)[0].stock;

/** Adds a branch to the stock of an item when the first pieces arrive there. */
function addBranchStock(item: Row, branch_id: number) {
  if (isPerBranch(item) && !branchStockOf(item, branch_id))
    item.branch_stocks = [...(item.branch_stocks ?? []), { branch_id, stock: 0 }];
}

/** If the stock is too low to take the pieces, changes nothing and throws. */
export function moveStock(store: Store, lines: Pieces[], branchId: number, direction: 1 | -1) {
  const pieces = lines.flatMap((line) => unpacked(store, line));
  if (direction > 0) for (const each of pieces) addBranchStock(holdersOf(store, each)[0], branchId);
  const counters = pieces.map((each) => countersOf(store, each, branchId));
  const move = (way: number) => {
    for (const [i, rows] of counters.entries()) for (const row of rows) row.stock += pieces[i].qty * way;
  };
  move(direction);
  const short = counters.findIndex((rows) => rows.some((row) => row.stock < 0));
  if (direction > 0 || short < 0) return;
  move(1);
  const { product_name } = store.find('products', pieces[short].product_id)!;
  const available = Math.min(...counters[short].map((row) => row.stock));
  throw new Refusal(422, 'INSUFFICIENT_STOCK', `Stok ${product_name} tinggal ${available}`, { available });
}

/** Returns the products and variants whose stock is at or below the limit, the lowest stock first. */
export function stockAlerts(store: Store, shopRow: Row) {
  if (!tracksStock(shopRow)) return [];
  const products = store.rows('products').filter((row) => row.shop_id === shopRow.id && row.status === 1 && !row.deleted_at);
  return products
    .filter((product) => !isVirtual(product))
    .flatMap((product) => {
      const threshold = product.reorder_point ?? shopRow.low_stock_default ?? 0;
      const variants = store.related('products', product, 'product_variants')!.rows.filter((row) => row.is_active);
      const items = (variants.length > 0 ? variants : [product]).flatMap((item): Row[] =>
        isPerBranch(item) && item.branch_stocks?.length
          ? item.branch_stocks.map((branchStock: Row) => ({ ...item, ...branchStock }))
          : [item],
      );
      return items.map((item) => ({
        product_id: product.id,
        product_variant_id: variants.length > 0 ? item.id : null,
        branch_id: item.branch_id ?? null,
        name: product.product_name,
        variant_name: item.product_variant_name ?? null,
        sku: item.sku ?? product.sku,
        stock: item.stock,
        threshold,
        is_out: item.stock <= 0,
        is_ingredient: Boolean(product.is_ingredient),
        ingredient_unit: product.ingredient_unit,
      }));
    })
    .filter((row) => row.is_out || row.stock <= row.threshold)
    .sort((a, b) => a.stock - b.stock);
}
