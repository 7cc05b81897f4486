import { FeatureError } from '@/core/api/featureCall';
import type { ProductVariantRecord, VariantMatrix } from './api';
import {
  blankAxis,
  blankValue,
  type Draft,
  type DraftValue,
  draftOf,
  editRow,
  issuesOf,
  mergeAxes,
  requestOf,
} from './axesDraft';
import { matrixErrorMessage } from './errors';
import { buildSku, codesFor, combinationLabels, isOn, isValidSkuPattern } from './matrixRules';
import { BLANK_BULK_FORM, bulkRows, singleRows, variantForm } from './variantEdits';

type Value = string | { value: string; code?: string; swatch?: string };
const axis = (name: string, ...values: Value[]) => ({
  id: 1,
  name,
  values: values.map((value, id) => ({ id, ...(typeof value === 'string' ? { value } : value) })),
});

test('the last option changes fastest, and an option without values produces no combination', () => {
  const combinations = combinationLabels([axis('', 'S', ' ', ' M'), axis('', 'Red', 'Blue')]);
  expect(combinations.join(' ')).toBe('S,Red S,Blue M,Red M,Blue');
  expect([combinationLabels([]), combinationLabels([axis('', 'S'), axis('', ' ')])]).toEqual([[], []]);
});

test('the SKU part of a value is its code, or its first letters, or X', () =>
  expect(codesFor([axis('', { value: 'S', code: 'sm' })], [' s ', 'Merah Tua', '++'])).toEqual(['SM', 'MER', 'X']));

test.each([
  ['{sku}-{codes}', 'my tee', 'MY-TEE-S-RED'],
  ['{sku}-{codes}', '', 'P42-S-RED'],
  ['{sku} {2}/{n}', 'tee', 'TEE-RED/3'],
  ['{3}', 'tee', ''],
  ['{sku}{1}', '$&', '$&S'],
  ['{sku}-{codes}', 'a'.repeat(49), `${'A'.repeat(49)}-`],
])('the SKU pattern %s for a product with the SKU "%s" builds "%s"', (pattern, sku, built) =>
  expect(buildSku(pattern, sku, 42, ['S', 'RED'], 3)).toBe(built),
);

test('invalid SKU patterns are refused, and `isOn` is false only for known "off" values', () => {
  expect(['sku-{codes}', '{SKU}', '{4}', '{sku', 'a#', ''].filter(isValidSkuPattern)).toEqual(['sku-{codes}']);
  expect([1, true, 'false', '', 0, '0', false, null, undefined].filter(isOn)).toEqual([1, true, 'false', '']);
});

test.each([
  [new FeatureError('x', 'FORBIDDEN', 403, { code: 'DUPLICATE_SKU' }), /may not/],
  [new FeatureError('x', 'FAILED', 422, { code: 'too_many_combinations' }), /At most 100/],
  [new FeatureError('x', 'FAILED', 409, { code: 'DUPLICATE_SKU', sku: 'A-1' }), /SKU A-1 is/],
  [new FeatureError('Own words', 'FAILED', 400, { code: 'OTHER' }), /^Own words$/],
  [null, /went wrong/],
])('a refused change of variants has the right text (%#)', (error, words) =>
  expect(matrixErrorMessage(error, 'en')).toMatch(words),
);

