/*
 * Tests the credit book directly and through the API: how returns are split, whether the reports
 * agree with the balances, and which requests a cashier may not make. The tests share one shop, so
 * the returns of the first test are part of the balances that the second one compares.
 */
import { creditInvoice } from '../../books/creditBook';
import { createShop } from '../../createShop';
import { visit } from '../../visit';

const shop = createShop();
const { store } = shop;

test('returned goods reduce the debt, and the customer gets back at most the paid amount', () => {
  const invoice = store.rows('credit-receivables').find((row) => row.amount_total === 165_000)!;
  // The expected notes fit an invoice with 50,000 already paid, which leaves 115,000 due. The
  // first return takes off 100,000. The second takes off the last 15,000 and gives back 15,000.
  // The third is cut to the 35,000 of goods that remain, so 50,000 is given back in total. The
  // fourth finds nothing left and adds no note.
  for (const worth of [100_000, 30_000, 165_000, 165_000]) creditInvoice(store, invoice, worth, {});
  expect(store.where('credit-notes', 'receivable_id', invoice.id)).toMatchObject([
    { amount: 100_000, refund_due: 0 },
    { amount: 15_000, refund_due: 15_000 },
    { amount: 0, refund_due: 35_000 },
  ]);
});

test('each statement ends with the balance of its account, and the aging report with the total of all accounts', async () => {
  const ask = await visit(shop, 'owner@melati.test');
  let owed = 0;
  for (const { id, customer_id } of store.rows('credit-accounts')) {
    const { balance } = (await ask(`credit-accounts/by-customer/${customer_id}`)).data;
    const { data } = await ask(`credit-accounts/${id}/statement?`);
    // The balance comes from a different route than the statement, so this compares two separate
    // answers as well as the sums inside the statement.
    expect([data.closing_balance, data.invoiced - data.paid - data.credit_notes - data.written_off]).toEqual([balance, balance]);
    owed += balance;
  }
  const { total, overdue, ...buckets } = (await ask('credit-reports/aging')).data.totals;
  // `buckets` holds every total apart from `total` and `overdue`, so each debt must fall into
  // exactly one of them.
  expect([total, Object.values<number>(buckets).reduce((sum, amount) => sum + amount)]).toEqual([owed, owed]);
  expect(overdue).toBe(total - buckets.current);
});

test.each([
  ['GET', 'credit-reports/aging'],
  ['GET', 'credit-reports/summary'],
  ['GET', 'credit-accounts/1/statement'],
  ['POST', 'credit-accounts'],
  ['PUT', 'credit-accounts/1'],
  ['POST', 'credit-accounts/1/remind'],
  ['POST', 'credit-receivables/1/write-off'],
])('the request %s %s of a cashier is refused', async (method, path) => {
  // No body is sent, so the role has to be refused before any check of the fields.
  const ask = await visit(shop, 'kasir@melati.test');
  expect(await ask(path, method)).toMatchObject({ code: 'ROLE_FORBIDDEN' });
});
