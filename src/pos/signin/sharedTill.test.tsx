/*
 * Runs a shared till from enrolment to lock through its screens, with the test shop as the server.
 * The helpers enrol a device and type PINs or passwords as a person would, and the tests compare
 * the screen with the device storage and the server's rows. Some tests wrap `fetch` or edit a
 * server row to reach states that are slow or rare, such as a lost response. The till and the
 * device store are reset before each test, so no enrolment carries over.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useUserStore } from '@/pos/data/session';
import { useCustomerStore } from '@/pos/data/shopperSession';
import { openTill, resetTill } from '@/pos/testing/till';
import { device } from '@/testing/device';
import { intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { testShop } from '@/testing/shop';
import { visit } from '../../../sample-shop/visit';
import { saveDevice, useDeviceStore } from './device';
import { enrolDevice } from './deviceApi';

jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));

const { store } = testShop();
const asOwner = (shop: string) => visit(testShop(), `owner@${shop}.test`);
const session = () => useUserStore.getState().user;
const waitForHome = () => screen.findByText('Shortcuts');
/**
 * Reads the end of the session from storage, rounded to whole hours, so the seconds that a test
 * takes do not matter.
 */
const hoursLeft = () => Math.round((Date.parse(JSON.parse(device.get('user')!).expired) - Date.now()) / 3_600_000);

async function enterPin(pin: string) {
  // The digit keys may still be disabled after an earlier attempt, and a press would then be lost.
  await screen.findByRole('button', { name: '1', disabled: false });
  for (const digit of pin) await press(digit);
}

async function enterPassword(shop: string, staff: string, password = 'korvanta-demo') {
  await type('Shop username', shop);
  await type('Staff username', staff);
  await type('Password', password);
  await press('Sign in');
}

async function openEnrolled(shop: string) {
  const { data } = await (await asOwner(shop))('pos-devices/enrolment-codes', 'POST', {});
  // The enrolment is saved before the till opens, so the till starts with the PIN tab.
  await saveDevice((await enrolDevice(data.code)).body?.data);
  await openTill();
  await screen.findByRole('tab', { name: 'PIN' });
  return store.rows('pos-devices').at(-1)!;
}

beforeEach(() => {
  resetTill();
  useDeviceStore.setState(useDeviceStore.getInitialState());
});

test("a till can be enrolled, locked, and unlocked by another user's PIN", async () => {
  await openTill();
  await enterPassword(' melati ', 'kasir.melati ');
  await press('Settings');
  expect([hoursLeft(), session().via]).toEqual([144, undefined]);
  await press('Staff & PIN');
  await type('Enrolment code', 'demo 9999');
  await press('Enrol this till');
  await screen.findByText(/That code is not valid/);
  await type('Enrolment code', 'demo 0001');
  await type('Till name (optional)', ' Depan ');
  await press('Enrol this till');
  await screen.findByText('Till enrolled. Use Lock to switch staff.');
  expect(JSON.parse(device.get('pos_device_enrolment')!)).toMatchObject({ label: 'Depan', shopUsername: 'melati' });
  // The same code is refused the second time.
  expect((await enrolDevice('DEMO-0001')).body).toMatchObject({ code: 'ENROLMENT_INVALID' });

  await press('Lock');
  await press('Agus Admin');
  await enterPin('000000');
  await screen.findByText('Wrong PIN. 4 tries left.');
  await enterPin('481516');
  await waitForHome();
  const { token, via, user } = session();
  expect([hoursLeft(), via, user?.staff_role]).toEqual([12, 'pin', 'ADMIN']);

  act(() => useCustomerStore.getState().setCustomer({ couponCustomer: { id: 1, coupon_id: 1 } }));
  await press('Lock');
  await press('Use password instead');
  // The form offers the last password user, not the one who signed in by PIN.
  await screen.findByDisplayValue('kasir.melati');
  expect([device.get('user'), useCustomerStore.getState().customer]).toEqual(['{}', {}]);
  // Locking also ends the session on the server, not just on the till.
  expect(store.rows('sessions').find((row) => row.token === token)).toMatchObject({ revoked: true });
});

test('too many wrong PINs lock only the chosen staff member', async () => {
  await openEnrolled('anggrek');
  await press('Kiki Kasir');
  // Four wrong PINs leave one try, and the fifth locks the PIN.
  for (const left of ['4 tries', '3 tries', '2 tries', '1 try']) {
    await enterPin('0000');
    await screen.findByText(`Wrong PIN. ${left} left.`);
  }
  await enterPin('0000');
  await screen.findByText('This PIN is locked. Try again in 5 min.');
  await screen.findByRole('button', { name: '1', disabled: true });
  await press('Switch staff');
  await screen.findByText('Locked');
  await press('Agus Admin');
  await enterPin('481516');
  await waitForHome();
});

