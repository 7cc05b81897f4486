/*
 * Checks which field supplies the display name: a blank or "@" staff name gives way to the next
 * usable field.
 */
import { getUserDisplayName } from './displayName';

test.each([
  [{ email: 'front_desk.two@shop.test' }, 'Front Desk Two'],
  [{ staff_name: ' ', fullname: 'CASHIER', username: 'x' }, 'Cashier'],
  [{ staff_name: '@', username: 'siti-aminah' }, 'Siti Aminah'],
  [{}, 'Korvanta User'],
  [null, 'Korvanta User'],
])('the display name of %j is %s', (user, name) => {
  expect(getUserDisplayName(user)).toBe(name);
});
