/*
 * Compares the requested options of a product with its stored variants and plans the difference.
 * `planMatrix` first finds the stored row of each option and value, then crosses the values into
 * cells and looks for a variant for each cell. Variants that no cell takes are considered for
 * deactivation or removal. The result holds a summary to show, along with the matched rows a
 * caller needs to carry out the plan.
 */
import type { VariantMatrixRequest } from '@/features/catalogue/variants/api';
import { buildSku, codeOf, crossed, folded, reserveSku } from '@/features/catalogue/variants/matrixRules';
import type { Row, Store } from '../../store';
import { skusOf } from './productWrites';

/** Calculates how new options change the variants of a product. Saves nothing. */

export const hasHistory = (store: Store, variant: Row): boolean =>
  Boolean(variant.has_history) || store.where('sales_detail', 'product_varian_id', variant.id).length > 0;

/**
 * Sorts the given array itself, so callers should pass one that they may reorder. Rows without a
 * `sort_order` are placed by their id.
 */
export const inOrder = (rows: Row[]): Row[] => rows.sort((a, b) => (a.sort_order ?? a.id) - (b.sort_order ?? b.id));

export const axesOf = (store: Store, product: Row) =>
  inOrder(store.live('product-options', 'product_id', product.id)).map(({ id, name }) => ({
    id,
    name,
    values: inOrder(store.live('product-option-values', 'option_id', id)).map(
      ({ id, value, code = null, swatch = null, image_url = null }) => ({ id, value, code, swatch, image_url }),
    ),
  }));

function withRows<Sent extends { id?: number }>(sent: Sent[], rows: readonly Row[], name: keyof Sent & string) {
  // A row claimed by id is not offered for a match by name. If row 5, "Merah", is sent as "Marun"
  // with its id and a new "Merah" is added, row 5 is renamed and the new value does not take it
  // over.
  const unnamed = rows.filter((row) => !sent.some(({ id }) => id === row.id));
  return sent.map((each) => ({
    ...each,
    row: rows.find(({ id }) => id === each.id) ?? unnamed.find((row) => folded(row[name]) === folded(String(each[name]))),
  }));
}

/**
 * Ids and pictures are not compared, but the order of options and values is, so a mere reordering
 * counts as a change.
 */
const wordsOf = (axes: VariantMatrixRequest['options']) =>
  JSON.stringify(
    axes.map(({ name, values }) => [name, values.map((each) => [each.value, each.code ?? null, each.swatch ?? null])]),
  );

export function planMatrix(store: Store, product: Row, request: VariantMatrixRequest) {
  // Use `where` instead of `live`, so that deleted options and values can be restored.
  const axes = withRows(request.options, store.where('product-options', 'product_id', product.id), 'name').map((axis) => ({
    ...axis,
    values: withRows(axis.values, axis.row ? store.where('product-option-values', 'option_id', axis.row.id) : [], 'value'),
  }));
  // Holds the variants that no cell has taken yet. Each match is deleted from it, so one variant
  // cannot serve two cells.
  const left = new Set(store.live('product-variants', 'product_id', product.id));
  const taken = skusOf(store, product.shop_id);

  const cells = crossed(axes.map(({ values }) => values)).map((values, i) => {
    const name = values.map(({ value }) => value).join(' / ');
    // Values are compared by id, not by name, so renaming a value keeps its variants. The order of
    // the options does not matter, but their number must be equal.
    const isThis = ({ is_matrix, option_values }: Row) =>
      is_matrix &&
      option_values.length === values.length &&
      values.every(({ row }) => option_values.some(({ value_id }: Row) => value_id === row?.id));
    const adopted = request.adopt?.find((each) => each.values.join(' / ') === name)?.variant_id;
    // A variant that already has these values wins over an adoption. Only variants that were not
    // made from options can be adopted.
    const variant = [...left].find(isThis) ?? [...left].find(({ id, is_matrix }) => id === adopted && !is_matrix);
    if (!variant) {
      const codes = values.map(({ value, code }) => codeOf(value, code));
      const sku = reserveSku(buildSku(request.sku_pattern, product.sku, product.id, codes, i + 1), taken);
      return { kind: 'add', name, values, sku, price: request.defaults?.price ?? product.price };
    }
    left.delete(variant);
    // Reactivate only a variant that an earlier change of the options has deactivated, not one that the owner has deactivated.
    const same = variant.is_left_out ? 'reactivate' : variant.product_variant_name === name ? 'keep' : 'rename';
    // An adopted variant is reported as "adopt" even if its name already fits.
    return { kind: variant.is_matrix ? same : 'adopt', name, values, variant };
  });

  // Variants that were left out earlier are not counted as leaving again.
  const leaving = [...left].filter((variant) => variant.is_matrix && !variant.is_left_out);
  // A variant with 3 in stock, or with a past sale, is only deactivated. One with neither is
  // removed.
  const deactivate = leaving.filter((variant) => variant.stock > 0 || hasHistory(store, variant));
  const remove = leaving.filter((variant) => !deactivate.includes(variant));
  const of = (wanted: string) => cells.filter(({ kind }) => kind === wanted);
  const named = ({ id, product_variant_name }: Row) => ({ variant_id: id, name: product_variant_name });
  const legacyRemain = [...left].some((variant) => !variant.is_matrix && variant.is_active);

  const plan = {
    summary: {
      ...Object.fromEntries(['add', 'keep', 'reactivate', 'rename', 'adopt'].map((kind) => [kind, of(kind).length])),
      deactivate: deactivate.length,
      remove: remove.length,
      combinations: cells.length,
      unchanged: of('keep').length === cells.length && wordsOf(request.options) === wordsOf(axesOf(store, product)),
    },
    add: of('add').map(({ name, sku, price }) => ({ name, sku, price })),
    deactivate: deactivate.map(named),
    remove: remove.map(named),
    warnings: legacyRemain ? [{ code: 'LEGACY_VARIANTS_REMAIN', message: 'Varian lama tetap ada' }] : [],
  };
  return { plan, axes, cells, deactivate, remove };
}
