import { act, renderHook } from '@testing-library/react-native';
import { useStore } from 'zustand';
import { typedQuantity } from '@/lib/numbers/stepQuantity';
import { AUTOSAVE_MS, createCountSaver } from './countSaver';
import { useScanInCount } from './useScanInCount';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const passTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

const CODE = '8991234567890';

// Each row: the name, the stored count, a count typed first, the keys, the milliseconds per key, then the expected results.
test.each([
  ['a scan over the selected count', '5', '', `${CODE}\n`, 10, '5', [CODE], []],
  ['a scan that begins with the selected count', '8', '', `${CODE}\n`, 10, '8', [CODE], []],
  ['a scan behind a typed count', '', '12', `${CODE}\n`, 10, '12', [CODE], [12]],
  ['a scan in a line that is not counted', '', '', '000123\n', 10, '', ['000123'], []],
  ['a scan without Enter', '', '12', CODE, 10, '12', [CODE], [12]],
  ['a scan of a short SKU', '', '12', 'P-51\n', 10, '12', ['P-51'], [12]],
  ['a long count typed by hand', '5', '', '1250000\n', 200, '1250000', [], [1_250_000]],
  ['a long count whose keys arrive late and all at once', '5', '', '125000', 10, '125000', [], [125_000]],
  ['a short count typed fast', '5', '', '120\n', 10, '120', [], [120]],
  ['too large a count typed by hand', '', '', '123456789\n', 200, '10000000', [], [10_000_000]],
])('in a count field, %s is recognised correctly', async (_, stored, counted, keys, gap, count, scans, saves) => {
  const scanned: string[] = [];
  const saved: (number | null)[] = [];
  const saver = createCountSaver(async ([entry]) => saved.push(entry.counted_qty));
  const { result } = renderHook(() => {
    const text = useStore(saver.store, ({ edits }) => edits[1]) ?? stored;
    return useScanInCount(text, { prepareUndo: () => saver.undoFor(1, text), onScan: (code) => scanned.push(code), onDone() {} });
  });

  result.current.onFocus();
  for (const [place, key] of [...counted, ...keys].entries()) {
    const { value, onTyped, onSubmitEditing } = result.current;
    const typed = (place === 0 ? '' : value) + key;
    act(() => {
      if (key === '\n') return onSubmitEditing();
      // Skip a key that leaves the text unchanged, because a browser sends no event for it.
      if (typed === value) return;
      onTyped(typed);
      saver.setCount(1, typedQuantity(typed, 10_000_000));
    });
    await passTime(place < counted.length ? 200 : gap);
  }
  await passTime(500);
  await passTime(AUTOSAVE_MS);

  expect([result.current.value, scanned, saved]).toEqual([count, scans, saves]);
});

test('a scan is still recognised if the phone stalls after its first key', () => {
  const onScan = jest.fn();
  const options = { prepareUndo: () => () => {}, onScan, onDone() {} };
  const { result, rerender } = renderHook((count: string) => useScanInCount(count, options), { initialProps: '' });
  act(() => result.current.onTyped(CODE[0]));
  rerender(CODE[0]);
  // The phone has stalled: time has passed, but no timer has fired yet.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 400);
  for (let keys = 2; keys <= CODE.length; keys += 1) act(() => result.current.onTyped(CODE.slice(0, keys)));
  act(() => result.current.onSubmitEditing());
  clock.mockRestore();

  expect(onScan.mock.calls).toEqual([[CODE]]);
});
