/*
 * Checks the price of one piece that a cart line gets when price rules, quantity tiers and the old
 * wholesale price meet. The tests save rules or tiers through the API, put a product into a cart
 * and read its unit price back. They share one shop and one store, so rules and tiers are cleared
 * before each test, and the clock stands still because rules depend on the day and minute.
 */
import { createShop } from '../createShop';
import { visit } from '../visit';

const shop = createShop();
let ask: Awaited<ReturnType<typeof visit>>;
const product = (name: string) => shop.store.rows('products').find(({ product_name }) => product_name === name)!;
const water = product('Air Mineral');
const [small, , large] = shop.store.where('product-variants', 'product_id', water.id);
const noodles = product('Mi Goreng Instan');

let carts = 0;
/**
 * Each call opens its own cart. The number is taken before the first `await`, so calls that run
 * together in `Promise.all` never share a session.
 */
async function charged(product_id: number, qty: number, product_varian_id?: number) {
  const cart_session = `cart${carts++}`;
  await ask('pos/cart', 'POST', { cart_session, product_id, product_varian_id, qty });
  return (await ask(`pos/cart?cart_session:eq=${cart_session}`)).data[0].unit_price;
}

/**
 * Without overrides, the rule takes 10% off every product on every day, so noodles at 3500 cost
 * 3150.
 */
const addRule = (rule: object) =>
  ask('price-rules', 'POST', {
    name: 'Promo',
    rule_type: 'WEEKLY',
    weekdays: '0,1,2,3,4,5,6',
    adjustment_type: 'PERCENT',
    adjustment_value: -10,
    ...rule,
  });
/**
 * Here a positive value lowers the price, while a price rule needs a negative one: 10 in a tier
 * equals -10 in a rule.
 */
const percent = (min_qty: number, value: number) => ({ min_qty, discount_type: 'PERCENT', value });
const fixed = (min_qty: number, value: number) => ({ min_qty, discount_type: 'PRICE', value });
const setTiers = (id: number, tiers: object[], more = {}) => ask(`wholesale-tiers/products/${id}`, 'PUT', { tiers, ...more });

beforeAll(async () => {
  // It is Sunday 9 March, 01:30 in the shop. In UTC, it is still Saturday.
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2025-03-08T18:30:00Z'));
  ask = await visit(shop, 'owner@melati.test');
});
afterAll(() => jest.restoreAllMocks());
beforeEach(() => {
  for (const table of ['price-rules', 'wholesale-tiers']) for (const { id } of shop.store.rows(table)) shop.store.drop(table, id);
});

test.each<[string, object[], number]>([
  ['a percentage reduces the price', [{}], 3150],
  ['an amount increases the price', [{ adjustment_type: 'AMOUNT', adjustment_value: 250 }], 3750],
  ['a price is never negative', [{ adjustment_type: 'AMOUNT', adjustment_value: -9000 }], 0],
  [
    'a fixed price replaces the price',
    [{ product_id: noodles.id, adjustment_type: 'FIXED_PRICE', adjustment_value: 3000 }],
    3000,
  ],
  ['an inactive rule has no effect', [{ is_active: 0 }], 3500],
  ['a rule for another product has no effect', [{ product_id: water.id }], 3500],
  ["the weekday in the shop's time zone counts", [{ weekdays: '0' }], 3150],
  ['a rule for another weekday has no effect', [{ weekdays: '6' }], 3500],
  ['a weekly rule ends with its last day', [{ end_date: '2025-03-08' }], 3500],
  [
    'a rule for one day applies on that day',
    [{ rule_type: 'DATE_RANGE', weekdays: null, start_date: '2025-03-09', end_date: '2025-03-09' }],
    3150,
  ],
  ['a rule applies from its first minute', [{ start_time: '01:30', end_time: '02:00' }], 3150],
  ['a rule does not apply in the minute of its end', [{ start_time: '01:00', end_time: '01:30' }], 3500],
  ['only the rule with the highest priority applies', [{ priority: 1 }, { product_id: noodles.id, adjustment_value: -50 }], 3150],
  [
    'if the priority is equal, the rule for fewer products applies',
    [{ product_id: noodles.id, adjustment_value: -50 }, {}],
    1750,
  ],
])('price rules: %s', async (_, rules, price) => {
  // The order of creation matters, because the higher id wins when priority and narrowness are
  // equal. In the last case the narrower rule comes first, so its 1750 cannot come from being
  // newest.
  for (const rule of rules) await addRule(rule);
  expect(await charged(noodles.id, 1)).toBe(price);
});

test('the percentage tiers of a product apply to a variant unless the variant has its own tiers', async () => {
  await setTiers(water.id, [percent(6, 10), fixed(12, 3000)]);
  await setTiers(water.id, [fixed(10, 6000)], { variant_id: large.id });
  await addRule({ product_id: water.id, product_variant_id: large.id, adjustment_value: -2 });
  // The small variant costs 2500, and 10% off from 6 pieces gives 2250. The fixed price of 3000 is
  // not passed on to variants.
  expect(await Promise.all([5, 6, 12].map((qty) => charged(water.id, qty, small.id)))).toEqual([2500, 2250, 2250]);
  // The rule turns 6500 into 6370. The variant's own ladder replaces the product's, so 6 pieces
  // get no 10% off.
  expect(await Promise.all([6, 10].map((qty) => charged(water.id, qty, large.id)))).toEqual([6370, 6000]);
  await ask(`wholesale-tiers/products/${water.id}?variant_id=${large.id}`, 'DELETE');
  // The inherited 10% is taken from the regular 6500, not from the rule's 6370, which would give
  // 5733.
  expect(await charged(water.id, 10, large.id)).toBe(5850);
});

test('the lowest price of a rule, the tiers and the old wholesale price applies, in the cart and in a quote', async () => {
  await addRule({ adjustment_value: -4 });
  const ladder = [percent(5, 2), fixed(10, 3300), fixed(50, 3250)];
  await setTiers(noodles.id, ladder);
  // The rule gives 3360, so the 2% tier (3430) is dropped. At 40 the old wholesale price of 3200
  // applies, and it also beats the 3250 tier at 50.
  expect(await Promise.all([5, 10, 40, 50].map((qty) => charged(noodles.id, qty)))).toEqual([3360, 3300, 3200, 3200]);
  await setTiers(noodles.id, ladder, { disable_legacy: true });
  expect(await Promise.all([40, 50].map((qty) => charged(noodles.id, qty)))).toEqual([3300, 3250]);

  const quote = async (qty: number) => (await shop.api.request(`/api/web/products/melati/${noodles.id}/price?qty=${qty}`)).json();
  expect(await quote(5)).toMatchObject({ data: { unit_price: 3360, price_rule: { name: 'Promo' } } });
  // The rule is reported only when it sets the price. Here a tier does.
  expect(await quote(50)).toMatchObject({ data: { unit_price: 3250, price_rule: null } });
});

test('tiers with rising prices, and any tiers from a cashier, are refused', async () => {
  // With these tiers one piece would cost 3325 at 10 but 3395 at 50.
  expect(await setTiers(noodles.id, [percent(10, 5), percent(50, 3)])).toMatchObject({ code: 'TIERS_INVALID' });
  const cashier = await visit(shop, 'kasir@melati.test');
  const sent = { tiers: [percent(2, 50)], product_ids: [noodles.id] };
  expect(await cashier('wholesale-tiers/bulk-apply', 'POST', sent)).toMatchObject({ code: 'ROLE_FORBIDDEN' });
  // The full price shows that neither refused request saved a tier.
  expect(await charged(noodles.id, 10)).toBe(3500);
});
