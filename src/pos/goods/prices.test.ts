import { getNextLadderRow, getReachedTier, hasTierLadder } from '@/pos/shelf/tierLadder';
import { bundleItemsText, bundleSavings, bundleSavingsForQty, effectiveStock } from './bundles';
import { getCartLinePriceDisplay, getCartSubtotal, getPriceDisplay } from './prices';
import { getLineTierInfo, getTierLadder } from './tierLadder';

const rule = { name: 'Ramadan' };

test.each([
  [{ price: 15000, effective_price: 0 }, false, [0, 15000, 100, false]],
  [{ price: 15000, discount_price: 0 }, false, [15000, null, 0, false]],
  [{ price: 15000, effective_price: '', discount_price: '12000' }, false, [12000, 15000, 20, false]],
  [{ price: 20000, discount_price: 15000, discount_percent: 30 }, false, [15000, 20000, 30, false]],
  [{ price: 20000, discount_price: 15000, discount_percent: 30, price_rule: rule }, false, [15000, 20000, 25, false]],
  [{ price: 20000, effective_price: 15000, discount_price: 15000, discount_percent: 30 }, true, [15000, 20000, 25, false]],
  [{ price: 20000, discount_price: 15000, effective_price: true }, true, [20000, null, 0, false]],
  [{ price: 8000, effective_price: 7000 }, false, [7000, 8000, 13, false]],
  [{ price: 10000, effective_price: 12000, price_rule: rule }, false, [12000, null, 0, true]],
  [{ price: 10000, effective_price: 12000, price_rule: [] }, false, [12000, null, 0, false]],
])('%j (as a variant: %s) has the price, struck price, percentage and markup %j', (item, isVariant, shown) => {
  const { price, originalPrice, percentOff, isMarkup } = getPriceDisplay(item, { isVariant });
  expect([price, originalPrice, percentOff, isMarkup]).toEqual(shown);
});

const products = { price: 10000 };
const extras = (option: object) => ({ 1: { addon_details: { 5: option, 6: null } } });

test.each([
  [{ qty: 3, products, unit_price: 0 }, 0],
  [{ qty: '2', products, addon_data: extras({ price: 2000, qty: 2 }) }, 28000],
  [{ qty: 1, products, addon_data: extras({ price: 5000 }) }, 10000],
  [{ qty: 2, products, product_varian_id: 4, product_variants: { price: 9000, effective_price: 8000 } }, 16000],
  [{ products }, 0],
])('the cart line %j costs %i', (line, total) => {
  expect(getCartSubtotal([line, line])).toBe(2 * total);
});

test("a cart line strikes through its variant's list price, and shows its own price rule instead of the variant's", () => {
  const line = {
    unit_price: 7000,
    products,
    product_varian_id: 4,
    product_variants: { price: 9000, price_rule: {} },
    price_rule: rule,
  };
  expect(getCartLinePriceDisplay(line)).toEqual({
    unitPrice: 7000,
    originalPrice: 9000,
    priceRule: rule,
    isMarkup: false,
    isServerPrice: true,
  });
});

test.each([
  [1, { available: 0 }, 0],
  ['1', { in_stock: false }, 0],
  [true, { available: '3' }, 12],
  [1, { available: null }, 12],
  [0, { available: 0 }, 12],
])('with is_bundle %j and the bundle %j, a stock of 12 counts as %i', (is_bundle, bundle, stock) => {
  expect(effectiveStock({ is_bundle, bundle, stock: '12' })).toBe(stock);
});

test('a bundle lists its products and how much the customer saves', () => {
  const items = [{ qty: 2, name: 'Kopi Susu', variant_name: 'Large' }, { qty: 9 }, { qty: 0, name: 'Roti Bakar' }];
  const product = { is_bundle: 1, bundle: { items, components_total: '40000', savings: { amount: 5000, percent: 12.5 } } };
  expect(bundleItemsText(product)).toBe('2 x Kopi Susu (Large), 1 x Roti Bakar');
  expect(bundleSavings(product)).toEqual({ amount: 5000, percent: 13, componentsTotal: 40000 });
  expect([0, 'x', 3].map((qty) => bundleSavingsForQty(product, qty))).toEqual([5000, 5000, 15000]);
});

test('price tiers are sorted without invalid rows, and a variant with an empty list has no tiers', () => {
  const product = {
    price_tiers: [{ min_qty: 10, price: 7 }, { price: 1 }, { min_qty: 2, price: 9 }, { min_qty: '5', price: 8 }],
  };
  const ladder = getTierLadder(product, {});
  expect(ladder.map(({ minQty }) => minQty)).toEqual([2, 5, 10]);
  expect([7, null].map((qty) => getReachedTier(ladder, qty)?.price)).toEqual([8, undefined]);
  expect([7, 10].map((qty) => getNextLadderRow(ladder, qty)?.qtyNeeded)).toEqual([3, undefined]);
  expect(getTierLadder(product, { price_tiers: [] })).toEqual([]);
  expect([{ product_variants: [{}, product] }, { product_variants: [{}] }].map(hasTierLadder)).toEqual([true, false]);
});

test.each([
  [6, 1, [true, 4, false]],
  [6, 1, [true, undefined, false], 'not read again yet'],
  [9, 1, [true, 1, true]],
  [10, 1, [true, undefined, true]],
  [4, 1, [false, 6, true]],
  [4, null, [true, 4, false]],
])(
  'with %i units on the till and 6 on the server (row %s), the tier, the units to the next tier and `pending` are %j',
  (qty, _server_id, state, _stale = '') => {
    const tiers = { price_tier: { min_qty: 5, price: 8 }, next_tier: { qty_needed: 4, price: 7 } };
    const { tier, next, pending } = getLineTierInfo({ qty, _server_id, _server_qty: 6, _stale, ...tiers });
    expect([tier !== null, next?.qtyNeeded, pending]).toEqual(state);
  },
);
