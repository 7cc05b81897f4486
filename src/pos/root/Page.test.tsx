import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ActivityIndicator, BackHandler, DeviceEventEmitter } from 'react-native';
import { applySocketToken } from '@/platform/net/realtime';
import { setLoader } from '@/pos/data/busyLayer';
import { useGlobalStore } from '@/pos/data/globalState';
import { socket } from '@/pos/data/realtime';
import { useUserStore } from '@/pos/data/session';
import { applyDefaultLook, applyLook } from '@/pos/data/shopLook';
import { useCustomerStore } from '@/pos/data/shopperSession';
import { isPosActive } from '@/pos/host/bridge';
import { openTill, resetTill, sessionOf } from '@/pos/testing/till';
import { device } from '@/testing/device';
import { testShop } from '@/testing/shop';

jest.mock('@/platform/storage/keyValue', () => {
  const { readSecure, writeSecure, deleteSecure } = require('@/testing/device').secureStore;
  return { readValue: readSecure, writeValue: writeSecure, deleteValue: deleteSecure };
});
jest.mock('@/platform/net/realtime', () => {
  const socket = new (require('node:events').EventEmitter)();
  return { makeSocket: () => socket, applySocketToken: jest.fn() };
});
const mockToast = jest.fn();
jest.mock('@/platform/toast', () => ({ showToast: (text: string) => mockToast(text) }));
const mockAlert = jest.fn();
jest.mock('@/platform/alert', () => ({ showAlert: (...texts: string[]) => mockAlert(...texts) }));

const OWNER = 'owner@melati.test';
const shopRow = () => testShop().store.rows('shops')[0];
const currentLook = () => useGlobalStore.getState().state;
const waitForHome = async () => {
  await screen.findByText('Shortcuts');
  expect(screen.getByRole('header', { name: 'Toko Melati' })).toBeTruthy();
};
const isLookRequest = (url: unknown) => String(url).includes('/username/pos/');

function respondWithLook(respond: () => Promise<Response>) {
  const send = globalThis.fetch;
  globalThis.fetch = (input, init) => (isLookRequest(input) ? respond() : send(input, init));
}

beforeEach(() => {
  jest.clearAllMocks();
  resetTill();
  Object.assign(shopRow(), { pos_theme: undefined, main_color: undefined });
});

describe('inside the dashboard', () => {
  test('the till uses the owner’s session and its new tokens, and closes when the owner signs out', async () => {
    const { host, unmount } = await openTill({ as: OWNER });
    await waitForHome();
    const { token } = useUserStore.getState().user;
    expect(applySocketToken).toHaveBeenLastCalledWith(socket, token);
    expect(isPosActive()).toBe(true);
    const renewed = await sessionOf(OWNER);
    host.change(renewed);
    expect(applySocketToken).toHaveBeenLastCalledWith(socket, renewed.token);
    expect(host.exit).not.toHaveBeenCalled();
    host.change({});
    expect(host.exit).toHaveBeenCalled();
    unmount();
    expect(applySocketToken).toHaveBeenLastCalledWith(socket, undefined);
    expect(isPosActive()).toBe(false);
  });

  test('a new order increases the number on the bell', async () => {
    await openTill({ as: OWNER });
    await waitForHome();
    const bell = screen.getByRole('button', { name: 'Alerts' });
    const unread = () => Number(bell.findAllByType('Text' as never).at(-1)?.props.children);
    await waitFor(() => expect(unread()).toBeGreaterThan(0));
    const before = unread();
    act(() => void socket.emit('ORDER-NEW-1', { sales: { id: 57, customers: { fullname: 'Rina' } } }));
    expect(unread()).toBe(before + 1);

    // Orders that arrive while the connection is lost are found when it returns.
    for (const reference_id of [57, 58])
      testShop().store.add('notifications', { shop_id: 1, type: 'ORDER-NEW', reference_id, recipients_read: null });
    act(() => void socket.emit('disconnect'));
    act(() => void socket.emit('connect'));
    await waitFor(() => expect(unread()).toBe(before + 2));
  });
});

