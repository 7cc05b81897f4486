/*
 * Serves the ingredient endpoints of a restaurant: listing, adding, showing, changing and
 * deleting. Ingredients are product rows flagged is_ingredient, so writes go through saveProduct
 * after the extra checks in saveIngredient. Replies are built by shown, and usesOf finds the
 * recipes that block a deletion or a change of unit. At start, the pantry data of one shop is
 * loaded through the same saveIngredient.
 */
import { INGREDIENT_UNITS } from '@/features/stock/recipeRecords';
import { PANTRY } from '../../data/recipes';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { type Fields, saveProduct } from '../catalogue/productWrites';
import { addOpeningStock } from '../orders/salesHistory';
import { cookOf, fullNameOf, ingredientsOf, isLow, recipesOf } from './recipeBook';

const CATEGORY = 'Bahan Baku';

/**
 * Gives one entry per matching recipe line. recipesOf has already dropped the recipes of deleted
 * dishes, so those do not block a deletion or a change of unit.
 */
const usesOf = (store: Store, shopRow: Row, { id }: Row) =>
  recipesOf(store, shopRow).flatMap((recipe) =>
    (recipe.lines as Row[])
      .filter((line) => line.ingredient_id === id)
      .map((line) => ({ recipe_id: recipe.id, name: fullNameOf(store, recipe), qty_per_batch: line.qty })),
  );

/**
 * An unknown cost price gives a stock_value of null, not 0. is_low and is_out exclude each other,
 * because isLow requires a stock above 0.
 */
function shown(store: Store, shopRow: Row, product: Row) {
  const { id, product_name: name, ingredient_unit: unit, sku, cost_price, reorder_point, stock, stock_mode } = product;
  return {
    ...{ id, name, unit, sku, cost_price, reorder_point, stock, stock_mode },
    stock_value: cost_price == null ? null : Math.round(cost_price * stock),
    is_low: isLow(shopRow, product),
    is_out: stock <= 0,
    used_in_recipes: usesOf(store, shopRow, product).length,
  };
}

function saveIngredient(store: Store, shopRow: Row, body: Fields, before?: Row): Row {
  const { name, unit, cost_price = null, reorder_point = null, sku, opening_stock = 0 } = body;
  // Null stands for a figure that is not set and passes. Number.isFinite converts nothing, so a
  // numeric string is refused, as are NaN and negative numbers.
  const areFigures = [cost_price, reorder_point].every((figure) => figure === null || (Number.isFinite(figure) && figure >= 0));
  if (!INGREDIENT_UNITS.includes(unit) || !areFigures || !Number.isSafeInteger(opening_stock))
    throw invalid('Periksa satuan, harga modal, dan stok');
  // Recipe lines store bare quantities in the unit of the ingredient, so a new unit would change
  // what a stored 500 means.
  if (before && unit !== before.ingredient_unit && usesOf(store, shopRow, before).length > 0)
    throw new Refusal(409, 'IN_USE', 'Satuan bahan yang dipakai resep tidak bisa diubah');

  // An absent sku is left out of the fields, while an absent cost price or reorder point is passed
  // on as null.
  const fields = { product_name: name, ingredient_unit: unit, cost_price, reorder_point, ...(sku !== undefined && { sku }) };
  if (before) return saveProduct(store, shopRow, fields, before);
  const category =
    store.live('product-categories', 'shop_id', shopRow.id).find((row) => row.product_category_name === CATEGORY) ??
    store.add('product-categories', { shop_id: shopRow.id, product_category_name: CATEGORY });
  // The opening stock is applied here, to a new ingredient. An edit has already returned above and
  // passes no stock on.
  const made = saveProduct(store, shopRow, {
    ...fields,
    is_ingredient: 1,
    price: 0,
    stock: opening_stock,
    product_category_id: category.id,
  });
  // The fallback code contains the row id, which exists only after saving: id 57 gives P-57.
  return store.change(made, { sku: made.sku ?? `P-${made.id}` });
}

/** Ingredients: products that a restaurant cooks with and does not sell. */
export const ingredients: Domain = (shop) => {
  const { api, store } = shop;
  const [kenanga] = store.where('shops', 'shop_username', 'kenanga');
  for (const [name, unit, cost_price, opening_stock, reorder_point] of PANTRY) {
    const made = saveIngredient(store, kenanga, { name, unit, cost_price, opening_stock, reorder_point });
    addOpeningStock(store, made, opening_stock, hoursAgo(90 * 24));
  }

  api.get('/ingredients', (c) => {
    const shopRow = cookOf(shop, c).shop;
    const { low, page = '1', limit = '20', search = '' } = c.req.query();
    const all = ingredientsOf(store, shopRow).map((product) => shown(store, shopRow, product));
    // Counted before the filter and the paging, so the summary covers the whole pantry even when
    // low=1 shortens the list.
    const summary = {
      total: all.length,
      low: all.filter((row) => row.is_low).length,
      out: all.filter((row) => row.is_out).length,
    };
    const rows = all.filter((row) => low !== '1' || row.is_low || row.is_out);
    const query = new URLSearchParams({ page, limit, search, orderBy: 'name' });
    const { data, metadata } = listRows(store, 'ingredients', rows, query, ['name', 'sku']);
    return c.json(ok(data, { metadata, summary }));
  });

  api.post('/ingredients', async (c) => {
    const shopRow = cookOf(shop, c).shop;
    return c.json(ok(shown(store, shopRow, saveIngredient(store, shopRow, await bodyOf(c)))), 201);
  });

  api.on(['GET', 'PUT', 'DELETE'], '/ingredients/:id{[0-9]+}', async (c) => {
    const shopRow = cookOf(shop, c).shop;
    const product = shop.rowFor(shopRow, 'products', c.req.param('id'));
    if (!product.is_ingredient) throw new Refusal(404, 'NOT_FOUND', 'Bahan tidak ditemukan');
    const used_in = usesOf(store, shopRow, product);
    if (c.req.method === 'PUT') saveIngredient(store, shopRow, await bodyOf(c), product);
    if (c.req.method === 'DELETE') {
      if (used_in.length > 0) throw new Refusal(409, 'IN_USE', 'Bahan masih dipakai di resep');
      store.remove(product);
    }
    return c.json(ok({ ...shown(store, shopRow, product), used_in }));
  });
};
