/*
 * Drives the customers page as a cashier would, against a simulated shop whose requests can be
 * failed, held or answered by hand. The tests cover the list and its cache, credit payments, the
 * checkout note and pass renewals. Most of the payment tests change the shop's rows behind the
 * page or lose a response, then compare the message on the screen with what was recorded.
 * Navigation, alerts and toasts are mocked, so that the tests can read what the page asked for.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { pause } from '@/lib/time/pause';
import { showToast } from '@/platform/toast';
import { CreditCheckoutNote } from '@/pos/credit/CreditCheckoutNote';
import { invalidateCreditAccount } from '@/pos/credit/creditAccounts';
import { creditOption } from '@/pos/credit/creditRules';
import { setPosActive } from '@/pos/host/bridge';
import { PosKit } from '@/pos/kit/PosKit';
import { resetTill, signInAt } from '@/pos/testing/till';
import { holdResponses, intercept, loseResponse, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { testShop } from '@/testing/shop';
import { CustomersPosPage } from './CustomersPosPage';
import { useListedCustomers } from './useCustomerList';

const mockNavigation = {
  dispatch: jest.fn(),
  isFocused: () => true,
  // Reports the first focus of the tab as soon as the page listens.
  addListener: (event: string, listener: () => void) => {
    if (event === 'focus') listener();
    return () => {};
  },
};
// Jest moves this call above the imports and accepts outside variables in the factory only if
// their names start with mock. The object is read when the hook is called, after it has been
// created.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}));
const mockAlert = jest.fn();
// The wrapper function looks up mockAlert at the time of the call. Passing mockAlert directly
// would read it while the imports run, before it is assigned.
jest.mock('@/platform/alert', () => ({ showAlert: (...texts: string[]) => mockAlert(...texts) }));
jest.mock('@/platform/toast');

const SEARCH = 'Search customer name, email, or phone';
/**
 * Looks the table up at each call, and returns the shop's own row objects: a test that writes to
 * one changes what the next read returns.
 */
const rows = (table: string) => testShop().store.rows(table);
const showPage = () => render(<CustomersPosPage />, { wrapper: PosKit });

/**
 * Ends with the tap on the row. The cards of the sheet may still be loading, so the tests wait for
 * their texts.
 */
async function openCustomer(email: string, name: string) {
  await signInAt(email);
  showPage();
  await type(SEARCH, name);
  await press(name);
}

beforeEach(resetTill);

test('customers are found by name or phone number, and the list is kept for the next visit', async () => {
  await signInAt('owner@melati.test');
  showPage();
  await screen.findByText('24 customers');
  await type(SEARCH, 'WIJAYA');
  await screen.findByText('2 customers');
  await press('Card view');
  await type(SEARCH, '11200101');
  await screen.findByText('1 customers');
  screen.getByText('0 pts');
  await press('Table view');
  screen.getByText('rina.wijaya@surel.test');
  // The leading space counts as part of the search. The customer's first name has no space before
  // it, so nothing matches.
  await type(SEARCH, ' rina');
  await screen.findByText('No customer found');
  await gone('Points');

  screen.unmount();
  // From here on, the page must work from memory. The synchronous getByText demands the count in
  // the first render, without waiting for a read.
  const requests = jest.spyOn(globalThis, 'fetch');
  showPage();
  screen.getByText('24 customers');
  // If the page's own list is empty, the page shows the cached list of the checkout.
  screen.unmount();
  useListedCustomers.getState().setCustomers([]);
  showPage();
  screen.getByText('24 customers');
  // Lets pending effects and promises finish, so that a late request would be counted too.
  await act(async () => {});
  expect(requests).not.toHaveBeenCalled();

  // The owner goes to the dashboard, renames a customer, and comes back.
  screen.unmount();
  // Leaving the till and coming back makes the page read the list again. Without these two calls,
  // it would still show the cached name.
  setPosActive(false);
  rows('customers').find(({ fullname }) => fullname === 'Putri Lestari')!.fullname = 'Putri Ayu';
  setPosActive(true);
  showPage();
  await type(SEARCH, 'Putri');
  await screen.findByText('Putri Ayu');
});

