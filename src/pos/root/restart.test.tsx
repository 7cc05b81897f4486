import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { showAlert } from '@/platform/alert';
import { usePosCartStore } from '@/pos/cart/cartStore';
import { buildCreateQueueAction, upsertPosCartSyncAction } from '@/pos/cart/syncQueue';
import { signedInShop } from '@/pos/data/stores';
import { badLine } from '@/pos/testing/badLine';
import { openTill, resetTill, sessionOf } from '@/pos/testing/till';
import { device } from '@/testing/device';
import { holdReplies } from '@/testing/meddle';
import { gone, press } from '@/testing/person';
import { testShop } from '@/testing/shop';
import { visit } from '../../../sample-shop/visit';

jest.mock('@/platform/alert');
jest.mock('@/platform/toast');

const STARTED = Date.now();
const SEARCH = 'Search or scan a product';
const { store } = testShop();
const productNamed = (name: string) => store.rows('products').find(({ product_name }) => product_name === name)!;
const inOrder = () => usePosCartStore.getState().visible.map(({ products, qty }) => `${qty} ${products?.product_name}`);
const inShop = (session: string) => store.where('carts', 'cart_session', session);
const asOwner = async (path: string, method: string, body?: object) =>
  (await visit(testShop(), 'owner@melati.test'))(path, method, body);

async function open(as?: string, email = 'kasir@melati.test') {
  device.set('language_setting', 'en');
  if (!as) device.set('user', JSON.stringify(await sessionOf(email)));
  await openTill({ as });
  await waitFor(() => expect(signedInShop()).not.toBe(''));
}

/** A lighter for 4,000 is in the cart, on the till and in the shop. */
async function ringUp() {
  await press('New sale');
  await screen.findByText(/^\d+ products$/);
  fireEvent.changeText(screen.getByPlaceholderText(SEARCH), productNamed('Korek Gas').barcode);
  fireEvent(screen.getByPlaceholderText(SEARCH), 'submitEditing');
  const { session } = usePosCartStore.getState();
  await waitFor(() =>
    expect([inShop(session).length, device.get('pos_open_order')]).toEqual([1, expect.stringMatching(session)]),
  );
  return session;
}

/** The phone needs its memory for the camera: of the till, only what is stored is left. */
async function close() {
  const stored = [...device];
  screen.unmount();
  await act(async () => {
    resetTill();
    await new Promise(setImmediate);
  });
  device.clear();
  for (const [key, value] of stored) device.set(key, value);
}

beforeEach(() => jest.mocked(showAlert).mockClear());
afterEach(() => act(resetTill));

test.each([undefined, 'owner@melati.test'])('the order that was being rung up goes on, at the till of %s', async (as) => {
  await open(as);
  const session = await ringUp();
  await close();

  const letGo = holdReplies(/pos\/cart\?/);
  await open(as);
  await waitFor(() => expect(usePosCartStore.getState().session).toBe(session));
  expect([screen.queryByText('Shortcuts'), screen.queryByLabelText(/^View order/)]).toEqual([null, null]);
  letGo();
  await screen.findByLabelText('View order Rp4,000');
  expect(inOrder()).toEqual(['1 Korek Gas']);

  await press('Back');
  await press('Leave without saving');
  await screen.findByText('Shortcuts');
  await close();
  await open(as);
  await screen.findByText('Shortcuts');
  expect(usePosCartStore.getState().session).toBe('');
});

test.each([
  ['emptied', (session: string) => asOwner(`pos/cart/${inShop(session)[0].id}`, 'DELETE')],
  ['put aside', (session: string) => asOwner('pos/save-order', 'POST', { cart_session: session })],
])('one that was %s meanwhile stays closed, and that is told', async (_, change) => {
  await open();
  const session = await ringUp();
  await close();
  await change(session);
  await open();
  await screen.findByText('Shortcuts');
  expect(showAlert).toHaveBeenCalledWith(
    'The order that was open here is closed',
    expect.stringMatching(/^It was placed, saved/),
  );
  await close();
  await open();
  await screen.findByText('Shortcuts');
  expect(showAlert).toHaveBeenCalledTimes(1);
});

test('what the shop never heard of is missed', async () => {
  await open();
  await ringUp();
  const line = badLine('pos/cart');
  await press('Add Baterai AA Isi 4');
  await screen.findByLabelText('View order Rp21,500');
  await close();
  line.mend();
  await open();
  await screen.findByLabelText('View order Rp4,000');
  expect(showAlert).toHaveBeenCalledWith('Check the items', expect.stringMatching(/may not have reached/));
});

test('a saved order that was taken up goes on, however often the till is closed', async () => {
  await open();
  await press('Saved orders');
  await press('#titipan001');
  await screen.findByLabelText(/^View order Rp[1-9]/);
  for (const _ of 'ab') {
    await close();
    await open();
    await screen.findByLabelText(/^View order Rp[1-9]/);
    expect(usePosCartStore.getState().session).toBe('titipan001');
  }
});

test('an order is nobody else’s, and ends with a sign-out', async () => {
  await open();
  await ringUp();
  await close();
  const stored = device.get('pos_open_order')!;
  await open(undefined, 'kasir@kenanga.test');
  await screen.findByText('Shortcuts');
  await waitFor(() => expect(device.get('pos_open_order')).toBe('null'));

  await close();
  device.set('pos_open_order', stored);
  await open();
  await screen.findByLabelText(/^View order Rp[1-9]/);
  act(resetTill);
  await waitFor(() => expect(device.get('pos_open_order')).toBe('null'));
});

test('what the sheet had not sent yet finds its cart again; without a line nothing is called empty', async () => {
  await open();
  const session = await ringUp();
  const { id } = productNamed('Sabun Mandi Batang');
  const action = buildCreateQueueAction({ cartSession: session, body: { product_id: id } });
  await upsertPosCartSyncAction({ ...action, created_at: new Date(STARTED - 20_000).toISOString() });
  await close();

  const line = badLine('pos/cart');
  await open();
  await screen.findByPlaceholderText(SEARCH);
  await press(/^View order/);
  await screen.findByText('The cart could not be loaded.');
  line.mend();
  await press('Try again');
  await gone('The cart could not be loaded.');
  await waitFor(() => expect(inOrder()).toEqual(['1 Korek Gas', '1 Sabun Mandi Batang']));
});
