/*
 * Checks that work begun in one session does not leak into the next one when the till changes
 * hands. Where requests are involved, their answers are held or refused while the user changes.
 * The tests then look at the stores, the device storage and the calls to the host. The till is
 * reset before each test.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { usePosCartStore } from '@/pos/cart/cartStore';
import { useListedCustomers } from '@/pos/customers/useCustomerList';
import { useUserStore } from '@/pos/data/session';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import { markOrderPaidInBackground } from '@/pos/orderKit/markPaidTask';
import { readOrders } from '@/pos/orderKit/orderCalls';
import { openTill, resetTill, sessionOf } from '@/pos/testing/till';
import { device } from '@/testing/device';
import { holdResponses, intercept, noConnection, respondWith } from '@/testing/intercept';
import { press, type } from '@/testing/person';
import { testShop } from '@/testing/shop';
import { completePinLogin } from './completeLogin';
import { endTillSession } from './endTillSession';

jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));

const notices = () => usePosCartStore.getState().notices.map(({ sales_id }) => sales_id);
const signInAs = async (email: string) => useUserStore.getState().setUser(await sessionOf(email));

async function signIn(shop: string) {
  await type('Shop username', shop);
  await type('Staff username', `kasir.${shop}`);
  await type('Password', 'korvanta-demo');
  await press('Sign in');
  await screen.findByText('Shortcuts');
}

beforeEach(resetTill);

test('late responses for one shop are not shown in the next shop', async () => {
  await openTill();
  // Holds the answers for the first shop until the second shop is signed in, so that they arrive
  // late.
  const releaseResponses = holdResponses(/pos\/(customers|products|order\?)|notifications/);
  await signIn('melati');
  await press('Customers');
  act(endTillSession);
  await signIn('kenanga');
  await act(async () => releaseResponses());
  await press('Customers');
  await screen.findByText(/^[1-9]\d* customers$/);

  const { store } = testShop();
  // Looks up the shop of each row in the test shop's data by its ID, so `[2]` means that every
  // listed row belongs to shop 2.
  const shopsOf = (table: string, rows: { id?: number | string | null }[]) => [
    ...new Set(rows.map(({ id }) => store.find(table, id!)!.shop_id)),
  ];
  expect(shopsOf('customers', useListedCustomers.getState().customers)).toEqual([2]);
  await waitFor(() => expect(shopsOf('products', usePosCatalogStore.getState().products)).toEqual([2]));
});

test('a sale that could not be marked as paid is reported only to the next user of the same shop', async () => {
  await signInAs('kasir@melati.test');
  const restore = intercept(/sales\/1$/, respondWith(403, {}));
  await markOrderPaidInBackground(1);
  restore();

  const tries = jest.fn(noConnection);
  intercept(/sales\/2$/, tries);
  const markingPaid = markOrderPaidInBackground(2);
  endTillSession();
  await signInAs('kasir@kenanga.test');
  await markingPaid;
  // One call means that the lost connection is not tried again once another shop is signed in.
  expect([notices(), tries.mock.calls.length]).toEqual([[], 1]);

  endTillSession();
  // Another user of the same shop sees both reports: the refused sale 1 and the interrupted sale
  // 2.
  await signInAs('owner@melati.test');
  expect(notices()).toEqual([1, 2]);
});

test('a late response to a PIN does not replace the session of another user', async () => {
  await signInAs('kasir@kenanga.test');
  completePinLogin(await sessionOf('kasir@melati.test'));
  // The missing `user` key shows that the late session was not written to storage either.
  expect([useUserStore.getState().user.user?.shop_id, device.has('user')]).toEqual([2, false]);
});

test('a request of a closed till is not repeated with the token of the next owner in the dashboard', async () => {
  const { host, unmount } = await openTill({ as: 'owner@melati.test' });
  await screen.findByText('Shortcuts');
  unmount();
  const restore = intercept(/pos\/order/, respondWith(401, {}));
  const releaseResponses = holdResponses(/pos\/order/);
  const read = readOrders('');
  // Removes the 401 answer, so that a repeated request with the new token could get through.
  restore();

  const next = await sessionOf('owner@kenanga.test');
  host.change({});
  host.change(next);
  host.refresh.mockResolvedValue(next.token);
  releaseResponses();
  expect([await read, host.exit.mock.calls]).toEqual([null, []]);
});
