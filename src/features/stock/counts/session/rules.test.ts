import type { CountEntry, StockOpnameLine } from '../records';
import { AUTOSAVE_MS, createCountSaver } from './countSaver';
import { countSheet, lineForCode } from './lines';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const passTime = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

/** Returns a saver whose requests wait until the test ends them. */
function slowSaver() {
  const saves: { counts: CountEntry[]; end: () => void; fail: (error: Error) => void }[] = [];
  const saver = createCountSaver((counts) => new Promise<void>((end, fail) => saves.push({ counts, end, fail })));
  const sentCounts = () =>
    saves.map(({ counts }) => counts.map(({ line_id, counted_qty }) => `${line_id}=${counted_qty}`).join(' '));
  return { ...saver, saves, sent: sentCounts, state: () => saver.store.getState().state };
}

test('after a pause in typing, the last count of each line is saved', async () => {
  const { setCount, sent: sentCounts } = slowSaver();
  setCount(2, '12');
  setCount(1, '');
  await passTime(AUTOSAVE_MS - 1);
  setCount(2, '123');
  await passTime(AUTOSAVE_MS - 1);
  expect(sentCounts()).toEqual([]);
  await passTime(1);
  expect(sentCounts()).toEqual(['2=123 1=null']);
});

test('a save waits for the previous save, and `flushCounts` waits for the running save', async () => {
  const { setCount, flushCounts, saves, sent: sentCounts, state } = slowSaver();
  const flushed = jest.fn();
  setCount(1, '5');
  await passTime(AUTOSAVE_MS);
  setCount(1, '6');
  await passTime(AUTOSAVE_MS);
  expect(sentCounts()).toEqual(['1=5']);
  saves[0].end();
  await passTime();
  flushCounts().then(flushed);
  await passTime();
  expect([sentCounts(), flushed.mock.calls]).toEqual([['1=5', '1=6'], []]);
  saves[1].end();
  await passTime();
  expect([state(), flushed.mock.calls]).toEqual(['saved', [[true]]]);
});

test('a failed count is sent only with the next save, and never replaces a newer count', async () => {
  const { setCount, flushCounts, saves, sent: sentCounts, state } = slowSaver();
  setCount(1, '5');
  setCount(2, '7');
  const first = flushCounts();
  await passTime();
  saves[0].fail(new Error('No network'));
  await passTime(60_000);
  expect([await first, state(), saves.length]).toEqual([false, 'error', 1]);
  flushCounts();
  await passTime();
  setCount(2, '8');
  saves[1].fail(new Error('No network'));
  await passTime(AUTOSAVE_MS);
  expect(sentCounts()).toEqual(['1=5 2=7', '1=5 2=7', '1=5 2=8']);
});

test('if a save fails after the stock-take was cancelled, its counts are not sent again', async () => {
  const { setCount, flushCounts, discardUnsaved, saves, state } = slowSaver();
  setCount(1, '5');
  await passTime(AUTOSAVE_MS);
  discardUnsaved();
  saves[0].fail(new Error('Closed'));
  expect([await flushCounts(), state(), saves.length]).toEqual([true, 'idle', 1]);
});

const lines: StockOpnameLine[] = [
  { id: 1, product_name: 'Teh, manis', sku: 'T-10', system_qty: 4, counted_qty: 3 },
  { id: 2, product_name: '=Kopi', sku: 'T-1', barcode: '899', system_qty: 9, counted_qty: 9 },
];

test.each([
  ['t-1', lines, 2],
  ['899', lines, 2],
  ['t', lines, undefined],
  ['teh', lines.slice(0, 1), 1],
])('the search for "%s" finds the right line, or none', (code, found, id) => expect(lineForCode(found, code)?.id).toBe(id));

test('the exported count sheet contains the typed counts, and a name in it cannot run as a formula', () =>
  expect(countSheet({ id: 7, code: '' }, lines, { 2: '' })).toEqual({
    name: 'opname-7-count-sheet.csv',
    text: `product,variant,sku,barcode,system_qty,counted_qty,note\n"Teh, manis",,T-10,,4,3,\n'=Kopi,,T-1,899,9,,`,
  }));
