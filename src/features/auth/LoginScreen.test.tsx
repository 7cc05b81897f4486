/*
 * Drives the login screen as a user would, by typing, pressing and reading texts, while a sample
 * shop answers the requests. The outer set-up renders the screen signed out, and the set-up of the
 * second step then signs in with an account that is asked for a code. Results are read from the
 * screen, from the auth store, or from a count of requests that still go through. Some tests write
 * to the store or to the shop's rows directly to reach a state that would otherwise take time.
 */
import { act, fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { useAuthStore } from '@/core/session/authStore';
import { intercept, loseResponse, noConnection } from '@/testing/intercept';
import { type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { RECOVERY_CODES, TOTP_SECRET } from '../../../sample-shop/data/shops';
import { totp } from '../../../sample-shop/totp';
import { LoginScreen } from './LoginScreen';

/**
 * Reads the store at each call, so `waitFor` sees the change when it polls.
 */
const signedIn = () => useAuthStore.getState().isAuthenticated;
const button = (name: string) => screen.getByRole('button', { name });

/**
 * Returns right after the press, without waiting for the response. Callers wait for the text or
 * state they expect.
 */
async function submitForm(email: string, password: string) {
  await type('Email', email);
  await type('Kata sandi', password);
  fireEvent.press(button('Masuk'));
}

/**
 * Counts only requests sent after this call, so it must come before the action under test. The
 * match is on the end of the address: "/login" does not count "/login/2fa".
 */
function countRequests(path: string) {
  const originalFetch = globalThis.fetch;
  const countRequest = jest.fn();
  globalThis.fetch = (input, init) => {
    if (String(input).endsWith(path)) countRequest();
    return originalFetch(input, init);
  };
  return countRequest;
}

beforeEach(async () => {
  // The store outlives a single test, and one test below sets this flag, so it is reset before the
  // screen is drawn.
  useAuthStore.setState({ signedOut: false });
  await renderScreen(<LoginScreen />, { as: null, path: '/login' });
});

test('an invalid form shows its errors at the fields and sends nothing', async () => {
  const sent = countRequests('/login');
  // The trailing space alone makes this address invalid, and the empty password adds a second
  // error at the same time.
  await submitForm('owner@melati.test ', '');
  expect(screen.getByText('Invalid email')).toBeTruthy();
  expect(screen.getByText('Password is required')).toBeTruthy();
  // Correcting the text must remove the error without another submit.
  await type('Email', 'owner@melati.test');
  expect(screen.queryByText('Invalid email')).toBeNull();
  expect(sent).not.toHaveBeenCalled();
});

test('a wrong password shows an error and can be corrected, and a double tap signs in only once', async () => {
  const sent = countRequests('/login');
  await submitForm('owner@melati.test', 'wrong');
  expect(await screen.findByText('Email atau kata sandi salah')).toBeTruthy();
  expect(screen.getByLabelText('Email').props.value).toBe('owner@melati.test');
  await type('Kata sandi', 'korvanta-demo');
  const submit = button('Masuk');
  // Both presses are in one `act`, so the second arrives before the screen has been drawn again. A
  // guard that relied on rendered state would let it through.
  act(() => {
    fireEvent.press(submit);
    fireEvent.press(submit);
  });
  await waitFor(() => expect(signedIn()).toBe(true));
  // One request for the wrong password and one for the double tap.
  expect(sent).toHaveBeenCalledTimes(2);
});

test('the message that the session has ended stays until there is an error', async () => {
  act(() => useAuthStore.setState({ signedOut: true }));
  const notice = 'Sesi Anda telah berakhir. Silakan masuk lagi.';
  expect(screen.getByText(notice)).toBeTruthy();
  await submitForm('owner@melati.test', 'wrong');
  expect(await screen.findByText('Email atau kata sandi salah')).toBeTruthy();
  expect(screen.queryByText(notice)).toBeNull();
});

describe('the second step', () => {
  const code = () => screen.getByLabelText('Verifikasi dua langkah');
  const typeCode = (text: string) => fireEvent.changeText(code(), text);

  // Runs after the outer set-up, and waits until the code field is there for `code()` to find.
  beforeEach(async () => {
    await submitForm('owner@dahlia.test', 'korvanta-demo');
    await screen.findByText('Masukkan kode 6 digit dari aplikasi autentikator.');
  });

  test('sends the code after the sixth digit, and shows how many tries are left', async () => {
    const right = totp(TOTP_SECRET);
    const sent = countRequests('/login/2fa');
    // The wrong code must differ from the right one, which changes with time, so there is a second
    // candidate in case the right code happens to be 123456. The space and the hyphen show that
    // separators are not counted among the six digits.
    typeCode(right === '123456' ? '654 321' : '123-456');
    expect(await screen.findByText('Kode salah. Sisa percobaan: 4.')).toBeTruthy();
    expect(code().props.value).toBe('');
    // Five digits must send nothing. The count of 2 at the end covers only the wrong code and the
    // full right one.
    typeCode(right.slice(0, 5));
    expect(button('Verifikasi')).toBeDisabled();
    typeCode(right);
    await waitFor(() => expect(signedIn()).toBe(true));
    expect(sent).toHaveBeenCalledTimes(2);
  });

  test('sends a recovery code only after it is complete and the user has pressed the button', async () => {
    fireEvent.press(screen.getByText('Pakai kode pemulihan'));
    // Without the hyphen and the space this is nine letters, which is too short for a recovery
    // code.
    typeCode('nine-lett e');
    expect(button('Verifikasi')).toBeDisabled();
    typeCode(RECOVERY_CODES[0]);
    expect(signedIn()).toBe(false);
    fireEvent.press(button('Verifikasi'));
    await waitFor(() => expect(signedIn()).toBe(true));
  });

  // Waits are rounded up to whole minutes: 61 seconds shows 2 and 30 seconds shows 1. Without a
  // `retryAfter` the lock lasts 900 seconds, shown as 15.
  test.each([
    [61, '2 menit'],
    [30, '1 menit'],
    [undefined, '15 menit'],
  ])('a lock with `retryAfter` %s shows %s, and no code is sent until the lock ends', async (retryAfter, wait) => {
    const sent = countRequests('/login/2fa');
    act(() => useAuthStore.setState({ twoFactorFailure: { code: 'TWO_FACTOR_LOCKED', retryAfter } }));
    expect(screen.getByText(`Terlalu banyak kode salah. Tunggu ${wait}, lalu coba lagi.`)).toBeTruthy();
    typeCode('123456');
    // The keyboard's submit key is tried as well, because a lock that stopped only the automatic
    // sending would leave this way open.
    fireEvent(code(), 'submitEditing');
    expect(sent).not.toHaveBeenCalled();
    // Moves the fake clock by exactly the length of the lock, for example 61,000 ms for 61
    // seconds.
    act(() => jest.advanceTimersByTime((retryAfter ?? 900) * 1000));
    typeCode('123456');
    // By now, the time for the whole sign-in may be over.
    await screen.findByText(/^Kode salah|^Waktu untuk memasukkan kode/);
    expect(sent).toHaveBeenCalledTimes(1);
  });

  test('if the response to a code is lost, the next refusal says that the code may have been accepted', async () => {
    // The code reaches the shop but its answer does not come back, so a later refusal alone cannot
    // tell the user whether that code was accepted.
    const restore = intercept(/login.2fa/, loseResponse);
    typeCode(totp(TOTP_SECRET));
    await screen.findByText(/Tidak ada koneksi/);
    restore();
    typeCode(totp(TOTP_SECRET));
    await screen.findByText(/^Kode tadi mungkin sudah diterima/);
  });

  test('returns to the form, and says why only if the time is over', async () => {
    fireEvent.press(screen.getByText('Kembali ke halaman masuk'));
    expect(screen.queryByRole('alert')).toBeNull();
    await submitForm('owner@dahlia.test', 'korvanta-demo');
    await screen.findByText('Masukkan kode 6 digit dari aplikasi autentikator.');
    const restore = intercept(/login.2fa/, noConnection);
    typeCode('123456');
    await screen.findByText(/Tidak ada koneksi/);
    restore();
    typeCode('123456');
    await screen.findByText(/^Kode salah/);
    // Puts the expiry of every open challenge in the past, so the next code is refused as too late
    // without any waiting.
    for (const row of testShop().store.rows('challenges')) row.expires_at = 0;
    typeCode('123456');
    // The first code cannot have been accepted, because the second code was refused as wrong.
    expect(await screen.findByText('Waktu untuk memasukkan kode sudah habis. Silakan masuk lagi.')).toBeTruthy();
    // The address typed before the second step must still be there.
    expect(screen.getByLabelText('Email').props.value).toBe('owner@dahlia.test');
  });
});
