/*
 * Checks the rules for a shop's modules and for the business chosen at sign-up. The module tests
 * build rows with `row` and pass them to the functions that decide on switching, list dependents
 * and merge records. The last test covers how raw presets are normalized and which field, if any,
 * the chosen business sends.
 */
import { isModuleOn } from '@/lib/shop/shopModules';
import { enabledDependents, moduleSwitchState, modulesFromRows, type ShopModuleRow, withModuleRow } from './moduleRows';
import { parsePresets, presetIcon, signupChoicePayload } from './signupPresets';

test('isModuleOn reads the shop’s modules as a list of keys and as a record', () => {
  const list = { modules: ['passes'] };
  expect([isModuleOn(list, 'passes'), isModuleOn(list, 'checkin'), isModuleOn(null, 'passes')]).toEqual([true, false, false]);

  const isOn = (enabled: unknown) => isModuleOn({ modules: { checkin: { enabled } } }, 'checkin');
  expect([true, 1, '1', 'true'].map(isOn)).toEqual([true, true, true, true]);
  // Being truthy is not enough: 2 and 'TRUE' count as off.
  expect([2, 'TRUE', 0, undefined].map(isOn)).toEqual([false, false, false, false]);
});

/**
 * The defaults describe a module that every shop may use but that is off. `on` is not derived from
 * `enabled`, so a test must set it itself.
 */
const row = (key: string, changes: Partial<ShopModuleRow> = {}): ShopModuleRow => ({
  key,
  requires: [],
  shop_types: null,
  available: true,
  enabled: false,
  on: false,
  settings: {},
  ...changes,
});

test('a module can be switched on only if it is available, fits the shop and has all modules that it needs', () => {
  const passes = row('passes');
  // `passes` is off by default, so a module that requires it gets 'needs' unless a test passes
  // other rows.
  const state = (changes: Partial<ShopModuleRow>, rows = [passes], shopType?: string) =>
    moduleSwitchState(row('waitlist', changes), { shopType, rows });
  expect(state({ enabled: true, available: false })).toBe('editable');
  expect(state({ available: false })).toBe('soon');
  expect(state({ shop_types: ['BOOKING'] })).toBe('shop_type');
  // 'booking' matches 'BOOKING' because the type is put in capitals first, so the check goes on to
  // the required modules.
  expect(state({ shop_types: ['BOOKING'], requires: ['passes'] }, [passes], 'booking')).toBe('needs');
  expect(state({ requires: ['passes'] }, [row('passes', { on: true })])).toBe('editable');
  // A required module that has no row counts as off.
  expect(state({ requires: ['passes'] }, [])).toBe('needs');
});

test('only enabled modules count as dependents of a module', () => {
  const rows = [row('checkin', { requires: ['passes'], enabled: true }), row('waitlist', { requires: ['passes'] })];
  expect(enabledDependents('passes', rows).map(({ key }) => key)).toEqual(['checkin']);
});

test('withModuleRow returns a new record of modules and does not change the previous record', () => {
  const before = { passes: { enabled: true, settings: {} } };
  const checkin = row('checkin', { enabled: true, settings: { repeat: 5 } });
  const after = { checkin: { enabled: true, settings: { repeat: 5 } } };
  expect(withModuleRow(before, checkin)).toEqual({ ...before, ...after });
  expect(Object.keys(before)).toEqual(['passes']);
  // The older list is dropped. Spreading it would add a module with the key '0'.
  expect(withModuleRow(['passes'], checkin)).toEqual(after);
  // Two rows share a key here, and the later one wins.
  expect(modulesFromRows([row('checkin'), checkin])).toEqual(after);
});

test('invalid presets are left out, and the chosen business sends either a preset or a type', () => {
  expect(
    parsePresets([
      { key: 'gym', version: '0', name: 'Gym', icon: 'dumbbell', shop_type: 'booking', modules: ['passes', 7] },
      { key: 'toko', version: 3, name: { id: 'Toko' } },
      { name: { id: 'No key' } },
      null,
    ]),
  ).toEqual([
    { key: 'gym', version: 1, name: { id: 'gym', en: 'gym' }, icon: 'dumbbell', shop_type: 'BOOKING', modules: ['passes', '7'] },
    { key: 'toko', version: 3, name: { id: 'Toko', en: 'Toko' }, icon: '', shop_type: '', modules: [] },
  ]);
  // 'constructor' is inherited by every plain object, so it must still get the fallback icon.
  expect([parsePresets({}), presetIcon('dumbbell'), presetIcon('constructor')]).toEqual([[], 'activity', 'grid']);
  expect(signupChoicePayload({ presetKey: 'gym', shopType: 'BOOKING' })).toEqual({ preset_key: 'gym' });
  expect(signupChoicePayload({ shopType: 'FNB' })).toEqual({ shop_type: 'FNB' });
  expect(signupChoicePayload({ shopType: '' })).toEqual({});
});