test('a failed read is not shown as an empty list', async () => {
  await signInAt('kasir@melati.test');
  const restore = intercept(/pos\/customers/, noConnection);
  showPage();
  await screen.findByText('Could not load the customers.');
  restore();
  await press('Try again');
  await screen.findByText('24 customers');
});

test('if the list cannot be read, the read is retried without a tap', async () => {
  await signInAt('kasir@melati.test');
  const restore = intercept(/pos\/customers/, noConnection);
  showPage();
  await screen.findByText('Could not load the customers.');
  restore();
  // Unlike in the test above, nothing is pressed: the page must recover by itself before
  // findByText gives up.
  await screen.findByText('24 customers');
});

test('a payment reduces the debt, and a payment above the debt is refused', async () => {
  await openCustomer('owner@melati.test', 'Tono Hartono');
  await screen.findByText('Overdue');
  await press('Receive payment');
  // The dot separates thousands, so this is 310,001, one more than the debt. The amount is refused
  // before a request is sent.
  await type('Amount', '310.001');
  await press('Record payment');
  await screen.findByText('The amount is more than the customer owes (Rp310,000).');
  await type('Amount', '10.000');
  await press('Transfer');
  await press('Record payment');
  await screen.findByText('Received Rp10,000. Balance now Rp300,000.');
  await screen.findAllByText('Rp300,000');
  // Fills in the remaining 300,000. After a success, the form replaces the amount and the request
  // id but keeps the method, so the second payment is a transfer as well.
  await press('Full balance');
  await press('Record payment');
  await screen.findByText('Received Rp300,000. Balance now Rp0.');
  await gone('Overdue');
  expect(rows('credit-payments').slice(-2)).toMatchObject([
    { amount: 10_000, method: 'TRANSFER' },
    { amount: 300_000, method: 'TRANSFER' },
  ]);
});

test('a sheet that is opened before the account is re-read shows the balance after the last payment', async () => {
  intercept(/by-customer/, respondWith(200, { status: true, data: { balance: 50_000 } }));
  // Blocks further reads of the account before the payment is answered. The 40,000 seen later can
  // then come only from the payment's response, because the last read said 50,000.
  intercept(/credit-payments/, (send) => {
    holdResponses(/by-customer/);
    return respondWith(200, { status: true, data: { balance_after: 40_000 } })(send);
  });
  await openCustomer('owner@melati.test', 'Rina Wijaya');
  await press('Receive payment');
  await type('Amount', '10000');
  await press('Record payment');
  await screen.findByText('Received Rp10,000. Balance now Rp40,000.');
  // The last "Close" belongs to the customer's sheet below.
  fireEvent.press(screen.getAllByRole('button', { name: 'Close' }).at(-2)!);
  await press('Receive payment');
  await press('Full balance');
  await screen.findByDisplayValue('40,000');
});

