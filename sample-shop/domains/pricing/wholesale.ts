/*
 * Manages the quantity price tiers of products and their variants. Tiers from a request pass
 * `readTiers`, which checks their form, and then `judge`, which checks them against the prices of
 * one product; `setLadder` replaces the stored set after that. Faults stop a change, while
 * warnings are returned along with it. `ladderView` builds the read side and also includes the
 * older wholesale price kept on the product itself.
 */
import type { Context } from 'hono';
import { matching } from '@/lib/text/search';
import { ladderOf, legacyTiersOf, type Tier, tierPrice } from '../../books/prices';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';

const MAX_TIERS = 6;

const variantsOf = (store: Store, product: Row) => store.live('product-variants', 'product_id', product.id);

/**
 * Rounds to one decimal: 1 of 3 gives 333 / 10 = 33.3. A whole of zero gives 0 instead of a
 * division by zero.
 */
const percentOf = (part: number, whole: number) => (whole > 0 ? Math.round((part * 1000) / whole) / 10 : 0);

/**
 * Quantities must rise strictly and start at 2 or more: 3, 6, 12 passes and 6, 6 does not. A
 * percentage must stay below 100, and a fixed price must be a whole number. An empty list passes,
 * and saving it clears the tiers.
 */
function readTiers(sent: unknown): Tier[] {
  const isSound = ({ min_qty, discount_type, value }: Tier, i: number, all: Tier[]) =>
    Number.isInteger(min_qty) &&
    min_qty > (all[i - 1]?.min_qty ?? 1) &&
    value > 0 &&
    (discount_type === 'PERCENT' ? value < 100 : discount_type === 'PRICE' && Number.isInteger(value));
  if (!Array.isArray(sent) || sent.length > MAX_TIERS || !sent.every(isSound))
    throw new Refusal(422, 'TIERS_INVALID', 'Tingkat harga tidak valid');
  // Copies the known fields only, so that nothing else from the request reaches the store.
  return sent.map(({ min_qty, discount_type, value }) => ({ min_qty, discount_type, value }));
}

/** Returns the price of each tier for a product or variant. If the tiers are not allowed, returns the reason instead. */
function judge(store: Store, tiers: Tier[], product: Row, variant?: Row) {
  const { price: regular } = variant ?? product;
  // A variant without its own cost uses the cost of the product. If neither has one, the cost is
  // 0, which gives a null margin.
  const cost: number = variant?.cost_price ?? product.cost_price ?? 0;
  // For a regular price of 10000, a cost of 8000 and a tier price of 9000, the savings are 10
  // percent and the margin is 11.1 percent, because the margin is a share of the tier price.
  const steps = tiers.map((tier) => {
    const price = tierPrice(tier, regular);
    const margin_percent = cost > 0 ? percentOf(price - cost, price) : null;
    return { min_qty: tier.min_qty, price, savings_percent: percentOf(regular - price, regular), margin_percent };
  });

  const hasFixed = tiers.some((tier) => tier.discount_type === 'PRICE');
  const warnings: { code: string; min_qty?: number }[] = [];
  for (const { min_qty, price } of steps) {
    if (price < cost) warnings.push({ code: 'BELOW_COST', min_qty });
    // The customer would pay no more with the product's own discount, so the tier brings no
    // advantage.
    if (!variant && product.is_discount && product.discount_price <= price)
      warnings.push({ code: 'DISCOUNT_BEATS_TIER', min_qty });
  }
  if (!variant && hasFixed && variantsOf(store, product).length > 0) warnings.push({ code: 'PRICE_TIER_IGNORED_FOR_VARIANTS' });

  // The order of the entries decides which reason is reported, since the first that holds is used.
  // Equal prices on neighbouring tiers are allowed, but 9000 followed by 9200 is a fault. The
  // first tier has no predecessor, and comparing with undefined gives false.
  const faults = {
    'Bahan baku tidak dijual': product.is_ingredient,
    'Harga grosir harus di bawah harga normal': tiers.some((tier) => tier.discount_type === 'PRICE' && tier.value >= regular),
    'Harga per pcs naik pada jumlah yang lebih besar': steps.some(({ price }, i) => price > steps[i - 1]?.price),
  };
  const error = Object.entries(faults).find(([, holds]) => holds)?.[0];
  const about = { product_id: product.id, product_name: product.product_name, price: regular };
  return error ? { ...about, error, tiers: [], warnings: [] } : { ...about, error, tiers: steps, warnings };
}