describe('the draft', () => {
  const five = (name: string) => axis(name, ...'abcde');

  test.each([
    [[axis('Size', 'S', '')], []],
    [[axis('Size', 'S'), axis(' size ', 'M')], [['variants.issue.axisDuplicate', { name: 'size' }]]],
    [
      [axis('', ' ')],
      [
        ['variants.issue.axisName', { n: 1 }],
        ['variants.issue.axisEmpty', { name: '#1' }],
      ],
    ],
    [
      [axis('A', 'S', { value: 's ', swatch: '#1234' })],
      [
        ['variants.issue.valueDuplicate', { value: 's' }],
        ['variants.issue.swatch', { value: 's' }],
      ],
    ],
    [[five('A'), five('B'), five('C')], [['variants.error.tooMany', { limit: 100 }]]],
  ])('invalid options are reported (%#)', (axes, issues) => expect(issuesOf(draftOf(axes), 100)).toEqual(issues));

  test("the user's edits are merged into options that another device has changed", () => {
    const value = (storedId: number | undefined, text: string, code = '') => ({ ...blankValue(), storedId, value: text, code });
    const one = (storedId: number, name: string, values: DraftValue[]) => ({ ...blankAxis(), storedId, name, values });
    const before = [one(1, 'Size', [value(1, 'S'), value(2, 'M')]), one(2, 'Colour', [value(3, 'Red')])];
    const mine = [{ ...before[0], values: [before[0].values[0], value(undefined, 'XL')] }, before[1]];
    const now = [one(1, 'Ukuran', [value(1, 'S', 'SM'), value(2, 'M'), value(4, 'L')])];
    const merged = mergeAxes(before, mine, now);
    expect(merged.map(({ name, values }) => [name, values.map((each) => each.value + each.code)])).toEqual([
      ['Ukuran', ['SSM', 'XL', 'L']],
    ]);
  });

  test('a request contains only filled-in fields and existing combinations', () => {
    const draft: Draft = {
      ...draftOf([axis(' Size ', ' S ', '')]),
      defaults: { price: '0', stock: '5', cost_price: '', weight: '' },
      adopt: { 7: ['S'], 8: ['M'], 9: undefined },
    };
    expect(requestOf(draft, false)).toEqual({
      options: [{ id: 1, name: 'Size', values: [{ id: 0, value: 'S' }] }],
      sku_pattern: '{sku}-{codes}',
      defaults: { price: 0 },
      adopt: [{ variant_id: 7, values: ['S'] }],
    });
  });

  test('an option moves by one position, and not beyond the end of the list', () => {
    const rows = [{ id: 1 }, { id: 2 }];
    expect([editRow(rows, 2, 'up'), editRow(rows, 2, 'down')]).toEqual([[rows[1], rows[0]], rows]);
  });
});

describe('edits in the grid', () => {
  const variant = (id: number, sku: string, is_matrix = true): ProductVariantRecord => ({
    ...{ id, sku, is_matrix, product_id: 1, product_variant_name: sku, price: 100, cost_price: 60, stock: 4, weight: 9 },
    is_active: 1,
    option_values: [{ option_id: 1, value_id: 0, value: 'Small' }],
  });
  const one = variant(1, 'A');

  test.each([
    [{ price: '', weight: '', stock: '', sku: ' A ' }, true, []],
    [{ cost: '', sku: '', active: false }, true, [{ id: 1, cost_price: null, sku: '', is_active: false }]],
    [{ stock: '0' }, true, [{ id: 1, stock: 0 }]],
    [{ stock: '0' }, false, []],
  ])('with the typed values %j (stock tracked: %j), a save sends %j', (typed, tracked, rows) =>
    expect(singleRows(one, { ...variantForm(one), ...typed }, tracked)).toEqual(rows),
  );

  const matrix: VariantMatrix = {
    product: { id: 1, product_name: 'Tee', sku: 'TEE', price: 100 },
    options: [axis('Size', { value: 'Small', code: 's' })],
    variants: [variant(1, 'tee-2', false), variant(2, 'tee-s'), variant(3, 'C')],
  };

  test.each([
    ['{sku}', [2, 3], '2:TEE 3:TEE-3'],
    ['{sku}', [1, 2, 3], '2:TEE 3:TEE-3'],
    ['{1}{n}', [3, 1, 2], '2:S2 3:S3'],
    ['{sku}-{codes}', [2], ''],
    ['{sku}-{codes}', [3], '3:TEE-S-2'],
  ])('the SKU pattern %s gives the selected variants %j unique SKUs', (pattern, ids, skus) => {
    const rows = bulkRows(matrix, new Set(ids), { ...BLANK_BULK_FORM, regenerate: true, pattern }, true);
    expect(rows.map(({ id, sku }) => `${id}:${sku}`).join(' ')).toBe(skus);
  });
});
