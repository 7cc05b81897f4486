import { formatTemplate } from '../text/fillTemplate';
import { type AddonGroup, canAddOption, getAddonRule, getAddonRuleHint, validateAddonSelection } from './addonRule';

const OPTIONS = [{ id: 1 }, { id: 2 }, { id: 3 }, { id: 4, is_available: '0' }];
const link = (group: AddonGroup) => ({ addon_id: 7, addons: { addon_name: 'Sauce', addon_details: OPTIONS, ...group } });
/** `quantities` has option ids as keys. */
const picks = (quantities: Record<number, number | undefined>) => ({
  addon_details: Object.fromEntries(
    Object.entries(quantities).map(([id, qty]) => [id, { id, addon_detail_name: `No. ${id}`, qty }]),
  ),
});

test.each<[AddonGroup, number, number | null, string]>([
  [{ addon_type: 'select', is_required: true }, 1, 1, 'Pick 1'],
  [{ addon_type: 'SELECT', min_select: 3, max_select: 5 }, 1, 1, 'Pick 1'],
  [{ addon_type: 'SELECT' }, 0, 1, 'Optional'],
  [{ addon_type: 'MULTISELECT', is_required: 2, max_select: 'abc' }, 0, null, 'Optional'],
  [{ addon_type: 'MULTISELECT', min_select: -1, max_select: '3' }, 0, 3, 'Pick up to 3'],
  [{ addon_type: 'MULTISELECT', min_select: 2.9, max_select: 0 }, 2, null, 'Pick at least 2'],
  [{ addon_type: 'MULTISELECTQTY', is_required: 1, max_select: 3 }, 1, 3, 'Pick 1–3'],
])('the group %j has the minimum %s, the maximum %s (null is no limit) and the hint "%s"', (group, min, max, words) => {
  const rule = getAddonRule(link(group));
  expect(rule).toMatchObject({ min, max, required: min > 0 });
  expect(getAddonRule(group)).toEqual(rule);
  const { template, params } = getAddonRuleHint(rule);
  expect(formatTemplate(template, params)).toBe(words);
});

test.each([
  ['SELECT', { 1: 1 }, 1, null],
  ['SELECT', {}, 3, 'sold_out'],
  ['MULTISELECT', { 1: 5 }, 1, null],
  ['MULTISELECT', { 1: 1, 2: 1 }, 0, null],
  ['MULTISELECT', { 1: 1, 2: undefined }, 2, 'max_reached'],
  ['MULTISELECT', { 1: 1, 2: 0 }, 2, null],
  ['MULTISELECTQTY', { 1: 2 }, 0, 'max_reached'],
  ['OTHER', { 1: 1, 2: 1 }, 0, 'max_reached'],
])(
  'in a %s group with `max_select` 2 and the quantities %j, a tap on the option at index %i has the error %s',
  (addon_type, chosen, tapped, reason) => {
    expect(canAddOption(link({ addon_type, max_select: 2 }), picks(chosen), OPTIONS[tapped])).toMatchObject({
      ok: !reason,
      reason,
    });
  },
);

test.each<[AddonGroup, Record<number, number>, string]>([
  [{ min_select: 2, max_select: 2 }, { 1: 1 }, 'Sauce: choose 2'],
  [{ min_select: 2 }, { 1: 1 }, 'Sauce: choose at least 2'],
  [{ max_select: 1 }, { 1: 1, 2: 1 }, 'Sauce: choose at most 1'],
  [{ min_select: 2 }, { 4: 1 }, 'Sauce: No. 4 is sold out'],
  [{ min_select: 1, max_select: 2 }, { 1: 1, 3: 1 }, ''],
])('the group %j with %j chosen shows the error "%s"', (group, chosen, message) => {
  const { ok, firstInvalid } = validateAddonSelection([{ addon_id: 1 }, link(group)], { 7: picks(chosen) });
  expect([ok, formatTemplate(firstInvalid?.template, firstInvalid?.params)]).toEqual([!message, message]);
});

test('a template inserts its values unchanged, and keeps the placeholder of a missing value', () => {
  expect(formatTemplate('{name}: {count} {other}', { name: 'A $& B', count: 0, other: null })).toBe('A $& B: 0 {other}');
});
