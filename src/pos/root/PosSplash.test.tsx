/*
 * Measures how long the splash stays until `onFinish` runs, for a till that is ready at once and
 * for one that is ready late.
 */
import { act, render } from '@testing-library/react-native';
import { AppSplash } from './PosSplash';

const waitMs = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  { readyAfter: 0, leavesAfter: 1300 },
  { readyAfter: 4000, leavesAfter: 4000 },
])('a till that is ready after $readyAfter ms shows its splash for $leavesAfter ms', async ({ readyAfter, leavesAfter }) => {
  const start = performance.now();
  let finishedAfter = 0;
  const onFinish = () => (finishedAfter = performance.now() - start);
  const { rerender } = render(<AppSplash ready={false} onFinish={onFinish} />);
  await waitMs(readyAfter);
  // Sets the wall clock back one hour. A stay worked out from `Date.now()` would now last over an
  // hour.
  jest.setSystemTime(Date.now() - 3_600_000);
  rerender(<AppSplash ready onFinish={onFinish} />);
  await waitMs(2000);
  expect(finishedAfter - leavesAfter).toBeGreaterThanOrEqual(0);
  // The margin leaves room for the fade of 320 ms, so 1300 ends near 1620.
  expect(finishedAfter - leavesAfter).toBeLessThan(400);
});
