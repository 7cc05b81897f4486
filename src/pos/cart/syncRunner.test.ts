import { serverRow, syncedLine, unsentLine } from '@/pos/testing/cartLines';
import { networkFailure, type PosCartApiResult } from './apiResult';
import { setLineQty } from './lines';
import { createPosCartSyncRunner } from './syncRunner';
import type { PosCartLine, PosCartRow } from './types';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advance = jest.advanceTimersByTimeAsync;
const never = () => new Promise<never>(() => {});
const slowResponse = <Data>(result: PosCartApiResult<Data>) =>
  jest.fn(() => new Promise<PosCartApiResult<Data>>((resolve) => setTimeout(resolve, 100, result)));

function start(lines: PosCartLine[]) {
  const done = { ok: true as const, data: null };
  const api = {
    create: slowResponse<Partial<PosCartRow>>(networkFailure()),
    update: slowResponse(done),
    remove: slowResponse(done),
    list: slowResponse({ ok: true, data: [serverRow()] }),
  };
  const cart = { lines };
  const runner = createPosCartSyncRunner({
    api,
    getLines: () => cart.lines,
    setLines(update) {
      cart.lines = typeof update === 'function' ? update(cart.lines) : update;
    },
    onActivity() {
      throw new Error('A listener that fails');
    },
  });
  function setQty(qty: number) {
    cart.lines = setLineQty(cart.lines, 'srv-5', qty);
    runner.schedule();
  }
  async function flush() {
    const flushed = runner.flush({ timeoutMs: 15_000 });
    await advance(15_000);
    return flushed;
  }
  return { api, cart, runner, setQty, flush };
}

test('quick taps become one request, a change during a request is sent after it, and then the prices are read', async () => {
  const { api, setQty } = start([syncedLine()]);
  for (const qty of [3, 4, 5]) {
    setQty(qty);
    await advance(100);
  }
  await advance(149);
  expect(api.update).not.toHaveBeenCalled();
  await advance(1);
  setQty(6);
  await advance(899);
  expect(api.update.mock.calls).toEqual([
    [5, 5],
    [5, 6],
  ]);
  expect(api.list).not.toHaveBeenCalled();
  await advance(60_000);
  expect(api.list).toHaveBeenCalledTimes(1);
});

test('if several reads are requested during a read, only one more follows', async () => {
  const { api, runner } = start([]);
  const reads = Promise.all([1, 2, 3, 4].map(runner.reconcile));
  await advance(1000);
  expect(await reads).toEqual([true, true, true, true]);
  expect(api.list).toHaveBeenCalledTimes(2);
});

test('the pauses between failed reads grow, but a flush reads at once', async () => {
  const { api, runner, flush } = start([syncedLine({ _stale: true })]);
  const began = performance.now();
  const times: number[] = [];
  const working = api.list.getMockImplementation();
  api.list.mockImplementation(async () => {
    times.push(performance.now() - began);
    throw new Error('Down');
  });
  runner.readBeforeSending();
  await advance(8000);
  expect(times).toEqual([0, 500, 1500, 3500, 7500]);
  expect(await flush()).toMatchObject({ ok: false, reason: 'read_failed' });
  api.list.mockImplementation(working);
  expect(await flush()).toEqual({ ok: true, failed: [] });
});

test('the change of a missing row is not repeated, even if reads still list the row', async () => {
  const { api, cart, setQty } = start([syncedLine()]);
  api.update = slowResponse({ ok: false, kind: 'rejected', status: 404, message: 'Product not found' });
  setQty(3);
  await advance(10_000);
  expect(api.update).toHaveBeenCalledTimes(1);
  expect(cart.lines).toMatchObject([{ qty: 2, _sync_status: null }]);
});

test('a flush of a synced cart sends no request', async () => {
  const { api, runner } = start([syncedLine()]);
  expect(await runner.flush()).toEqual({ ok: true, failed: [] });
  expect(api.list).not.toHaveBeenCalled();
});

test('a flush tries to create a row four times, with reads in between, and then returns the line as failed', async () => {
  const { api, flush } = start([unsentLine()]);
  api.list = slowResponse({ ok: true, data: [] });
  expect(await flush()).toMatchObject({ ok: false, reason: 'failed', failed: [{ _key: 'local-1' }] });
  expect(api.create).toHaveBeenCalledTimes(4);
  const [creates, reads] = [api.create, api.list].map(({ mock }) => mock.invocationCallOrder);
  for (const i of [1, 2, 3]) expect(reads.some((read) => creates[i - 1] < read && read < creates[i])).toBe(true);
});

test('a flush ends at its time limit', async () => {
  const { api, flush } = start([syncedLine({ qty: 3 })]);
  api.update.mockImplementation(never);
  expect(await flush()).toEqual({ ok: false, reason: 'timeout', failed: [] });
});

test('a disposed runner sends nothing and changes no line', async () => {
  const { api, cart, runner, setQty } = start([syncedLine({ qty: 3 })]);
  runner.pump();
  setQty(4);
  const { lines } = cart;
  runner.dispose();
  await advance(5000);
  expect(api.update).toHaveBeenCalledTimes(1);
  expect(cart.lines).toBe(lines);
});
