/*
 * Checks when the splash reports that it is done and how its texts rotate, on fake timers that
 * each test moves forward by hand.
 */
import { act, screen } from '@testing-library/react-native';
import { renderKit } from '@/testing/renderKit';
import { AppSplash } from './AppSplash';

const onDone = jest.fn();
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  onDone.mockClear();
});
afterEach(() => jest.useRealTimers());

// Readiness comes first here, so `onDone` must fall between 1,200 and 1,350 ms after the start.
test('the splash stays for a moment even if the app is ready at once', async () => {
  renderKit(<AppSplash ready onDone={onDone} />);
  await advanceTime(1_200);
  expect(onDone).not.toHaveBeenCalled();
  await advanceTime(150);
  expect(onDone).toHaveBeenCalledTimes(1);
});

test('the splash stays until the app is ready, and shows one text after the other', async () => {
  const { rerender } = renderKit(<AppSplash ready={false} onDone={onDone} />);
  const lines = ['Kelola toko dari genggaman', 'Pesanan, stok, dan laporan', 'Siap jualan hari ini'];
  // The first text is expected again at the end, which proves that the rotation wraps around.
  for (const line of [...lines, lines[0]]) {
    expect(screen.getByText(line)).toBeTruthy();
    await advanceTime(1_400);
  }
  expect(onDone).not.toHaveBeenCalled();
  rerender(<AppSplash ready onDone={onDone} />);
  await advanceTime(400);
  expect(onDone).toHaveBeenCalledTimes(1);
});
