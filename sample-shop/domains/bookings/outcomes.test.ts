import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';

async function salon(email = 'owner@anggrek.test') {
  const shop = createShop();
  const { store } = shop;
  const ask = await visit(shop, email);
  function booking(wanted: (row: Row, line: Row) => unknown) {
    const row = store.rows('booking_details').find((each) => wanted(each, store.find('sales_detail', each.sales_detail_id)!))!;
    return {
      row,
      sale: store.find('sales', row.sales_id)!,
      act: (action: string, body = {}) => ask(`bookings/${row.id}/${action}`, 'POST', body),
      read: async () => (await ask(`bookings/${row.id}`)).data,
    };
  }
  return { ask, booking };
}

test('a refund frees the place of the booking, and its deposit cannot be refunded twice', async () => {
  const { ask, booking } = await salon();
  const { row, sale, act, read } = booking(({ deposit_status }) => deposit_status === 'HELD');
  await ask('sales-refunds', 'POST', { sales_id: sale.id, items: [{ sales_detail_id: row.sales_detail_id, qty: 1 }] });
  expect(await read()).toMatchObject({
    status: 'CANCELED',
    money: { deposit_status: 'REFUNDED', refunded_amount: row.deposit_amount },
  });
  expect((await act('deposit-refunded')).code).toBe('NO_REFUND_DUE');
});

test.each([
  [true, 'RESTORED', 'CANCELED'],
  [false, 'USED', 'PAID'],
])(
  'cancelling a booking that a pass paid for, with restore_pass %s, sets the right statuses',
  async (restore_pass, status, order_status) => {
    const { act, read } = (await salon()).booking((_, line) => line.customer_pass_id);
    await act('cancel', { refund_deposit: true, restore_pass });
    expect(await read()).toMatchObject({ status: 'CANCELED', pass: { status }, order_status });
  },
);

test('a waived balance is not income, and a fully paid booking must be refunded instead of cancelled', async () => {
  const { booking } = await salon();
  const waived = booking(({ deposit_status }) => deposit_status === 'HELD');
  await waived.act('collect-balance', { waive: true });
  expect([(await waived.read()).money.balance_due, waived.sale.gross_total]).toEqual([0, waived.row.deposit_amount]);

  const paid = booking((row) => row.deposit_status === 'HELD' && row !== waived.row);
  await paid.act('collect-balance', { method: 'CASH' });
  expect((await paid.act('cancel', { refund_deposit: true })).code).toBe('NOT_A_DEPOSIT_ORDER');
});

test('a cashier can neither cancel a booking nor record that the provider did not come', async () => {
  const { act } = (await salon('kasir@anggrek.test')).booking(({ deposit_amount }) => deposit_amount);
  for (const action of ['cancel', 'deposit-refunded', 'provider-no-show'])
    expect((await act(action)).code).toBe('ROLE_FORBIDDEN');
});
