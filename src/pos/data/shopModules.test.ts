import { resolveModuleOn, shopLabel } from './shopModules';

const map = (enabled: unknown) => ({ modules: { checkin: { enabled } } });

test.each([
  [{ modules: ['checkin'] }, undefined, true],
  [map('true'), undefined, true],
  [map('yes'), undefined, false],
  [{ modules: [] }, { modules: ['checkin'] }, false],
  [{ modules: null }, map(1), true],
  [undefined, null, false],
])('with the public record %j and the session’s %j, check-in is on: %s', (state, userShop, on) => {
  expect(resolveModuleOn({ state, userShop }, 'checkin')).toBe(on);
});

test.each([
  [{ pass_label: '  Paket \n Sehat ' }, { pass_label: 'Member' }, 'Paket Sehat'],
  [{ pass_label: ' ' }, { pass_label: 'x'.repeat(50) }, 'x'.repeat(40)],
  [{ pass_label: null }, undefined, 'MEMBERSHIP'],
])('with the public record %j and the session’s %j, the label is "%s"', (state, userShop, word) => {
  expect(shopLabel({ state, userShop }, 'pass_label', (text) => text.toUpperCase())).toBe(word);
});
