/*
 * Reads and changes the option axes of a product and the variants that are built from them.
 * Preview and save both pass the body through `checked` and then `planMatrix`; the preview returns
 * just the plan, while `applyMatrix` writes it to the store. The bulk route skips the plan and
 * edits existing variants through `writeRows`. All three share the `write` wrapper, which finds
 * the product and remembers responses by request id. Both functions that write finish with
 * `updateStockTotal`, because they may have changed the stock or the set of variants.
 */
import type { Context } from 'hono';
import type { VariantMatrixRequest } from '@/features/catalogue/variants/api';
import { combinationCount, isValidSkuPattern, MAX_AXES, MAX_COMBINATIONS } from '@/features/catalogue/variants/matrixRules';
import { tracksStock } from '../../books/stockLevels';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { axesOf, hasHistory, inOrder, planMatrix } from './matrixPlan';
import { duplicateSku, type Fields, shopToEdit, skusOf, updateStockTotal } from './productWrites';

/**
 * A bulk edit copies only these fields and `is_active`. Anything else in a row is ignored.
 */
const EDITABLE = ['price', 'cost_price', 'stock', 'sku', 'barcode', 'weight'];

/**
 * Legacy variants are those without `is_matrix`: of 6 variants with 4 made by the matrix, 2 are
 * legacy. Inactive variants are counted across both kinds, so the three numbers need not add up.
 */
function matrixOf(store: Store, product: Row) {
  const { id, product_name, sku, price } = product;
  const variants = inOrder(store.live('product-variants', 'product_id', id));
  const made = variants.filter((variant) => variant.is_matrix).length;
  const inactive_variants = variants.filter((variant) => !variant.is_active).length;
  return {
    product: { id, product_name, sku, price },
    options: axesOf(store, product),
    variants: variants.map((variant) => ({ ...variant, has_history: hasHistory(store, variant) })),
    summary: { matrix_variants: made, legacy_variants: variants.length - made, inactive_variants },
    limits: { max_axes: MAX_AXES, max_combinations: MAX_COMBINATIONS },
  };
}

/**
 * The cast checks nothing at run time, so these tests guard the planning step. They throw before
 * anything is written.
 */
function checked(body: Fields): VariantMatrixRequest {
  const request = body as VariantMatrixRequest;
  const count = combinationCount(request.options ?? []);
  if (count === 0 || request.options.length > MAX_AXES) throw new Refusal(422, 'INVALID_OPTIONS', 'Opsi tidak valid');
  if (count > MAX_COMBINATIONS) throw new Refusal(422, 'TOO_MANY_COMBINATIONS', 'Terlalu banyak', { limit: MAX_COMBINATIONS });
  if (!isValidSkuPattern(request.sku_pattern ?? '')) throw new Refusal(422, 'INVALID_SKU_PATTERN', 'Pola SKU tidak valid');
  return request;
}

/** Returns why the variant matrix cannot set the stock of this product's variants, or undefined if it can. */
function stockRefusal(store: Store, product: Row): Refusal | undefined {
  // The setting of the shop is tested first, so a shop without stock records gets that answer even
  // for a product whose stock is kept per branch.
  if (!tracksStock(store.find('shops', product.shop_id)!)) return new Refusal(422, 'STOCK_NOT_TRACKED', 'Stok tidak dicatat');
  if (product.stock_mode === 'BRANCH') return new Refusal(422, 'BRANCH_REQUIRED', 'Stok produk ini dicatat per cabang');
}

