/*
 * Serves the bundle endpoints: listing, preview, saving, repricing, the parts of sold lines, and
 * packing or unpacking stock. `recordOf` rebuilds the view of a bundle from its row and the
 * figures of its parts, so a component change shows on the next read, while the stored price waits
 * for a save or a reprice. Handlers first resolve the caller's shop through `shopOf` or `manager`,
 * then the bundle. Writes run their checks before they touch the store, because nothing here
 * undoes a half-finished change.
 */
import type { Context } from 'hono';
import { textOf } from '@/lib/net/responseBody';
import {
  componentOf,
  figuresOf,
  isVirtual,
  type Part,
  partsOf,
  percentOf,
  piecesOf,
  savingsOf,
  setStockMode,
} from '../../books/bundleFigures';
import { checkQuantity } from '../../books/orderPricing';
import { isClosed, linesOf, mainBranchOf } from '../../books/saleRecords';
import { moveStock, piecesAt, tracksStock } from '../../books/stockLevels';
import { listRows } from '../../list';
import { bodyOf, CREW, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { checkIdle, checkNonePacked, checkUsable, discounted, partsSent, priceSent } from './bundleRules';

/**
 * An unknown cost gives null, not a margin of zero. The percentage is a share of the price: 12000
 * against a cost of 9000 leaves 3000 out of 12000.
 */
const marginOf = (price: number, cost: number | null) =>
  cost === null ? null : { margin: price - cost, margin_pct: percentOf(price - cost, price) };
/**
 * A missing or unknown mode falls back to VIRTUAL instead of being refused.
 */
const modeSent = ({ stock_mode }: Record<string, unknown>) => (stock_mode === 'ASSEMBLED' ? stock_mode : 'VIRTUAL');

function recordOf(store: Store, bundle: Row) {
  const { items, components_total, cost, limiting_component } = figuresOf(store, partsOf(store, bundle));
  const { id, price, stock, description, sku, barcode } = bundle;
  const {
    bundle_price_mode: price_mode = 'FIXED',
    bundle_discount_type: discount_type,
    bundle_discount_value: discount_value,
  } = bundle;
  // A FIXED bundle is compared with its own price, so it can't become stale. In the other mode the
  // price follows the component total and is held at 1 or more. If that gives 17000 while 18000 is
  // stored, `price_stale` is true.
  const computed_price =
    price_mode === 'FIXED' ? price : Math.max(1, discounted(components_total, discount_type, discount_value));
  return {
    ...{ id, name: bundle.product_name, description, sku, barcode, stock_mode: bundle.bundle_stock_mode, items },
    ...{ price_mode, discount_type, discount_value, price, computed_price, price_stale: computed_price !== price },
    stock,
    in_stock: stock > 0,
    // Assembled bundles can be sold even if a component is no longer available.
    unavailable_reason: (isVirtual(bundle) && items.find(({ problem }) => problem)?.problem) || null,
    limiting_component,
    savings: savingsOf(components_total, price),
    margin: marginOf(price, cost),
  };
}

/**
 * `save` uses these columns for a new bundle only. An update starts from the existing row.
 */
const NEW_PRODUCT = {
  ...{ product_category_id: null, seller_id: null, notes: '', weight: 0, status: 1, is_bundle: 1, is_ingredient: 0 },
  ...{ is_discount: false, discount_price: 0, is_grosir: false, stock_mode: 'GLOBAL', branch_stocks: [] },
};

/** Bundles: products that consist of other products. */
export const bundles: Domain = (shop) => {
  const { api, store } = shop;

  const manager = (c: Context) => shop.callerBut(c, CREW);
  // Adds the stock check to `manager`. Handlers that must also answer for shops without stock
  // tracking call `manager` directly.
  function shopOf(c: Context) {
    const shopRow = manager(c).shop;
    if (!tracksStock(shopRow)) throw new Refusal(422, 'UNSUPPORTED_STOCK_MODEL', 'Toko ini tidak mencatat stok');
    return shopRow;
  }
  // The id comes from the path unless the caller passes one, as the preview does with `bundle_id`.
  // An ordinary product gets the same 404 as a bundle that does not exist.
  function requestedBundle(c: Context, id: unknown = c.req.param('id')) {
    const bundle = shop.rowFor(shopOf(c), 'products', id);
    if (!bundle.is_bundle) throw new Refusal(404, 'NOT_FOUND', 'Paket tidak ditemukan');
    return bundle;
  }
  const bundlesOf = (shopRow: Row) =>
    store.where('products', 'shop_id', shopRow.id).filter((row) => row.is_bundle && !row.deleted_at);

  // Creates a bundle, or updates `before` if it is given. An update replaces the whole record: a
  // field that the body leaves out, such as `sku` or the discount, is cleared and not kept.
  function save(shopRow: Row, body: Record<string, unknown>, before?: Row) {
    const product_name = textOf(body.name).trim();
    if (!product_name) throw invalid('Nama paket wajib diisi', 'name');
    const parts = partsSent(store, shopRow, body.items, before);
    checkUsable(store, parts);
    const { components_total, cost } = figuresOf(store, parts);
    const price = priceSent(body, components_total);
    // A change of mode has to pass the same `checkIdle` as a deletion.
    if (before && before.bundle_stock_mode !== modeSent(body)) checkIdle(store, before);
    // The comparison is on JSON text, so the same parts in another order also count as a change.
    // Both sides need the same key order, or unchanged parts would look different.
    if (before && JSON.stringify(parts) !== JSON.stringify(partsOf(store, before))) checkNonePacked(before);

    const bundle = before ?? store.add('products', { ...NEW_PRODUCT, shop_id: shopRow.id });
    // The old parts are replaced, not matched with the new ones. The loop runs over a copy, so
    // that dropping rows can't disturb it.
    for (const { id } of [...store.where('bundle-items', 'bundle_id', bundle.id)]) store.drop('bundle-items', id);
    for (const part of parts) store.add('bundle-items', { ...part, shop_id: shopRow.id, bundle_id: bundle.id });
    setStockMode(store, bundle, modeSent(body));
    store.change(bundle, {
      ...{ product_name, description: textOf(body.description), sku: body.sku ?? null, barcode: body.barcode ?? null, price },
      cost_price: cost,
      bundle_price_mode: body.price_mode === 'SUM_DISCOUNT' ? body.price_mode : 'FIXED',
      bundle_discount_type: body.discount_type ?? null,
      bundle_discount_value: body.discount_value ?? null,
    });
    return ok(recordOf(store, bundle));
  }

  // This answers `supported: false` where `shopOf` would refuse with a 422, so a client can ask
  // before it uses the other endpoints.
  api.get('/bundles/settings', (c) => c.json(ok({ supported: tracksStock(manager(c).shop) })));

  api.get('/bundles', (c) => {
    const all = bundlesOf(shopOf(c))
      .map((bundle) => recordOf(store, bundle))
      .reverse();
    // The summary counts the shop's whole list, before the filters and paging below, so its
    // numbers stay the same while a user searches.
    const count = (test: (row: (typeof all)[number]) => boolean) => all.filter(test).length;
    const summary = {
      total: all.length,
      virtual: count((row) => row.stock_mode === 'VIRTUAL'),
      assembled: count((row) => row.stock_mode === 'ASSEMBLED'),
      out_of_stock: count((row) => !row.in_stock),
      price_stale: count((row) => row.price_stale),
    };
    // `unavailable` is handled here and kept out of the query for `listRows`. It goes by
    // `in_stock`, not by `unavailable_reason`.
    const { unavailable, ...query } = c.req.query();
    const rows = all.filter((row) => !unavailable || !row.in_stock);
    const { data, metadata } = listRows(store, 'bundles', rows, new URLSearchParams(query), ['name', 'sku', 'barcode']);
    return c.json(ok(data, { metadata, summary }));
  });

  // Uses the same part and price helpers as `save` but stores nothing. It does not call
  // `checkUsable`, so parts that `save` would refuse there can still be previewed.
  api.post('/bundles/preview', async (c) => {
    const shopRow = shopOf(c);
    const body = await bodyOf(c);
    const bundle = body.bundle_id ? requestedBundle(c, body.bundle_id) : undefined;
    const figures = figuresOf(store, partsSent(store, shopRow, body.items, bundle));
    const { components_total, cost } = figures;
    const price = priceSent(body, components_total);
    const stock_mode = modeSent(body);
    const packed = bundle && !isVirtual(bundle) ? bundle.stock : 0;
    // Warnings do not block a save. A price of 10000 with a cost of 12000 and a component total of
    // 15000 gives only SELLING_BELOW_COST. A price equal to the component total already counts as
    // no savings.
    const warnings = [
      cost === null && { code: 'COST_INCOMPLETE', message: 'Ada isi tanpa harga modal' },
      cost !== null && price < cost && { code: 'SELLING_BELOW_COST', message: 'Dijual di bawah modal' },
      price >= components_total && { code: 'NO_SAVINGS', message: 'Tidak lebih hemat dari satuan' },
    ].filter(Boolean);
    // A virtual bundle is limited by its parts, an assembled one by the pieces already packed. A
    // new bundle, or one that is still virtual, has none packed and shows 0.
    const available = stock_mode === 'VIRTUAL' ? figures.available : packed;
    return c.json(
      ok({
        ...figures,
        stock_mode,
        available,
        price,
        savings: savingsOf(components_total, price),
        margin: marginOf(price, cost),
        warnings,
      }),
    );
  });

  // Without an `ids` array this covers all bundles of the shop; an empty array updates nothing.
  // Ids from elsewhere are ignored, because the search starts from the shop's own bundles.
  api.post('/bundles/reprice', async (c) => {
    const shopRow = shopOf(c);
    const { ids } = await bodyOf(c);
    const stale = bundlesOf(shopRow).filter(
      (row) => (!Array.isArray(ids) || ids.includes(row.id)) && recordOf(store, row).price_stale,
    );
    for (const bundle of stale) store.change(bundle, { price: recordOf(store, bundle).computed_price });
    return c.json(ok({ updated: stale.length }));
  });

  api.get('/bundles/sale-lines/:id', (c) => {
    const sale = shop.rowFor(manager(c).shop, 'sales', c.req.param('id'));
    // `bundle_parts` is stored on the sale line, so the answer does not depend on what the bundle
    // contains now.
    const lines = linesOf(store, sale).filter((line) => line.bundle_parts);
    const shown = lines.map(({ id, qty, refunded_qty, restocked_qty = 0, bundle_parts }) => {
      // With 5 sold, 2 refunded and 1 restocked, a closed sale has 1 + (5 - 2) = 4 bundles
      // restored. A part with 2 pieces per bundle then shows 8 of 10 restored; in an open sale it
      // shows 2.
      const restored = restocked_qty + (isClosed(sale.status) ? qty - refunded_qty : 0);
      const items = bundle_parts.map((part: Part) => {
        const { name, variant_name } = componentOf(store, part);
        return { ...part, name, variant_name, qty: part.qty * qty, qty_restored: part.qty * restored };
      });
      return { sales_detail_id: id, items };
    });
    return c.json(ok(shown));
  });

  api.post('/bundles', async (c) => c.json(save(shopOf(c), await bodyOf(c)), 201));
  // The digits pattern keeps word paths such as `/bundles/settings` out of this route.
  api.get('/bundles/:id{[0-9]+}', (c) => c.json(ok(recordOf(store, requestedBundle(c)))));
  api.put('/bundles/:id{[0-9]+}', async (c) => c.json(save(shopOf(c), await bodyOf(c), requestedBundle(c))));
  api.delete('/bundles/:id{[0-9]+}', (c) => {
    const bundle = requestedBundle(c);
    checkIdle(store, bundle);
    return c.json(ok({ id: store.remove(bundle).id }));
  });

  // Both directions share one handler, because they differ only in which side is taken from stock
  // and which is added.
  for (const direction of ['assemble', 'disassemble'])
    api.post(`/bundles/:id{[0-9]+}/${direction}`, async (c) => {
      const bundle = requestedBundle(c);
      const { shop: shopRow, user } = manager(c);
      const { qty } = (await bodyOf(c)) as { qty: number };
      if (isVirtual(bundle)) throw new Refusal(422, 'NOT_ASSEMBLED', 'Paket ini bukan paket rakitan');
      checkQuantity(qty);
      const parts = partsOf(store, bundle);
      // This applies to assembling only, so packed bundles can still be taken apart after a
      // component has become unusable.
      if (direction === 'assemble') checkUsable(store, parts);

      const branch = user.branch_id ?? mainBranchOf(store, shopRow);
      const [loose, packed] = [piecesOf(parts, qty), [{ product_id: bundle.id, qty }]];
      // Disassembling 3 bundles takes 3 from the stock of the bundle product and returns their
      // pieces. Assembling swaps the two sides.
      const [taken, made] = direction === 'assemble' ? [loose, packed] : [packed, loose];
      // All shortages are collected before the first `moveStock`, so a refusal moves nothing and
      // names each missing product at once. Having exactly the needed quantity is enough.
      const shortages = taken
        .map((each) => ({
          name: store.find('products', each.product_id)!.product_name,
          needed: each.qty,
          available: piecesAt(store, each, branch),
        }))
        .filter(({ needed, available }) => needed > available);
      if (shortages.length > 0) throw new Refusal(422, 'INSUFFICIENT_STOCK', 'Stok tidak cukup', { shortages });
      moveStock(store, taken, branch, -1);
      moveStock(store, made, branch, 1);
      return c.json(ok(recordOf(store, bundle)));
    });
};
