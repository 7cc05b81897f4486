/*
 * Tests passes and credit sales through requests to a complete sample shop. tillOf gives each test
 * the requests and lookups of one shop, made as its owner. The tests share one store, so rows and
 * changes left by one are still there for the next. Expected amounts therefore depend on the
 * sample data and on the order of the steps within a test.
 */
import { addDays, shopToday } from '@/lib/time/dates';
import { createShop } from '../../createShop';
import { visit } from '../../visit';

const shop = createShop();
const { store } = shop;
/**
 * Taken in the time zone of the shop, so that the expected dates do not depend on the clock
 * settings of the machine.
 */
const today = shopToday('Asia/Jakarta');

async function tillOf(username: string) {
  const ask = await visit(shop, `owner@${username}.test`);
  const shopRow = store.rows('shops').find((row) => row.shop_username === username)!;
  const named = (table: string, column: string, name: string) =>
    store.where(table, 'shop_id', shopRow.id).find((row) => row[column] === name)!;
  const customer = (name: string) => named('customers', 'fullname', name).id;
  /** Adds the lines to the cart without any check, and returns the body of the request that orders them. */
  const orderOf = (name: string, code: string, lines: [product: string, line?: object, pass?: number][]) => ({
    customer_id: customer(name),
    payment_id: named('payments', 'code', code).id,
    carts: lines.map(([product, line, customer_pass_id]) => {
      const product_id = named('products', 'product_name', product).id;
      // The fields of the line come last and can replace the quantity of 1, as the credit test
      // does with 6. The pass is not stored in the cart but sent with the order.
      return {
        id: store.add('carts', { shop_id: shopRow.id, cart_session: 'test', product_id, qty: 1, ...line }).id,
        customer_pass_id,
      };
    }),
  });
  const passesOf = async (name: string) => (await ask(`passes?customer_id=${customer(name)}`)).data;
  const move = (id: number, status: string) => ask(`sales/${id}`, 'PUT', { status });
  return { ask, customer, orderOf, passesOf, move };
}

test('a pass starts when its order is paid, is renewed once for each invoice, and ends when its order is cancelled', async () => {
  const { ask, orderOf, passesOf, move } = await tillOf('anggrek');
  const plan: [string, object] = ['Member Bulanan', { pass_start_date: today, pass_holder_label: 'Adik' }];
  // The plan is ordered without its joining fee, and this customer has no earlier pass of it that
  // would waive the fee.
  const refusal = await ask('pos/order', 'POST', orderOf('Joko Susilo', 'cash', [plan]));
  expect(refusal).toMatchObject({ code: 'JOINING_FEE_REQUIRED', joining_fee_product_id: expect.any(Number) });

  const { sales_id } = (await ask('pos/order', 'POST', orderOf('Joko Susilo', 'cash', [plan, ['Biaya Pendaftaran']]))).data;
  // A cash order still waits for payment, so no pass may exist before the move to PAID.
  expect(await passesOf('Joko Susilo')).toEqual([]);
  await move(sales_id, 'PAID');
  const [pass] = await passesOf('Joko Susilo');
  expect(pass).toMatchObject({ status: 'ACTIVE', starts_at: today, holder_label: 'Adik' });

  const renew = () => ask('pass-renewals', 'POST', { customer_pass_id: pass.id });
  const invoice = (await renew()).data.sales_id;
  // Asking again while an invoice is open must return that invoice and not make a second one.
  expect(await renew()).toMatchObject({ created: false, data: { sales_id: invoice } });
  await move(invoice, 'PAID');
  // DELIVERED also counts as sold and reports the sale again. The pass must not gain a second
  // period from it.
  await move(invoice, 'DELIVERED');
  const [renewed, ...others] = await passesOf('Joko Susilo');
  expect(others).toEqual([]);
  // A month adds 28 to 31 days. Divided by 30, that is between 0.93 and 1.03, which rounds to 1 in
  // every month.
  expect(Math.round((renewed.days_left - pass.days_left) / 30)).toBe(1);

  // Cancelling the first order ends the pass even though a renewal was paid, so a further renewal
  // is refused.
  await move(sales_id, 'CANCELED');
  expect(await renew()).toMatchObject({ code: 'PASS_BAD_STATE' });
});

