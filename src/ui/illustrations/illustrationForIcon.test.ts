/*
 * Pins down the cases where the order of the patterns or their anchors decide, such as `clock`,
 * which also contains "lock", and `username`, which must not count as `user`.
 */
import { illustrationForIcon } from './illustrationForIcon';

test.each([
  ['payments', 'receipt'],
  ['payment', 'receipt'],
  ['payment-card', 'wallet'],
  ['credit-card', 'wallet'],
  ['users', 'people'],
  ['user-plus', 'people'],
  ['username', 'box'],
  ['SHOPPING-CART', 'receipt'],
  ['shopping-bag', 'store'],
  ['barcode', 'chart'],
  ['reorder', 'receipt'],
  ['clock', 'calendar'],
  ['lock', 'lock'],
  ['inbox', 'box'],
  [undefined, 'box'],
])('the icon name %p belongs to the drawing %p', (icon, drawing) => expect(illustrationForIcon(icon)).toBe(drawing));