describe('if the look of the shop is unknown or missing', () => {
  test.each([
    { theme: 'no such theme', wears: 'bento' },
    { theme: ' NEO ', wears: 'neo' },
    { theme: 'a newer one', before: 'neo', wears: 'neo' },
  ])('the theme "$theme" becomes "$wears"', async ({ theme, before, wears }) => {
    act(() => {
      applyDefaultLook();
      if (before) applyLook({ shop_username: 'melati', pos_theme: before });
    });
    shopRow().pos_theme = theme;
    await openTill({ as: OWNER });
    await waitForHome();
    await waitFor(() => expect(currentLook().theme?.id).toBe(wears));
  });

  test('a till that starts offline uses the last known look of the same shop', async () => {
    device.set('pos-shop', JSON.stringify({ shop_username: 'melati', shop_name: 'Melati Lama', pos_theme: 'mono' }));
    respondWithLook(() => Promise.reject(new TypeError('Network request failed')));
    await openTill({ as: OWNER });
    await screen.findByText('Shortcuts');
    expect(screen.getByRole('header', { name: 'Melati Lama' })).toBeTruthy();
    expect(currentLook().theme?.id).toBe('mono');
    await waitFor(() => expect(mockToast).toHaveBeenCalledWith('Please check your connection and try again.'));
  });

  test.each([
    { trouble: 'no connection', respond: () => Promise.reject(new TypeError('Network request failed')) },
    { trouble: 'a server in trouble', respond: async () => Response.json({ status: false }, { status: 503 }) },
    { trouble: 'too many requests', respond: async () => Response.json({ status: false }, { status: 429 }) },
    { trouble: 'the sign-in page of a Wi-Fi network', respond: async () => new Response('<html>Sign in to Wi-Fi</html>') },
  ])('the till still opens and tells the user to check the connection, in spite of $trouble', async ({ respond }) => {
    device.set('pos-shop', JSON.stringify({ shop_username: 'kenanga', shop_name: 'Warung Kenanga' }));
    respondWithLook(respond);
    await openTill({ as: OWNER });
    await waitForHome();
    expect(mockToast).toHaveBeenCalledWith('Please check your connection and try again.');
  });

  test('the till opens after a while, even if no response arrives', async () => {
    // The sample shop still responds to other requests, and needs these functions to be real.
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
    respondWithLook(() => new Promise(() => {}));
    await openTill({ as: OWNER });
    expect(screen.getByLabelText('Loading Korvanta POS')).toBeTruthy();
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(mockToast).toHaveBeenCalledTimes(1);
    expect(screen.getByRole('header', { name: 'Toko Melati' })).toBeTruthy();
    jest.useRealTimers();
  });

  test('a closed shop shows the reason, even if its look is stored, and can be loaded again', async () => {
    const send = globalThis.fetch;
    device.set('pos-shop', JSON.stringify({ shop_username: 'melati', shop_name: 'Toko Melati' }));
    respondWithLook(async () => Response.json({ status: false, message: 'Masa langganan habis' }, { status: 403 }));
    await openTill({ as: OWNER });
    expect(await screen.findByText('Korvanta is not available')).toBeTruthy();
    expect(screen.getByText('Masa langganan habis')).toBeTruthy();
    globalThis.fetch = send;
    fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
    await waitForHome();
  });
});

test('the till’s own colour stays when the shop’s look arrives', async () => {
  Object.assign(shopRow(), { main_color: '#DC2626', second_color: '#1E293B' });
  device.set('theme_color_setting', '{"primary":"#1f2937"}');
  await openTill({ as: OWNER });
  await waitForHome();
  expect(currentLook()).toMatchObject({
    main_color: '#1F2937',
    dark_color_rgb: 'rgba(30,41,59, 0)',
    color: { primary: '#1F2937', basic: 'white' },
  });
});

test('a page can dim the whole till while it waits for the server', async () => {
  await openTill({ as: OWNER });
  await waitForHome();
  act(() => setLoader(true));
  expect(screen.UNSAFE_queryAllByType(ActivityIndicator)).toHaveLength(1);
  act(() => setLoader(false));
  expect(screen.UNSAFE_queryAllByType(ActivityIndicator)).toHaveLength(0);
});

test('the look of a shop changes nothing if it arrives after the user has left that shop', async () => {
  const responders: ((response: Response) => void)[] = [];
  respondWithLook(() => new Promise((resolve) => responders.push(resolve)));
  const { host } = await openTill({ as: OWNER });
  host.change(await sessionOf('owner@kenanga.test'));
  const [late, fresh] = responders;
  const lookOf = (shop_username: string) => Response.json({ status: true, data: { shop_username } });
  await act(async () => fresh(lookOf('kenanga')));
  await act(async () => late(lookOf('melati')));
  await waitFor(() => expect(JSON.parse(device.get('pos-shop')!)).toEqual({ shop_username: 'kenanga' }));
  expect(currentLook().shop_username).toBe('kenanga');
});