test('a pass pays for as many sessions as it has credits, and a cancellation returns the credits', async () => {
  const { ask, orderOf, passesOf, move } = await tillOf('anggrek');
  const [{ id }] = await passesOf('Maya Sari');
  // One credit is enough for one of the two sessions below, which forces the conflict.
  store.change(store.find('passes', id)!, { credits_left: 1 });
  const booked = { booking_date: addDays(today, 2), booking_start: '09:00' };

  const greedy = orderOf('Maya Sari', 'cash', [
    ['Creambath', booked, id],
    ['Facial Dasar', booked, id],
  ]);
  // The first line uses up the only credit, so the refusal must name index 1. Quote and order have
  // to agree.
  for (const path of ['pos/passes/redeem-quote', 'pos/order'])
    expect(await ask(path, 'POST', greedy)).toMatchObject({ code: 'PASS_NO_CREDITS', line_index: 1 });
  // The pass exists but belongs to Maya Sari, so for another customer it counts as not found.
  const stranger = orderOf('Joko Susilo', 'cash', [['Creambath', booked, id]]);
  expect(await ask('pos/order', 'POST', stranger)).toMatchObject({ code: 'PASS_NOT_FOUND' });

  // Uses the same carts again but drops the pass from the second line, which is now paid in cash.
  const order = { ...greedy, carts: [greedy.carts[0], { id: greedy.carts[1].id }] };
  // The pass covers the 95,000 of the first line and leaves 150,000 to pay. The second line picks
  // no pass, yet its offer already counts the credit taken by the first.
  expect((await ask('pos/passes/redeem-quote', 'POST', order)).data).toMatchObject({
    totals: { pass_covered_amount: 95_000, pay_now: 150_000, payment_required: true },
    lines: [{ line_amount: 95_000, passes: [{ usable: true, credits_after: 0 }] }, { passes: [{ code: 'PASS_NO_CREDITS' }] }],
  });
  const { sales_id } = (await ask('pos/order', 'POST', order)).data;
  expect(await passesOf('Maya Sari')).toMatchObject([{ credits_left: 0 }]);
  await move(sales_id, 'CANCELED');
  expect(await passesOf('Maya Sari')).toMatchObject([{ credits_left: 1 }]);
  // Cancelling must remove the booking as well as return the credit, so the roster of that day is
  // empty.
  expect((await ask(`checkin/roster?date=${booked.booking_date}`)).data.sessions).toEqual([]);
});

test('an order on account is a debt until it is paid or cancelled', async () => {
  const { ask, customer, orderOf, move } = await tillOf('melati');
  const sell = (name: string, qty = 1) =>
    ask('pos/order', 'POST', orderOf(name, 'on_account', [['Beras Pandan Wangi 5 kg', { qty }]]));
  const balance = async () => (await ask(`credit-accounts/by-customer/${customer('Rina Wijaya')}`)).data.balance;
  // Each sale meets a different obstacle. The last customer may buy on account, but 6 bags go over
  // the limit, while the single bag below is accepted.
  const refusals = [
    await sell('Andi Pratama'),
    await sell('Joko Susilo'),
    await sell('Tono Hartono'),
    await sell('Rina Wijaya', 6),
  ];
  expect(refusals.map(({ code }) => code)).toEqual([
    'CREDIT_NO_ACCOUNT',
    'CREDIT_BLOCKED',
    'CREDIT_OVERDUE',
    'CREDIT_LIMIT_EXCEEDED',
  ]);

  const { sales_id, credit } = (await sell('Rina Wijaya')).data;
  const { total_price } = store.find('sales', sales_id)!;
  // Before this sale 375,000 was still available, and the debt falls due after 14 days.
  expect(credit).toEqual({ due_date: addDays(today, 14), available_credit: 375_000 - total_price });
  // Every payment uses the same request_id. The second call has another amount, so it must be
  // refused as a mismatch and not booked.
  const pay = (amount: number) =>
    ask('credit-payments', 'POST', { customer_id: customer('Rina Wijaya'), amount, method: 'CASH', request_id: 'one' });
  await pay(25_000);
  expect(await pay(30_000)).toMatchObject({ code: 'REQUEST_ID_MISMATCH' });
  // The debt was 125,000 before the test. The payment of 25,000 leaves 100,000, the sale adds its
  // total, and the refused payment changes nothing.
  expect(await balance()).toBe(100_000 + total_price);
  // Cancelling takes away only the debt of this order. The payment stays booked.
  await move(sales_id, 'CANCELED');
  expect(await balance()).toBe(100_000);
});
