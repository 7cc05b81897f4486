import { addonNamesOf } from './addonNames';

test('the names of add-ons are read from lists and records, with the quantity if there are several', () => {
  const cheese = { addon_detail_name: 'Extra cheese', qty: 2 };
  const sauce = { addon_detail_name: 'Sauce', qty: 1 };
  expect(addonNamesOf({ 4: { addon_details: { 1: cheese, 2: sauce } } })).toEqual(['Extra cheese x2', 'Sauce']);
  expect(addonNamesOf([{ addon_details: [sauce, null] }, null, {}])).toEqual(['Sauce']);
  expect(addonNamesOf(null)).toEqual([]);
});