test('a payment is not recorded if another device has changed the debt while the sheet was open', async () => {
  await openCustomer('owner@melati.test', 'Joko Susilo');
  await press('Receive payment');
  await type('Amount', '5.000');
  const invoice = rows('credit-receivables').findLast(({ amount_total }) => amount_total === 95_000)!;
  // Another device pays 5,000, so 90,000 is owed. The check before sending reads this, finds that
  // it differs from the balance on the screen, and stops.
  testShop().store.change(invoice, { amount_paid: 5000 });
  await press('Record payment');
  await screen.findByText(/^Not recorded: Rp90,000 is owed now/);
  await screen.findAllByText('Rp90,000');
  expect(invoice.amount_paid).toBe(5000);
  // The refusal has put 90,000 on the screen, so the same press now passes the check and records
  // the payment: 90,000 - 5,000 = 85,000.
  await press('Record payment');
  await screen.findByText('Received Rp5,000. Balance now Rp85,000.');

  // The payment is also not recorded if the page has already re-read the changed debt.
  await type('Amount', '5.000');
  testShop().store.change(invoice, { amount_paid: 15_000 });
  // The account now shows 80,000, but the form still remembers the 85,000 that the cashier saw
  // last. Comparing with the fresh value instead would let the payment through.
  await act(async () => invalidateCreditAccount(invoice.customer_id));
  await screen.findByText('Rp80,000');
  await press('Record payment');
  await screen.findByText(/^Not recorded: Rp80,000 is owed now/);
  // An error does not remove the message of the last success.
  screen.getByText('Received Rp5,000. Balance now Rp85,000.');

  // Now the debt grows. A payment on another device cannot be the reason, so the message does not mention such a payment.
  testShop().store.change(invoice, { amount_paid: 10_000 });
  await press('Record payment');
  await screen.findByText('Not recorded: more is owed now, Rp85,000. Check the amount, then record it again.');
  // Holding the read keeps the payment in its balance check, so Close arrives before anything is
  // sent. The unchanged amount_paid below confirms that the payment was called off.
  const releaseResponses = holdResponses(/by-customer/);
  await press('Record payment');
  await press('Close');
  releaseResponses();
  await waitFor(() => expect(showToast).toHaveBeenCalledWith('Called off. Nothing was sent this time.'));
  expect(invoice.amount_paid).toBe(10_000);
});

