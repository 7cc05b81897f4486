import { showAlert } from '@/platform/alert';
import * as order from './currentOrder';
import { createRowComparer } from './rowChanges';
import type { PosCartLine } from './types';

jest.mock('@/platform/alert');

const MAYA = 7;
const { getState, setState, getInitialState } = order.useCurrentOrder;
const line = (id: number) => ({ _key: `row-${id}`, _server_id: id, qty: 1 }) as PosCartLine;
const [lighter, battery] = [line(1), line(2)];
const read = (removed: PosCartLine[], remaining: PosCartLine[]) =>
  order.handleCartRead('cart', { removed, remaining }, remaining);

/** What can happen to Maya's order. */
const events: Record<string, () => void> = {
  sent: () => order.markOrderSent([{ id: lighter._server_id }]),
  refused: () => order.applyOutcome('refused'),
  'not received': () => order.applyOutcome('not_received'),
  'no response': () => order.applyOutcome('unknown'),
  sold: () => order.applyOutcome('placed'),
  'emptied here': () => order.handleCartEmptied(),
  left: () => order.leaveOrder('cart'),
  read: () => read([], [lighter]),
  'read empty': () => read([], []),
  'rows gone': () => read([lighter], []),
  'rows swapped': () => read([lighter], [battery]),
  continued: () => order.openOrder({ cart_session: 'cart', savedId: 3, customer_id: MAYA }),
  restarted() {
    setState(getInitialState(), true);
    order.openOrder({ cart_session: 'cart', customer_id: MAYA }, { unsent: [], wasSent: true });
  },
  'read after the restart': () => order.endRestore(),
};

test.each([
  ['sent', 'sent, Maya'],
  ['sent, refused', 'open, Maya'],
  ['sent, not received', 'open, Maya'],
  ['sent, no response', 'unconfirmed, Maya'],
  ['sent, no response, sent', 'sent, Maya'],
  ['sent, sold', 'open, nobody'],
  // The order's rows disappear after the till has tried to sell the order.
  ['sent, no response, rows gone', 'open, nobody, Order received'],
  ['sent, no response, left, rows gone', 'open, nobody, Order received'],
  ['sent, not received, rows gone', 'open, nobody, Order received'],
  ['sent, refused, rows gone', 'open, nobody, The order that was open here is closed'],
  // The cashier removes all goods. If the order may have been sold, the next goods are for the next customer.
  ['emptied here', 'open, Maya'],
  ['sent, no response, emptied here', 'open, nobody'],
  // Another till can sell, empty or change a saved order.
  ['continued', 'unread, Maya'],
  ['continued, read', 'open, Maya'],
  ['continued, read empty', 'open, nobody, The order that was open here is closed'],
  ['continued, read, rows swapped', 'open, Maya'],
  ['continued, read, rows gone', 'open, nobody, The order that was open here is closed'],
  // The till was closed while the order was being sent.
  ['restarted', 'unread, Maya'],
  ['restarted, read after the restart, emptied here', 'open, Maya'],
])('after the events "%s", the order is "%s"', (happened, expected) => {
  order.openOrder({ cart_session: 'cart', customer_id: MAYA });
  jest.mocked(showAlert).mockClear();
  for (const event of happened.split(', ')) events[event]();
  const { phase, choices } = getState();
  const alerts = jest.mocked(showAlert).mock.calls.map(([title]) => title);
  expect([phase, choices.customer_id ? 'Maya' : 'nobody', ...alerts].join(', ')).toBe(expected);
});

test('the payment method stays for the next customer, unless it is "on account"', () => {
  const payment = () => getState().choices.payment_id;
  order.openOrder({ cart_session: 'cart', payment_id: 5 });
  order.startNextOrder();
  expect(payment()).toBe(5);
  order.choose({ payment_id: 6, credit_of: MAYA });
  order.startNextOrder();
  expect(payment()).toBeUndefined();
});

test('choosing another customer drops the passes of the previous one', () => {
  const passes = { picks: { 'row-1': 3 }, names: {} };
  order.openOrder({ cart_session: 'cart', customer_id: MAYA, passes });
  order.chooseCustomer(MAYA);
  expect(getState().choices.passes).toBe(passes);
  order.chooseCustomer(8);
  order.chooseCustomer(MAYA);
  expect(getState().choices.passes).toBeUndefined();
});

test('a row that the next read lacks counts as removed, even if this till has only just created it', () => {
  const compare = createRowComparer([]);
  compare([], [], []);
  expect(compare([lighter], [], [])).toEqual({ removed: [lighter], remaining: [] });
});

test('on a phone, where the cart’s module first runs when an order is already open, the order gets its cart', () => {
  jest.isolateModules(() => {
    const { openOrder } = require('./currentOrder') as typeof order;
    openOrder({ cart_session: 'saved', savedId: 3 });
    const { usePosCartStore, getPosCartRunner } = require('./cartStore') as typeof import('./cartStore');
    expect([usePosCartStore.getState().session, getPosCartRunner()?.isBusy()]).toEqual(['saved', true]);
    getPosCartRunner()?.dispose();
  });
});
