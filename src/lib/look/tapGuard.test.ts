/*
 * Passes fixed times, so the window's exact edge is tested without waiting.
 */
import { createTapGuard } from './tapGuard';

test('a second tap within the time window is refused, and does not extend the window', () => {
  const { allow } = createTapGuard();
  expect([allow('a', 0), allow('b', 1), allow('a', 349), allow('a', 350)]).toEqual([true, true, false, true]);
});

test('the tap guard remembers only the last 200 things', () => {
  const { allow } = createTapGuard(350, () => 0);
  for (let key = 0; key <= 200; key += 1) allow(key);
  // Numbers and texts share keys: 0 was dropped as the oldest, 1 was not.
  expect([allow('1'), allow('0')]).toEqual([false, true]);
});