// The debt carries over between these tests, so their order matters. It starts at 125,000, and the
// first three tests leave 105,000, 100,000 and 80,000.
describe('a payment whose response is lost', () => {
  const MAYBE = /may have been recorded already/;
  const recordedAmounts = () => rows('credit-payments').map(({ amount }) => amount);

  /** Tries to record a payment by Rina. The connection fails during the request, so her account cannot be re-read either. */
  async function payWithLostResponse(amount: string, { isSaved = true } = {}) {
    await openCustomer('owner@melati.test', 'Rina Wijaya');
    await press('Receive payment');
    await type('Amount', amount);
    const reconnect: (() => void)[] = [];
    // Catches one request: it removes itself, then cuts off the credit requests that follow. If
    // the account could be re-read at once, the page would settle the payment and the warning
    // would not stay. With isSaved, the shop records the payment and just the response is lost.
    const stop = intercept(/credit-payments/, (send) => {
      stop();
      reconnect.push(intercept(/api\/credit-/, noConnection));
      return (isSaved ? loseResponse : noConnection)(send);
    });
    await press('Record payment');
    await screen.findByText(MAYBE);
    reconnect[0]();
    // Read after the attempt, so the result already contains the payment if it was saved.
    return recordedAmounts();
  }
  // The record of a lost payment lives outside the component, so it survives this unmount.
  async function openAgain() {
    screen.unmount();
    showPage();
    await press('Rina Wijaya');
    await press('Receive payment');
  }

  test('is visible on the account, and the next payment of the same amount is recorded too', async () => {
    const before = await payWithLostResponse('10000');
    await openAgain();
    // 125,000 - 10,000 is exactly the balance that was read, so the lost payment counts as
    // recorded and is forgotten. The field is therefore empty, and the next 10,000 gets a new
    // request id.
    await screen.findAllByText('Rp115,000');
    expect(screen.getByLabelText('Amount').props.value).toBe('');
    await type('Amount', '10000');
    await press('Record payment');
    await screen.findByText('Received Rp10,000. Balance now Rp105,000.');
    expect(recordedAmounts()).toEqual([...before, 10_000]);
  });

  test('is reported as received once the account shows it', async () => {
    await openCustomer('owner@melati.test', 'Rina Wijaya');
    await press('Receive payment');
    await type('Amount', '5000');
    // The connection stays up here, so the re-read after the lost response succeeds. It finds
    // 105,000 - 5,000 = 100,000 and turns the warning into a success.
    intercept(/credit-payments/, loseResponse);
    await press('Record payment');
    await screen.findByText('Received Rp5,000. Balance now Rp100,000.');
    await gone(MAYBE);
  });

  test('can be sent again if it never arrived, even after the page was closed', async () => {
    const before = await payWithLostResponse('20000', { isSaved: false });
    await openAgain();
    // The lost payment fills the form again, together with its request id, so this press is a
    // retry and not a second payment.
    await screen.findByDisplayValue('20,000');
    await press('Record payment');
    await screen.findByText('Received Rp20,000. Balance now Rp80,000.');
    expect(recordedAmounts()).toEqual([...before, 20_000]);
  });

  test('does not block a payment of another amount, and a later payment is not mistaken for it', async () => {
    const before = await payWithLostResponse('1000');
    await type('Amount', '1500');
    await press('Record payment');
    // Changing the amount keeps the request id, and the shop has already used that id for the
    // 1,000. It refuses the 1,500, and the form then gets a new id.
    await screen.findByText(/^An earlier payment was recorded after all\. Rp1,500 was not/);
    await screen.findAllByText('Rp79,000');
    // The 1,000 at the end repeats the amount of the lost payment. It must be recorded as a
    // payment of its own.
    for (const amount of ['1500', '1000']) {
      await type('Amount', amount);
      await press('Record payment');
      await screen.findByText(`Received Rp${Number(amount).toLocaleString('en')}. Balance now`, { exact: false });
    }
    expect(recordedAmounts()).toEqual([...before, 1500, 1000]);
  });

  function payAtAnotherDevice(amount: number) {
    const { id } = rows('customers').find(({ fullname }) => fullname === 'Rina Wijaya')!;
    const paidAmount = (invoice: Record<string, unknown>) => Number(invoice.amount_paid);
    // Takes an invoice that still has more than the amount open, so that it is not paid off. The
    // change adds no row to credit-payments, which leaves recordedAmounts as it was.
    const invoice = rows('credit-receivables').find(
      (row) => row.customer_id === id && Number(row.amount_total) - paidAmount(row) > amount,
    )!;
    testShop().store.change(invoice, { amount_paid: paidAmount(invoice) + amount });
  }

  test('is not recorded again if another device has recorded the same amount', async () => {
    const before = await payWithLostResponse('2500', { isSaved: false });
    payAtAnotherDevice(2500);
    // The balance is lower by exactly 2,500, so the page reports the payment as received and sends
    // nothing.
    await press('Record payment');
    await screen.findByText(/^Received Rp2,500\. Balance now/);
    expect(recordedAmounts()).toEqual(before);
  });

  test('is reported as already recorded, even if another payment has changed the balance since', async () => {
    const before = await payWithLostResponse('2000');
    payAtAnotherDevice(500);
    // The balance is now lower by 2,500 instead of 2,000, so it does not prove that the payment
    // was recorded. The retry goes out with the old id, and the shop answers that it knows it.
    await press('Record payment');
    await screen.findByText('Already recorded at the first try: Rp2,000.');
    expect(recordedAmounts()).toEqual(before);
  });

  test('is forgotten once the customer owes nothing', async () => {
    await payWithLostResponse('3000', { isSaved: false });
    // A balance of 0 clears the lost payment. The second round then shows a new debt, where a
    // remembered 3,000 would fill the field again.
    for (const balance of [0, 25_000]) {
      screen.unmount();
      intercept(/by-customer/, respondWith(200, { status: true, data: { balance } }));
      showPage();
      await press('Rina Wijaya');
      await screen.findAllByText(`Rp${balance.toLocaleString('en')}`);
    }
    await press('Receive payment');
    expect(screen.getByLabelText('Amount').props.value).toBe('');
  });

  test('is recorded once if its sheet was closed during the read and the amount is entered again', async () => {
    await openCustomer('owner@melati.test', 'Rina Wijaya');
    await press('Receive payment');
    await type('Amount', '4000');
    const before = recordedAmounts();
    const releaseResponses = holdResponses(/by-customer/);
    await press('Record payment');
    // The first press is still waiting for the balance when its sheet disappears. Both attempts
    // continue after the release, and just one of them may record the 4,000.
    await openAgain();
    await type('Amount', '4000');
    await press('Record payment');
    releaseResponses();
    await screen.findByText(/^(Received|Already recorded).* Rp4,000/);
    // Gives a second payment time to arrive before the rows are compared.
    await act(() => pause(300));
    expect(recordedAmounts()).toEqual([...before, 4000]);
  });
});