test('a till without a connection does not show the look of the previous shop', async () => {
  shopRow().shop_address = 'Jalan Melati 1';
  const { unmount } = await openTill({ as: OWNER });
  await waitFor(() => expect(currentLook().shop_address).toBe('Jalan Melati 1'));
  unmount();
  device.delete('pos-shop');
  respondWithLook(() => Promise.reject(new TypeError('Network request failed')));
  await openTill({ as: 'owner@kenanga.test' });
  expect(await screen.findByRole('header', { name: 'Warung Kenanga' })).toBeTruthy();
  expect(currentLook()).toMatchObject({ shop_username: 'kenanga', shop_type: 'FNB', shop_address: '' });
  // Without the currency and the taxes, the till would show wrong totals.
  expect(currentLook()).toMatchObject({ shop_currency: 'Rp', tax_rate: 10, tax_inclusive: 1, tax_label: 'PB1' });
});

describe('as a separate app', () => {
  const fill = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

  test('staff sign in, and are still signed in at the next start', async () => {
    await openTill();
    await screen.findByLabelText('Shop username');
    fill('Shop username', 'melati');
    fill('Staff username', 'kasir.melati');
    fill('Password', 'wrong');
    fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
    expect(await screen.findByText('Nama toko, nama staf, atau kata sandi salah')).toBeTruthy();
    fill('Password', 'korvanta-demo');
    fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
    await waitForHome();
    screen.unmount();
    useUserStore.getState().setUser({});
    await openTill();
    await waitForHome();
    expect(screen.queryByRole('button', { name: 'Back to Dashboard' })).toBeNull();
  });

  test('while nobody is signed in, there is no message about the connection', async () => {
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
    await openTill();
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(screen.getByLabelText('Shop username')).toBeTruthy();
    expect(mockToast).not.toHaveBeenCalled();
    jest.useRealTimers();
  });

  test('a new language applies at once, and the same tab stays open', async () => {
    device.set('user', JSON.stringify(await sessionOf('kasir@melati.test')));
    device.set('language_setting', 'id');
    await openTill();
    fireEvent.press(await screen.findByRole('button', { name: 'Pengaturan' }));
    fireEvent.press(await screen.findByRole('button', { name: 'Bahasa' }));
    fireEvent.press(await screen.findByRole('tab', { name: 'English' }));
    expect(await screen.findByRole('header', { name: 'Settings' })).toBeTruthy();
    expect(screen.getByText('Store & device')).toBeTruthy();
    expect(device.get('language_setting')).toBe('en');
    fireEvent.press(screen.getByRole('tab', { name: 'Home' }));
    await waitForHome();
  });

  test('a refused token signs the cashier out, and removes the coupon of the sale', async () => {
    device.set('user', JSON.stringify(await sessionOf('kasir@melati.test')));
    await openTill();
    await waitForHome();
    useCustomerStore.getState().setCustomer({ couponCustomer: { id: 1, coupon_id: 1 } });
    for (const session of testShop().store.rows('sessions')) session.revoked = true;
    fireEvent.press(screen.getByRole('button', { name: 'Alerts' }));
    fireEvent.press(await screen.findByRole('button', { name: 'Refresh' }));
    expect(await screen.findByLabelText('Shop username')).toBeTruthy();
    expect(mockAlert).toHaveBeenCalledWith('Signed out', 'Your session has expired. Please sign in again.');
    expect(device.get('user')).toBe('{}');
    expect(useCustomerStore.getState().customer).toEqual({});
  });

  test('kitchen staff see only the kitchen, and can sign out', async () => {
    device.set('user', JSON.stringify(await sessionOf('dapur@kenanga.test')));
    await openTill();
    expect(await screen.findByRole('header', { name: 'Warung Kenanga · Kitchen' })).toBeTruthy();
    expect(screen.queryAllByRole('tab')).toEqual([]);
    fireEvent.press(screen.getByRole('button', { name: 'Logout' }));
    expect(await screen.findByLabelText('Shop username')).toBeTruthy();
  });

  test('the phone’s "Back" closes the app only if it is pressed twice', async () => {
    const closed = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {});
    const clock = jest.spyOn(performance, 'now');
    const backAt = (time: number) => {
      clock.mockReturnValue(time);
      DeviceEventEmitter.emit('hardwareBackPress');
      return [mockToast.mock.calls.length, closed.mock.calls.length];
    };
    await openTill();
    await screen.findByLabelText('Shop username');
    expect([backAt(10_000), backAt(12_500), backAt(14_000)]).toEqual([
      [1, 0],
      [2, 0],
      [2, 1],
    ]);
    clock.mockRestore();
  });
});
