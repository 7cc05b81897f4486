import { ApiError } from '@/core/api/envelope';
import { type BundleForm, formOf, hasPreviewData, lineOf, payloadOf, validate, whyNotAdd } from './bundleForm';
import { bundleErrorMessage, bundleUnavailableLabel } from './errors';

const line = (product_id: number, product_variant_id: number | null = null) => lineOf({ product_id, product_variant_id });
const form = (changes: Partial<BundleForm>): BundleForm => ({
  ...formOf(),
  name: 'A',
  price: '5000',
  lines: [line(1)],
  ...changes,
});

test.each<[Partial<BundleForm>, string[], boolean]>([
  [{ name: ' ', lines: [], price: '' }, ['name', 'items', 'price'], false],
  [{ price: '0' }, ['price'], false],
  [{ priceMode: 'SUM_DISCOUNT', price: '' }, ['discount'], true],
  [{ priceMode: 'SUM_DISCOUNT', discount: '91' }, ['percent'], true],
  [{ priceMode: 'SUM_DISCOUNT', discount: '90' }, [], true],
  [{ priceMode: 'SUM_DISCOUNT', discountType: 'AMOUNT', discount: '999999' }, [], true],
  [{ discount: '91' }, [], true],
])('a bundle with %j has the errors %j (can be previewed: %j)', (changes, errors, ready) => {
  expect(Object.values(validate(form(changes)))).toEqual(errors.map((name) => `bundles.validation.${name}`));
  expect(hasPreviewData(form(changes))).toBe(ready);
});

test('a save sends only the fields of the chosen price mode, and an empty quantity as 1', () => {
  const typed = form({ name: ' Paket ', sku: ' ', discount: '10', lines: [{ ...line(1), qty: '' }] });
  const common = {
    name: 'Paket',
    description: '',
    sku: null,
    barcode: null,
    stock_mode: 'VIRTUAL',
    items: [{ product_id: 1, product_variant_id: null, qty: 1 }],
  };
  expect(payloadOf(typed)).toEqual({ ...common, price_mode: 'FIXED', price: 5000 });
  expect(payloadOf({ ...typed, priceMode: 'SUM_DISCOUNT' })).toEqual({
    ...common,
    price_mode: 'SUM_DISCOUNT',
    discount_type: 'PERCENT',
    discount_value: 10,
  });
});

test('a bundle can contain each variant of a product once, and at most thirty components', () => {
  const thirty = Array.from({ length: 30 }, (_, i) => line(i + 1));
  expect([whyNotAdd([line(1)], line(1, 2)), whyNotAdd(thirty, line(1)), whyNotAdd(thirty, line(31))]).toEqual([
    null,
    'duplicate',
    'full',
  ]);
});

const beans = { name: 'Beans', needed: 10, available: 4 };
test.each([
  [
    422,
    { code: 'INSUFFICIENT_STOCK', shortages: [beans, {}, beans, { name: 'Fourth' }] },
    /: Beans \(10\/4\), \? \(\?\/0\), Beans \(10\/4\)$/,
  ],
  [422, { code: 'INSUFFICIENT_STOCK' }, /: -$/],
  [403, { code: 'open_orders' }, /open order/],
  [403, { code: 'OTHER' }, /Only the owner/],
  [500, { code: 'OTHER' }, /^Said so$/],
])('the text for a refusal with status %i and body %j matches %s', (status, body, message) => {
  expect(bundleErrorMessage(new ApiError('Said so', status, body), 'en')).toMatch(message);
});

test('an unavailable bundle shows its reason only if the app has a text for the reason', () => {
  expect(['INACTIVE', 'OTHER', null].map((reason) => bundleUnavailableLabel('en', reason))).toEqual([
    'A component is inactive',
    null,
    null,
  ]);
});