function applyMatrix(store: Store, product: Row, request: VariantMatrixRequest) {
  const { plan, axes, cells, deactivate, remove } = planMatrix(store, product, request);
  const { id: product_id, shop_id, stock_mode } = product;
  const gone = { deleted_at: new Date().toISOString() };
  // Reuses a row if the plan found one, and clears `deleted_at` to bring it back to life.
  // Otherwise it adds a new row, which needs the `shop_id`.
  const keep = (table: string, row: Row | undefined, fields: Fields) =>
    row ? store.change(row, { ...fields, deleted_at: null }) : store.add(table, { ...fields, shop_id });

  // All options and values are marked as deleted first, and the loop below revives the ones that
  // are still in use. If a product had size and colour and the request only matches size, colour
  // stays deleted.
  for (const option of store.live('product-options', 'product_id', product_id)) {
    store.change(option, gone);
    for (const value of store.live('product-option-values', 'option_id', option.id)) store.change(value, gone);
  }
  // The keys are the value objects themselves, not their text. The cells must refer to the same
  // objects as the axes, because a copy would not be found in this map.
  const written = new Map<object, Fields>();
  for (const [index, { row, name, values }] of axes.entries()) {
    const { id: option_id } = keep('product-options', row, { product_id, name, sort_order: index });
    for (const [sort_order, sent] of values.entries()) {
      const { value, code = null, swatch = null, image_url = null } = sent;
      const { id } = keep('product-option-values', sent.row, { option_id, value, code, swatch, image_url, sort_order });
      written.set(sent, { option_id, option_name: name, value_id: id, value, swatch });
    }
  }

  const { stock = 0, cost_price = null, weight = null } = request.defaults ?? {};
  // A refused default stock does not stop the save. New variants then start with a stock of 0, and
  // the reason is returned as `stock`. A default of 0 is not tested at all.
  const refusal = stock > 0 ? stockRefusal(store, product) : undefined;
  // Only new variants get a SKU, price, cost and stock here, so existing ones keep what the shop
  // has entered. Variants that are neither added nor reactivated also keep their `is_active`.
  for (const [sort_order, { kind, name, values, variant, sku, price }] of cells.entries())
    keep('product-variants', variant, {
      ...(kind === 'add' && {
        product_id,
        sku,
        barcode: null,
        price,
        cost_price,
        weight,
        stock: refusal ? 0 : stock,
        stock_mode,
      }),
      ...((kind === 'add' || kind === 'reactivate') && { is_active: 1, is_left_out: false }),
      product_variant_name: name,
      is_matrix: true,
      option_values: values.map((value) => written.get(value)),
      sort_order,
    });
  // A deactivated variant stays live but is switched off, while a removed one is marked as
  // deleted.
  for (const variant of deactivate) store.change(variant, { is_active: 0, is_left_out: true });
  for (const variant of remove) store.change(variant, gone);
  updateStockTotal(store, product);
  return {
    plan,
    matrix: matrixOf(store, product),
    stock: refusal && { error: { code: refusal.code, message: refusal.message } },
  };
}

/** Saves changed variants. If one row is refused, saves nothing. */
function writeRows(store: Store, product: Row, rows: Row[]) {
  const variants = store.live('product-variants', 'product_id', product.id);
  // Every check in this function runs before the first change. That order is what makes a refused
  // request save nothing.
  const edits = rows.map((row) => {
    const variant = variants.find(({ id }) => id === row.id);
    if (!variant) throw new Refusal(404, 'NOT_FOUND', 'Varian tidak ditemukan');
    return { row, variant };
  });
  // The presence of the key counts, not its value, so even an empty `stock` is refused where stock
  // cannot be set here.
  const refusal = rows.some((row) => 'stock' in row) && stockRefusal(store, product);
  if (refusal) throw refusal;
  const recoded = edits.filter(({ row }) => 'sku' in row).map(({ variant }) => variant);
  const taken = skusOf(store, product.shop_id, recoded);
  // Codes are compared in upper case, and each accepted code joins the set. Two rows with `ab-1`
  // and `AB-1` in one request are therefore refused at the second. Rows with an empty code are
  // skipped, so several variants can go without one.
  for (const { sku } of rows.filter((row) => row.sku)) {
    if (taken.has(sku.toUpperCase())) throw duplicateSku(sku);
    taken.add(sku.toUpperCase());
  }

  for (const { row, variant } of edits) {
    // A field that is absent stays as it is, an empty string clears it to null, and 0 is kept as
    // 0.
    for (const name of EDITABLE) if (name in row) store.change(variant, { [name]: row[name] === '' ? null : row[name] });
    // Switching a variant on also clears `is_left_out`. Switching it off does not touch that mark.
    if ('is_active' in row)
      store.change(variant, { is_active: Number(row.is_active), ...(row.is_active && { is_left_out: false }) });
  }
  updateStockTotal(store, product);
  return { updated: rows.length };
}

/** The options of a product and the variants that result from them. */
export const variantMatrix: Domain = (shop) => {
  const { api, store } = shop;
  const path = '/products/:id/variant-matrix';
  const responses = new Map<string, unknown>();

  // Wraps a piece of work into a route handler. The caller and the product are looked up even for
  // a repeated request, before any stored response is used.
  const write = (work: (product: Row, body: Fields) => unknown) => async (c: Context) => {
    const product = shop.rowFor(shopToEdit(shop, c), 'products', c.req.param('id'));
    const body = await bodyOf(c);
    // The path is part of the key, so the same request id can be used for a preview and a save, or
    // for two products, without mixing up their responses.
    const key = body.request_id ? `${c.req.path} ${body.request_id}` : '';
    // Work that throws stores nothing, so a refused request can be sent again with the same id.
    const response = responses.get(key) ?? work(product, body);
    if (key) responses.set(key, response);
    return c.json(ok(response));
  };

  api.get(path, (c) => c.json(ok(matrixOf(store, shop.rowFor(shop.caller(c).shop, 'products', c.req.param('id'))))));
  api.post(
    `${path}/preview`,
    write((product, body) => planMatrix(store, product, checked(body)).plan),
  );
  api.put(
    path,
    write((product, body) => applyMatrix(store, product, checked(body))),
  );
  api.put(
    `${path}/bulk`,
    write((product, body) => writeRows(store, product, body.rows ?? [])),
  );
};