// The rows are an order within the limit, one that exceeds it by 700,000 - 500,000 = 200,000, and
// an overdue invoice. The last one blocks credit even for a total of 0, and null means that the
// line with the amounts is absent.
test.each([
  [
    { terms_days: 30, balance: 5000 },
    1000,
    'On account: Net 30 days',
    'Available credit: Rp500,000 · Owes: Rp5,000 · This order: Rp1,000',
  ],
  [{}, 700_000, /^Over the credit limit by Rp200,000\. Choose/, 'Available credit: Rp500,000 · This order: Rp700,000'],
  [{ overdue_days: 4 }, 0, 'Credit unavailable: an invoice is overdue by 4 days. Collect payment first.', null],
])('the checkout shows the correct note for %j', (accountFields, total, first, second) => {
  const account = { available_credit: 500_000, ...accountFields };
  render(<CreditCheckoutNote account={account} total={total} option={creditOption({ account, total })} />, { wrapper: PosKit });
  screen.getByText(first);
  expect(screen.queryAllByText(/^Available credit/)).toEqual(second ? [screen.getByText(second)] : []);
});

test('expired passes are hidden at first, and a renewal opens its invoice', async () => {
  await openCustomer('owner@anggrek.test', 'Rina Wijaya');
  await screen.findByText('2 active');
  expect(screen.queryByText('Expired')).toBeNull();
  await press('Show all (3)');
  screen.getByText('Expired');

  await press('Renew');
  // The shop makes the invoice but its response is lost, so the alert must not claim a failure.
  // The second press then has to open the page of the latest renewal.
  const restore = intercept(/pass-renewals/, loseResponse);
  await press('Make invoice');
  await waitFor(() =>
    expect(mockAlert).toHaveBeenCalledWith('Could not renew the Paket Perawatan', expect.stringContaining('may have been made')),
  );
  restore();
  await press('Make invoice');
  await gone('Customer Detail');
  expect(mockNavigation.dispatch.mock.lastCall[0].payload).toEqual({
    name: 'TransactionDetailPage',
    params: { sales_id: rows('pass-renewals').at(-1)!.sales_id },
  });
});

test('a renewal whose response arrives after its sheet was closed reports the invoice, but opens no page', async () => {
  await openCustomer('owner@anggrek.test', 'Rina Wijaya');
  await press('Renew');
  const releaseResponses = holdResponses(/pass-renewals/);
  // The mock is shared by the tests, so earlier page changes must be cleared before the check that
  // none happens.
  mockNavigation.dispatch.mockClear();
  await press('Make invoice');
  await press('Cancel');
  releaseResponses();
  await waitFor(() => expect(mockAlert).toHaveBeenLastCalledWith(expect.stringMatching(/^Renewal invoice .* is ready/)));
  expect(mockNavigation.dispatch).not.toHaveBeenCalled();
});

test('if the passes cannot be read, the card does not say that there are none', async () => {
  // Set before the sheet opens, so that the first read of the passes fails. The text for an empty
  // list may appear only after a read that succeeded.
  const restore = intercept(/api\/passes/, noConnection);
  await openCustomer('owner@anggrek.test', 'Joko Susilo');
  await screen.findByText('Could not load the Paket Perawatan list.');
  restore();
  await press('Try again');
  await screen.findByText('No Paket Perawatan yet.');
});
