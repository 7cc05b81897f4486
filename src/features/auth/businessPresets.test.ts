/*
 * Tests the check of the business choice and the notes about a preset that was applied in part, as
 * plain function calls without rendering.
 */
import { parsePresets } from '@/core/shop/signupPresets';
import { businessChoiceError, presetReportNotes } from './businessPresets';

/**
 * Built with the same parser as the presets from the back end, so the tests use the shape that the
 * screens get.
 */
const presets = parsePresets([{ key: 'gym' }]);

test.each([
  ['nothing to choose from', [], null, null],
  ['nothing chosen', presets, null, 'Pilih jenis usaha dulu.'],
  ['something else, without its type', presets, {}, 'Pilih jenis toko dulu.'],
  ['a type', presets, { shopType: 'FNB' }, null],
  ['a preset', presets, { presetKey: 'gym' }, null],
])('the choice "%s" is complete or has the right error', (_, offered, choice, error) => {
  expect(businessChoiceError(offered, choice, 'id')).toBe(error);
});

test('the owner sees which parts of the preset were not applied, by name or, if a part has no name, by key', () => {
  // The key "passes" is in the table of module names, while "drones" has neither a name nor a
  // known reason, so both of its raw values must appear.
  const modules_skipped = [
    { key: 'passes', reason: 'MODULE_SHOP_TYPE' },
    { key: 'drones', reason: 'NO_SKY' },
  ];
  expect(presetReportNotes({ warning: 'SHOP_TYPE_OVERRIDES_PRESET', modules_skipped }, 'en')).toEqual([
    'The chosen type of shop was kept instead of the one that comes with the business.',
    'Memberships is not on yet: not for this type of shop.',
    'drones is not on yet: NO_SKY.',
  ]);
  expect(presetReportNotes(undefined, 'en')).toEqual([]);
});
