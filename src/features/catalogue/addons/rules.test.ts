/*
 * Pins the rules of the add-on group form as tables of inputs and expected results. Stored groups
 * go through `ruleSummary` and `t` to the English rule text. The other tests start from form
 * values, option rows or a stored group, and check error keys, request data, the HTTP method of a
 * save and the content of a copy. The two fixtures supply defaults, so a case names just the
 * fields that it is about.
 */
import { t } from '@/core/i18n/translate';
import '@/texts/catalogue/addons';
import { type AddonGroupForm, toCopy, toForm, toPayload, validate } from './addonForm';
import type { AddonGroup } from './api';
import { type AddonOptionRow, isAvailable, newOptionRow, optionBody, saveMethodFor, toOptionRow } from './optionRows';
import { ruleSummary } from './ruleSummary';

// The type is trimmed, and a `select` group reads “pick 1” although its maximum is 5. A minimum of
// 3 above a maximum of 2 gives “Pick 2”, a negative minimum counts as none, a maximum of 0 or null
// means no upper limit, and fractions are ignored.
test.each<[Omit<AddonGroup, 'id'>, string]>([
  [{ addon_type: ' select ', is_required: '1', max_select: 5 }, 'Required, pick 1'],
  [{ min_select: 3, max_select: 2 }, 'Pick 2'],
  [{ is_required: true, max_select: 3 }, 'Required, pick 1–3'],
  [{ min_select: 2, max_select: '3' }, 'Pick 2–3'],
  [{ min_select: -2, max_select: 3 }, 'Pick up to 3'],
  [{ is_required: 1, min_select: 2, max_select: 0 }, 'Required, at least 2'],
  [{ is_required: 1, min_select: 0 }, 'Required'],
  [{ min_select: 1, max_select: null }, 'At least 1'],
  [{ min_select: 1.5, max_select: 2.5 }, 'Optional'],
])('the rule of a group with %j reads “%s”', (group, text) => {
  expect(t('en', ...ruleSummary({ id: 1, ...group }))).toBe(text);
});

/**
 * The fixed id makes the error key of this option predictable: `detail_` followed by `detail-1`.
 */
const blank = { ...newOptionRow(), id: 'detail-1' };
const filled = (changes: Partial<AddonGroupForm>) => ({ ...toForm(), addon_name: 'Gula', ...changes });

// A maximum of 0 is an error except in a `select` group, whose own limit is 1; that is why a
// minimum of 2 fails there even with a maximum of 5. The pair 10 and 9 proves that limits are
// compared as numbers, since as text '10' sorts before '9'. A removed option (`status: false`)
// needs no name.
test.each<[Partial<AddonGroupForm>, Record<string, string>]>([
  [{ min_select: '', max_select: '' }, {}],
  [{ addon_name: ' ' }, { addon_name: 'addons.addonNameRequired' }],
  [{ min_select: '-1', max_select: '2' }, { min_select: 'addons.minSelectInvalid' }],
  [{ max_select: '0' }, { max_select: 'addons.maxSelectInvalid' }],
  [{ addon_type: 'select', max_select: '0' }, {}],
  [{ addon_type: 'SELECT', min_select: '2', max_select: '5' }, { max_select: 'addons.maxBelowMin' }],
  [{ min_select: '10', max_select: '9' }, { max_select: 'addons.maxBelowMin' }],
  [{ addon_details: [blank] }, { 'detail_detail-1': 'addons.optionNameRequired' }],
  [{ addon_details: [{ ...blank, status: false }] }, {}],
])('a form with %j has the errors %j', (changes, errors) => {
  expect(validate(filled(changes))).toEqual(errors);
});

test('an empty limit is sent as "no limit", and a group with a single choice has the limit 1', () => {
  expect(toPayload(filled({ min_select: '' }))).toMatchObject({ min_select: 0, max_select: null, image_url: null });
  expect(toPayload(filled({ addon_type: ' select', max_select: '4' }))).toMatchObject({ addon_type: 'select', max_select: 1 });
});

// Removal wins over everything else: a stored option is deleted, while a new one was never sent
// and needs no request. A new option with a blank name is skipped too.
test.each<[Partial<AddonOptionRow>, string | null]>([
  [{ id: 4, isNew: false, status: false }, 'DELETE'],
  [{ status: false, addon_detail_name: 'Keju' }, null],
  [{ id: 4, isNew: false }, 'PUT'],
  [{ addon_detail_name: 'Keju' }, 'POST'],
  [{ addon_detail_name: ' ' }, null],
])('a save of the option %j uses the HTTP method %s (null: no request)', (row, method) => {
  expect(saveMethodFor({ ...blank, ...row })).toBe(method);
});

test('a save sends the price of an option in whole rupiah, and an empty price as 0', () => {
  const rows = [toOptionRow({ price: '2500.00' }), { ...blank, price: '' }];
  expect(rows.map((row) => optionBody(1, row).price)).toEqual([2500, 0]);
});

test('an option is available if its flag is missing or 1', () => {
  expect([null, undefined, true, 1, '1', 0, '0', false, '', 2].filter(isAvailable)).toEqual([null, undefined, true, 1, '1']);
});

test('a copied group has new options, without the removed ones', () => {
  const addon_details = [
    { id: 1, addon_detail_name: 'Keju', is_available: 0 },
    { id: 2, status: false },
  ];
  // `toMatchObject` also compares the length of an array, so this fails if the removed option 2 is
  // copied along.
  expect(toCopy({ id: 9, addon_details }, '(copy)')).toMatchObject({
    id: null,
    addon_name: '(copy)',
    addon_details: [{ id: expect.stringMatching(/^detail-/), addon_detail_name: 'Keju', is_available: false, isNew: true }],
  });
});