function ladderView(store: Store, product: Row, variant?: Row) {
  const { price } = variant ?? product;
  const ownTiers = ladderOf(store, product, variant).map(({ min_qty, discount_type, value }) => ({
    min_qty,
    discount_type,
    value,
  }));
  // The older price belongs to the product, so it is left out of a variant's view.
  const all = [...ownTiers, ...(variant ? [] : legacyTiersOf(product))].sort((a, b) => a.min_qty - b.min_qty);
  // `tiers` wins if both kinds exist, so `legacy` means that the older price is the only one.
  const source = ownTiers.length > 0 ? 'tiers' : all.length > 0 ? 'legacy' : 'none';
  return { price, source, tiers: all.map((tier) => ({ ...tier, price: tierPrice(tier, price) })) };
}

function overviewRow(store: Store, product: Row) {
  const { price, source, tiers } = ladderView(store, product);
  return {
    product_id: product.id,
    product_name: product.product_name,
    price,
    source,
    tier_count: tiers.length,
    first_tier: tiers[0] ?? null,
    variant_sets: variantsOf(store, product).filter((variant) => ladderOf(store, product, variant).length > 0).length,
  };
}

/** The price tiers of products. `books/prices.ts` applies these tiers. */
export const wholesale: Domain = (shop) => {
  const { api, store } = shop;

  const shopOf = (c: Context) => shop.callerBut(c, ['CASHIER'], 'Kasir tidak boleh mengatur harga grosir').shop;

  const goodsOf = (shopRow: Row) =>
    store
      .where('products', 'shop_id', shopRow.id)
      .filter((product) => !product.deleted_at && !product.is_ingredient)
      .sort((a, b) => a.product_name.localeCompare(b.product_name));

  // Without an id this returns undefined, which the callers take as the product itself. The search
  // covers this product's variants only, so a variant of another product gives a 404.
  function requestedVariant(product: Row, id: unknown): Row | undefined {
    const variant = variantsOf(store, product).find((each) => each.id === Number(id));
    if (id && !variant) throw new Refusal(404, 'NOT_FOUND', 'Varian tidak ditemukan');
    return variant;
  }

  // A category takes precedence over ids, and it leaves out ingredients and deleted products.
  // `flat` lets one id and a list of ids take the same path. An ingredient named by id does get
  // through, and `judge` then reports it as a fault.
  function requestedProducts(shopRow: Row, { product_id, product_ids, category_id }: Record<string, unknown>): Row[] {
    if (category_id) return goodsOf(shopRow).filter((product) => product.product_category_id === category_id);
    return [product_ids ?? product_id].flat().map((id) => shop.rowFor(shopRow, 'products', id));
  }

  // Replaces the whole ladder of one owner; an empty `tiers` just clears it. A null
  // `product_variant_id` marks the tiers of the product itself. The older price is stored on the
  // product, so `disableLegacy` turns it off there even when the tiers are for a variant.
  function setLadder(product: Row, variant: Row | undefined, tiers: Tier[], disableLegacy?: unknown) {
    for (const old of ladderOf(store, product, variant)) store.remove(old);
    const owner = { shop_id: product.shop_id, product_id: product.id, product_variant_id: variant?.id ?? null };
    for (const tier of tiers) store.add('wholesale-tiers', { ...owner, ...tier });
    if (disableLegacy) store.change(product, { is_grosir: false, grosir_min_qty: 0, grosir_price: 0 });
  }

  api.get('/wholesale-tiers/products', (c) => {
    const { search = '', only, page = 1, limit = 20 } = c.req.query();
    // `tiered` also finds products where just a variant has tiers. Other values of `only` must
    // equal the source, and without one nothing is filtered out.
    const rows = matching(goodsOf(shopOf(c)), search, (product) => [product.product_name, product.sku])
      .map((product) => overviewRow(store, product))
      .filter((row) => (only === 'tiered' ? row.source === 'tiers' || row.variant_sets > 0 : !only || row.source === only));
    // Page 2 with a limit of 20 ends at 40 and shows rows 20 to 39. The total counts the rows
    // before this cut.
    const end = Number(page) * Number(limit);
    return c.json(ok(rows.slice(end - Number(limit), end), { meta: { total: rows.length } }));
  });

  const PRODUCT = '/wholesale-tiers/products/:id';
  const requestedProduct = (c: Context) => shop.rowFor(shopOf(c), 'products', c.req.param('id'));

  api.get(PRODUCT, (c) => {
    const product = requestedProduct(c);
    const variants = variantsOf(store, product).map((variant) => ({
      variant_id: variant.id,
      name: variant.product_variant_name,
      ...ladderView(store, product, variant),
    }));
    const meta = { max_tiers: MAX_TIERS, applicable: !product.is_ingredient };
    return c.json(ok({ product_name: product.product_name, ...ladderView(store, product), variants }, { meta }));
  });

  api.put(PRODUCT, async (c) => {
    const product = requestedProduct(c);
    const body = await bodyOf(c);
    const [tiers, variant] = [readTiers(body.tiers), requestedVariant(product, body.variant_id)];
    // The judgement comes before `setLadder`, so a refused set leaves the old tiers in place.
    // Warnings don't prevent the save.
    const { error, warnings } = judge(store, tiers, product, variant);
    if (error) throw new Refusal(422, 'TIERS_INVALID', error);
    setLadder(product, variant, tiers, body.disable_legacy);
    return c.json(ok({ warnings }));
  });

  api.delete(PRODUCT, (c) => {
    const product = requestedProduct(c);
    // Without `variant_id` this clears the tiers of the product and leaves those of its variants.
    // The older price stays active.
    setLadder(product, requestedVariant(product, c.req.query('variant_id')), []);
    return c.json(ok({ warnings: [] }));
  });

  api.post('/wholesale-tiers/preview', async (c) => {
    const [shopRow, body] = [shopOf(c), await bodyOf(c)];
    const tiers = readTiers(body.tiers);
    // A fault is part of the result for its product, so one unsuitable product does not fail the
    // whole preview.
    return c.json(
      ok(requestedProducts(shopRow, body).map((each) => judge(store, tiers, each, requestedVariant(each, body.variant_id)))),
    );
  });

  // Malformed tiers refuse the whole request, but a product that they don't suit is skipped with
  // its reason while the others go on.
  api.post('/wholesale-tiers/bulk-apply', async (c) => {
    const [shopRow, body] = [shopOf(c), await bodyOf(c)];
    const tiers = readTiers(body.tiers);
    const result = { applied: [] as unknown[], skipped: [] as unknown[], warnings: [] as unknown[] };
    for (const product of requestedProducts(shopRow, body)) {
      const { product_id, error, warnings } = judge(store, tiers, product);
      // Existing tiers are given as the reason before any fault. With `overwrite` they no longer
      // count, but a fault still skips the product.
      const reason = !body.overwrite && ladderOf(store, product).length > 0 ? 'Sudah punya tingkat harga' : error;
      if (reason) {
        result.skipped.push({ product_id, reason });
        continue;
      }
      // Bulk changes set the tiers of the product itself and leave variant ladders as they are.
      setLadder(product, undefined, tiers, body.disable_legacy);
      result.applied.push({ product_id });
      // The product id is added because the warnings of all products end up in one list.
      result.warnings.push(...warnings.map((warning) => ({ ...warning, product_id })));
    }
    return c.json(ok(result));
  });
};
