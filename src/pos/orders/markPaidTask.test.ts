import { getMarkPaidTask, markOrderPaidInBackground, subscribePostSale } from './markPaidTask';

const mockNotice = jest.fn();
jest.mock('@/pos/cart/cartStore', () => ({ pushPosCartNotice: (notice: object) => mockNotice(notice) }));

let sentAt: number[];
function answer(status: number, message?: string) {
  globalThis.fetch = async () => {
    sentAt.push(Date.now());
    return Response.json({ status: status === 200, message }, { status });
  };
}

beforeEach(() => {
  jest.useFakeTimers({ now: 0, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  sentAt = [];
  mockNotice.mockClear();
});
afterEach(() => jest.useRealTimers());

test('tries five times with growing pauses, then leaves one notice', async () => {
  answer(503, 'Busy');
  const heard = jest.fn();
  const stops = [
    subscribePostSale(() => {
      throw new Error('Broken listener');
    }),
    subscribePostSale(heard),
  ];
  const task = markOrderPaidInBackground(1);
  expect(markOrderPaidInBackground('1')).toBe(task);
  await jest.advanceTimersByTimeAsync(15_500);
  expect(await getMarkPaidTask(1)).toEqual({ ok: false, message: 'Busy' });
  expect(sentAt).toEqual([0, 500, 1500, 3500, 7500]);
  expect(heard.mock.calls).toEqual([[1, { ok: false, message: 'Busy' }]]);
  const message = 'Order #1 was placed but not marked paid (Busy). Open it from Transactions and tap Paid.';
  expect(mockNotice.mock.calls).toEqual([[{ kind: 'order', sales_id: 1, message }]]);
  for (const stop of stops) stop();
});

test.each([
  [2, 200, undefined, true],
  [3, 409, 'Order is Already paid', true],
  [4, 409, 'Order is already ON-DELIVERY', true],
  [5, 409, 'Order is already CANCELED', false],
  [6, 403, 'Not yours', false],
])('order %p, answered %p %p, is asked once', async (id, status, message, ok) => {
  answer(status, message);
  expect((await markOrderPaidInBackground(id)).ok).toBe(ok);
  expect([sentAt.length, mockNotice.mock.calls.length]).toEqual([1, ok ? 0 : 1]);
});

test('without an order nothing is sent', async () => {
  answer(200);
  expect([await markOrderPaidInBackground(0), getMarkPaidTask(0), sentAt]).toEqual([{ ok: false }, undefined, []]);
});
