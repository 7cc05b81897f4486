/*
 * Opens the three link pages by path, as a link would, and checks them against the test shop's
 * back end. `open` renders the routes in `pages`, `mailedLink` gets a real token by requesting an
 * e-mail, and `press` works on the rendered screen. Lost connections and lost responses are
 * simulated separately, since the pages must treat them differently from refusals.
 */
import { router } from 'expo-router';
import { act, fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { useAuthStore } from '@/core/session/authStore';
import { intercept, loseResponse } from '@/testing/intercept';
import { renderPages } from '@/testing/renderPages';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { EmailVerificationScreen } from './EmailVerificationScreen';
import { ImpersonateScreen } from './ImpersonateScreen';
import { ResetPasswordScreen } from './ResetPasswordScreen';

/**
 * Each page with a token in its path also has an `index` route, for a link with the token as a
 * parameter or with none. The catch-all route gives targets such as `/login` a place to land, so
 * that tests can check the path.
 */
const pages = {
  'email-verification/index': EmailVerificationScreen,
  'email-verification/[token]': EmailVerificationScreen,
  'reset-password/index': ResetPasswordScreen,
  'reset-password/[token]': ResetPasswordScreen,
  impersonate: ImpersonateScreen,
  '[...other]': () => null,
};
/**
 * Set by `open`, so a test must call that before it reads the path.
 */
let app: ReturnType<typeof renderPages>;
function open(path: string) {
  app = renderPages(pages, path);
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Looks the row up at each call, so a check after a request reads the store again.
 */
const owner = () => testShop().store.rows('users')[0];

/** Requests an e-mail for the owner and returns the path in its link. */
async function mailedLink(request: string): Promise<string> {
  await testShop().api.request(`/api/${request}`, { method: 'POST', body: JSON.stringify({ email: owner().email }) });
  // Takes the first mail in the list, and keeps only the path because `open` expects no host.
  // `withParameter` relies on the token being the last segment: `/reset-password/abc` becomes
  // `/reset-password?token=abc`.
  return new URL(String(testShop().mails[0].link)).pathname;
}
/** Returns the same link with the token as a parameter. */
const withParameter = (path: string) => path.replace(/\/([^/]+)$/, '?token=$1');

describe('the link that verifies an e-mail address', () => {
  test.each([
    ['in its path', (path: string) => path],
    ['as a parameter', withParameter],
  ])('works with its token %s', async (_, toLink) => {
    // Starts from false, so that the final check proves that the link changed it.
    owner().email_verified = false;
    open(toLink(await mailedLink('resend-email-verification')));
    expect(await screen.findByText('Email terverifikasi')).toBeTruthy();
    expect(owner().email_verified).toBe(true);
  });

  test('shows why it was refused', async () => {
    open('/email-verification/used');
    expect(await screen.findByText('Tautan tidak valid atau kedaluwarsa')).toBeTruthy();
  });

  test('is not called invalid after a lost connection, and can be tried again', async () => {
    owner().email_verified = false;
    const link = await mailedLink('resend-email-verification');
    // Fails one call only, so the retry reaches the test back end with the same, still unused
    // token.
    jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('fetch failed'));
    open(link);
    expect(await screen.findByText(/Tidak ada koneksi/)).toBeTruthy();
    // A lost connection says nothing about the link, so no text may call it expired.
    expect(screen.queryByText(/kedaluwarsa/)).toBeNull();
    press('Coba lagi');
    expect(await screen.findByText('Email terverifikasi')).toBeTruthy();
  });

  test('may have worked if the response is lost, and then leads to the sign-in', async () => {
    owner().email_verified = false;
    const link = await mailedLink('resend-email-verification');
    // The back end still handles this request and only its answer is lost. That uses up the token,
    // which is why the second try is refused and the page shows the "may be verified" title.
    const restore = intercept(/verify-account/, loseResponse);
    open(link);
    await screen.findByText('Tautan belum bisa diperiksa');
    restore();
    press('Coba lagi');
    await screen.findByText('Email mungkin sudah terverifikasi');
    press('Masuk sekarang');
    expect(app.getPathname()).toBe('/login');
  });

  test('without a token, sends nothing and offers a new e-mail', async () => {
    const fetchSpy = jest.spyOn(globalThis, 'fetch');
    open('/email-verification');
    // This is the page's own `noToken` text, which differs from the back end's refusal in the test
    // above.
    expect(await screen.findByText('Tautan verifikasi tidak valid atau kedaluwarsa.')).toBeTruthy();
    expect(fetchSpy).not.toHaveBeenCalled();
    press('Kirim ulang tautan');
    expect(app.getPathname()).toBe('/resend-verification');
  });
});

describe('the link that sets a new password', () => {
  // Waits for the subtitle of `Done`, which appears only after a successful save.
  const findSuccess = () => screen.findByText('Mengalihkan ke halaman masuk...');
  // Fills both fields with the same text, so only the password itself can make the form invalid.
  function save(password: string) {
    fireEvent.changeText(screen.getByLabelText('Kata sandi baru'), password);
    fireEvent.changeText(screen.getByLabelText('Ulangi kata sandi'), password);
    press('Simpan kata sandi');
  }

  test('opens the sign-in page after the save', async () => {
    open(await mailedLink('forgot-password'));
    save('kemangi');
    await findSuccess();
    expect(owner().password).toBe('kemangi');
    // Matches the delay of the timer in `Done`; a longer delay there would leave the path
    // unchanged here.
    act(() => jest.advanceTimersByTime(1500));
    expect(app.getPathname()).toBe('/login');
  });

  test('after a lost response, says that the password may be saved, even if the next try is refused', async () => {
    open(await mailedLink('forgot-password'));
    const restore = intercept(/reset-password/, loseResponse);
    save('kemangi');
    await screen.findByText(/mungkin sudah tersimpan/);
    restore();
    // The spy starts after the lost request, so its first result belongs to the second try.
    const fetchSpy = jest.spyOn(globalThis, 'fetch');
    press('Simpan kata sandi');
    await act(() => jest.advanceTimersByTimeAsync(100));
    // Proves that the second try was really answered with a refusal. Without this, the old message
    // could still be on the screen just because nothing had come back yet.
    expect((await fetchSpy.mock.results[0].value).status).toBe(422);
    expect(screen.getByText(/mungkin sudah tersimpan/)).toBeTruthy();
    press('Masuk sekarang');
    expect(app.getPathname()).toBe('/login');
  });

  test('does not open the sign-in page after the user has left', async () => {
    open(withParameter(await mailedLink('forgot-password')));
    save('kemangi');
    await findSuccess();
    // A push leaves the reset page mounted below the new one, so this checks that losing the focus
    // stops the timer, not just unmounting.
    act(() => router.push('/products'));
    act(() => jest.advanceTimersByTime(1500));
    expect(app.getPathname()).toBe('/products');
  });

  test('says if it is incomplete, and sends nothing', async () => {
    const fetchSpy = jest.spyOn(globalThis, 'fetch');
    open('/reset-password');
    expect(screen.getByText('Tautan ini tidak lengkap. Minta tautan reset baru jika gagal.')).toBeTruthy();
    // "mawar" has 5 letters and fails the form's own check of at least 6. "kemangi" has 7, so it
    // gets as far as the missing token, which `reset` turns into an error before any request.
    save('mawar');
    expect(screen.getByText('Password must be at least 6 characters')).toBeTruthy();
    save('kemangi');
    expect(await screen.findByText('Tautan reset tidak valid atau kedaluwarsa.')).toBeTruthy();
    expect(fetchSpy).not.toHaveBeenCalled();
  });
});

describe('the link that signs in to an account', () => {
  // The store outlives a single test, and a signed-in user would change what the link does.
  beforeEach(() => useAuthStore.getState().logout());

  test('uses the first of several tokens', async () => {
    const link = testShop().mails.find((mail) => mail.link?.startsWith('/impersonate'))?.link;
    // The mailed link already has a query, so this adds a second `token`. The router then gives an
    // array, of which `useLinkToken` takes the first.
    open(`${link}&token=another`);
    await waitFor(() => expect(useAuthStore.getState().user?.email).toBe(owner().email));
  });

  test('sends nothing if a user is signed in', async () => {
    await signIn('owner@kenanga.test');
    const fetchSpy = jest.spyOn(globalThis, 'fetch');
    open('/impersonate?token=any');
    // Gives a wrongly sent request time to start before the check that there was none.
    await act(() => jest.advanceTimersByTimeAsync(100));
    expect(fetchSpy).not.toHaveBeenCalled();
    expect(useAuthStore.getState().shop).toMatchObject({ shop_name: 'Warung Kenanga' });
  });

  test('opens the sign-in page with the reason if it is refused', async () => {
    open('/impersonate?token=used');
    await waitFor(() => expect(app.getPathname()).toBe('/login'));
    // The reason is kept in the store, because the page that asked for the sign-in has been
    // replaced by then.
    expect(useAuthStore.getState().errorMessage).toBe('Tautan masuk ini tidak berlaku lagi');
  });

  test('opens the sign-in page if there is no token', async () => {
    const fetchSpy = jest.spyOn(globalThis, 'fetch');
    open('/impersonate');
    await waitFor(() => expect(app.getPathname()).toBe('/login'));
    expect(fetchSpy).not.toHaveBeenCalled();
  });
});