test('a short wait time counts down, and then the keys work again', async () => {
  const till = await openEnrolled('teratai');
  // `performance.now` is frozen while the timer keeps running, so the test decides how much time
  // has passed. A whole number as the start keeps the seconds exact: 45,000 minus 40,000 ms gives
  // 5.
  const start = Math.round(performance.now());
  const clock = jest.spyOn(performance, 'now').mockReturnValue(start);
  // The next wrong PIN is then the tenth and makes the whole till wait.
  till.wrong_tries = 9;
  await press('Kiki Kasir');
  await enterPin('0000');
  await screen.findByText('Too many wrong PINs on this till. Try again in 1 min. (45s)');
  clock.mockReturnValue(start + 40_000);
  await screen.findByText(/\(5s\)$/);
  clock.mockReturnValue(start + 45_000);
  await gone(/Too many wrong PINs/);
  expect(screen.getByRole('button', { name: '1' })).toBeEnabled();
  clock.mockRestore();
});

test('if staff sign in with a PIN alone, a PIN of the minimum length is sent with the button, and only once', async () => {
  // A maximum above the minimum keeps the PIN from being sent by itself after four digits.
  const settings = { pin_only_login: true, min_length: 4, max_length: 6 };
  store.add('staff-pin-settings', { shop_id: 2, ...settings, session_hours: 8 });
  const send = globalThis.fetch;
  const sent: unknown[] = [];
  globalThis.fetch = async (address, init) => {
    if (String(address).endsWith('pin-login')) sent.push(init?.body);
    return String(address).endsWith('pin-roster') ? Response.json({ data: { settings, staff: [] } }) : send(address, init);
  };
  await openEnrolled('kenanga');
  await enterPin('258');
  expect(screen.queryByRole('button', { name: 'Login' })).toBeNull();
  await enterPin('0');
  const login = screen.getByRole('button', { name: 'Login' });
  // Both presses happen before the screen is rendered again, so the ref in `usePinSignIn` has to
  // stop the second one.
  act(() => {
    fireEvent.press(login);
    fireEvent.press(login);
  });
  await waitForHome();
  // With a PIN alone, no staff ID is sent.
  expect([sent, hoursLeft()]).toEqual([['{"pin":"2580"}'], 8]);
});

test('the staff list can be re-read after a failure, and a revoked till returns to the password form', async () => {
  // Only the staff list fails, so enrolling still works.
  const restore = intercept(/pin-roster/, noConnection);
  const till = await openEnrolled('melati');
  await screen.findByText(/Could not reach the server/);
  restore();
  await press('Try again');
  await press('Kiki Kasir');
  // The owner revokes the till after the staff list was read, so the till learns of it from the
  // answer to the PIN.
  await (await asOwner('melati'))(`pos-devices/${till.id}`, 'DELETE');
  await enterPin('2580');
  await screen.findByText(/This till is no longer enrolled/);
  expect([device.has('pos_device_enrolment'), screen.queryAllByRole('tab')]).toEqual([false, []]);
});

test('a till is locked and stays enrolled even if the response is lost', async () => {
  await openEnrolled('melati');
  await press('Kiki Kasir');
  await enterPin('2580');
  await waitForHome();
  const send = globalThis.fetch;
  let respond = (_: Response) => {};
  const late = new Promise<Response>((resolve) => {
    respond = resolve;
  });
  // The answer to the lock request stays open, so `lockTill` has to give up waiting and end the
  // session by itself.
  globalThis.fetch = (address, init) => (String(address).endsWith('/lock') ? late : send(address, init));
  await press('Lock');
  await screen.findByText('Choose your name');
  expect(device.get('user')).toBe('{}');
  respond(Response.json({ status: true }));
});

test('the password form says which details are missing, and how long to wait after too many attempts', async () => {
  await openTill();
  await press('Sign in');
  await screen.findByText('Missing details');
  for (let i = 0; i < 6; i++) {
    await enterPassword('dahlia', 'kasir.dahlia', 'wrong');
    // `signIn` ignores calls while a request is running, so each attempt has to finish before the
    // next one.
    await waitFor(() => expect(screen.getByRole('button', { name: 'Sign in' })).toBeEnabled());
  }
  await screen.findByText('Too many attempts. Please try again in 2 min.');
  // The names are stored only after a successful sign-in.
  expect(device.has('pos-last-login')).toBe(false);
});

test("after a first sign-in without the shop's look, the till still knows the type of the shop", async () => {
  // The request stays blocked until the end of the test, so the type of the shop must come from
  // another source.
  const restore = intercept(/shops\/username/, noConnection);
  await openTill();
  await enterPassword('kenanga', 'kasir.kenanga');
  await waitForHome();
  fireEvent.press(screen.getAllByText('Tables')[0]);
  await screen.findByText(/Available Seats$/);
  restore();
});
