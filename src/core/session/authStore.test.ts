import { apiRequest } from '@/core/api/client';
import { device, secureStore } from '@/testing/device';
import { holdResponses, intercept, respondWith } from '@/testing/intercept';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { RECOVERY_CODES, TOTP_SECRET } from '../../../sample-shop/data/shops';
import { totp } from '../../../sample-shop/totp';
import { useAuthStore } from './authStore';
import { readStoredSession } from './storedSession';

const KEY = 'korvanta.dashboard.';

const store = () => useAuthStore.getState();
const restart = () => useAuthStore.setState(useAuthStore.getInitialState(), true);
const jsonResponse = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });

/** Holds a request to `path` until the test calls `respond`. */
function holdRequests(path: string) {
  const sampleShopFetch = globalThis.fetch;
  let respond: (response?: Response) => void = () => {};
  const requested = jest.fn();
  globalThis.fetch = async (input, init) => {
    if (!String(input).endsWith(path)) return sampleShopFetch(input, init);
    requested(JSON.parse(String(init?.body)));
    const scripted = await new Promise<Response | undefined>((resolve) => {
      respond = resolve;
    });
    return scripted ?? sampleShopFetch(input, init);
  };
  return { requested, respond: (response?: Response) => respond(response) };
}

beforeEach(() => {
  restart();
});

test('a session survives a restart with new tokens, and a sign-out deletes everything from the device', async () => {
  await signIn();
  const { refreshToken } = store();
  restart();
  await store().hydrate();
  expect(store()).toMatchObject({ hydrated: true, isAuthenticated: true, shop: { shop_name: 'Toko Melati' } });
  expect(store().refreshToken).not.toBe(refreshToken);
  expect(device.get(`${KEY}refresh_token`)).toBe(store().refreshToken);

  await store().logout();
  expect(store()).toMatchObject({ isAuthenticated: false, token: null, user: null, shop: null });
  expect(device.size).toBe(0);
});

test.each<[string, Record<string, string>, { signedIn: boolean; requested: string[] }]>([
  ['only the two tokens', { access_token: 'a', refresh_token: 'r' }, { signedIn: true, requested: ['r'] }],
  ['a session without its refresh token', { session: '{"token":"a"}', refresh_token: 'r' }, { signedIn: true, requested: ['r'] }],
  ['an unreadable session', { session: '{"tok', access_token: 'a', refresh_token: 'r' }, { signedIn: true, requested: ['r'] }],
  ['only one token', { access_token: 'a' }, { signedIn: false, requested: [] }],
])('the app starts signed in only with both tokens. Here, the device has %s', async (_, stored, { signedIn, requested }) => {
  for (const [key, value] of Object.entries(stored)) device.set(KEY + key, value);
  const sent: string[] = [];
  globalThis.fetch = async (_url, init) => {
    sent.push(JSON.parse(String(init?.body)).refresh_token);
    return jsonResponse({ status: true, data: { token: 'a2', refresh_token: 'r2', user: { id: 1 }, shop: { id: 1 } } });
  };
  await store().hydrate();
  expect(store()).toMatchObject({ hydrated: true, isAuthenticated: signedIn, user: signedIn ? { id: 1 } : null });
  expect(sent).toEqual(requested);
});

const expireTokens = () => {
  for (const row of testShop().store.rows('sessions')) row.expires_at = 0;
};
const htmlPage = (status: number) => new Response('<html>', { status, headers: { 'Content-Type': 'text/html' } });

test('without a connection, the app starts with the stored session', async () => {
  await signIn();
  restart();
  globalThis.fetch = () => Promise.reject(new TypeError('fetch failed'));
  await store().hydrate();
  expect(store()).toMatchObject({ hydrated: true, isAuthenticated: true, shop: { shop_name: 'Toko Melati' } });
  expect(await readStoredSession()).toMatchObject({ token: store().token });
});

test.each<[string, () => Response | Promise<Response>, 'stays' | 'ends']>([
  ['no response', () => Promise.reject(new TypeError('fetch failed')), 'stays'],
  ['408', () => jsonResponse({ status: false }, 408), 'stays'],
  ['429', () => jsonResponse({ status: false }, 429), 'stays'],
  ['503', () => jsonResponse({ status: false }, 503), 'stays'],
  ['the page of a Wi-Fi portal', () => htmlPage(200), 'stays'],
  ['the page of a firewall', () => htmlPage(403), 'stays'],
  ['the page of a proxy', () => htmlPage(401), 'stays'],
  ['null', () => jsonResponse(null), 'stays'],
  ['a success without tokens', () => jsonResponse({ status: true }), 'stays'],
  ['401', () => jsonResponse({}, 401), 'ends'],
  ['a refusal with 400', () => jsonResponse({ status: false }, 400), 'ends'],
  ['a refusal with 200', () => jsonResponse({ status: false }), 'ends'],
])('the session ends only if the back end refuses the refresh. Here, the response is: %s', async (_, respond, session) => {
  await signIn();
  expireTokens();
  const realFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) => (String(input).endsWith('/refresh') ? respond() : realFetch(input, init));
  const error = await apiRequest('notifications').catch((thrown) => thrown);
  const stays = session === 'stays';
  expect([store().isAuthenticated, device.size > 0, /Tidak ada koneksi/.test(error.message)]).toEqual([stays, stays, stays]);
  expect(store().signedOut).toBe(!stays);
  globalThis.fetch = realFetch;
  expect(
    await apiRequest('notifications').then(
      () => 'stays',
      () => 'ends',
    ),
  ).toBe(session);
});

test.each([
  ['is refused', jsonResponse({ status: false }, 401)],
  ['gets no response', jsonResponse({}, 503)],
])('a request continues with newly adopted tokens, even if the refresh of its old tokens %s', async (_, outcome) => {
  await signIn();
  expireTokens();
  const login = JSON.stringify({ email: 'owner@melati.test', password: 'korvanta-demo' });
  const { data: tokens } = await (await testShop().api.request('/api/login', { method: 'POST', body: login })).json();
  const refresh = holdRequests('/refresh');
  const pendingRequest = apiRequest('notifications');
  while (refresh.requested.mock.calls.length === 0) await new Promise(setImmediate);
  await store().adoptTokens(tokens);
  refresh.respond(outcome);
  expect((await pendingRequest).status).toBe(true);
  expect(store().token).toBe(tokens.token);
});

test('if the device has no room for the whole session, the next start reads the newer tokens, not the old session', async () => {
  await signIn();
  const write = secureStore.writeSecure;
  const failingWrite = jest
    .spyOn(secureStore, 'writeSecure')
    .mockImplementation((key, value) => (key.endsWith('.session') ? Promise.reject(new Error('Full')) : write(key, value)));
  await store().refresh();
  failingWrite.mockRestore();
  expect(await readStoredSession()).toMatchObject({ token: store().token, refreshToken: store().refreshToken });
});

test('a sign-in with a wrong password sets `errorMessage` to the message of the back end', async () => {
  expect(await store().login({ email: 'owner@melati.test', password: 'x' })).toBe(false);
  expect(store()).toMatchObject({ isLoading: false, errorMessage: 'Email atau kata sandi salah' });
});

describe('the second factor', () => {
  const startLogin = () => store().login({ email: 'owner@dahlia.test', password: 'korvanta-demo' });

  test('after a wrong code, the user can enter another code', async () => {
    expect(await startLogin()).toBe(false);
    expect(await store().completeTwoFactor('000')).toBe(false);
    expect(store()).toMatchObject({ twoFactorFailure: { code: 'INVALID_CODE', attemptsLeft: 4 } });
    expect(await store().completeTwoFactor(` ${totp(TOTP_SECRET)} `)).toBe(true);
    expect(store()).toMatchObject({ isAuthenticated: true, twoFactor: null, twoFactorFailure: null });
  });

  test('a user who goes back stays signed out, even if the response to the code arrives later', async () => {
    await startLogin();
    const releaseResponse = holdResponses(/2fa/);
    const lateResult = store().completeTwoFactor(totp(TOTP_SECRET));
    store().cancelTwoFactor();
    expect(store()).toMatchObject({ twoFactor: null, isLoading: false });
    releaseResponse();
    expect(await lateResult).toBe(false);
    expect(store()).toMatchObject({ isAuthenticated: false, errorMessage: null });
    expect(device.size).toBe(0);
  });

  test('if the back end does not return how many tries are left, no number is set', async () => {
    await startLogin();
    const stopIntercept = intercept(/2fa/, respondWith(200, { status: false, attempts_left: null }));
    await store().completeTwoFactor('000');
    stopIntercept();
    expect(store().twoFactorFailure).toEqual({ code: 'INVALID_CODE' });
  });

  test('after too many tries the user must wait, and an ended challenge returns to the sign-in form', async () => {
    await startLogin();
    for (let i = 0; i < 6; i += 1) await store().completeTwoFactor('000');
    expect(store().twoFactorFailure).toEqual({ code: 'TWO_FACTOR_LOCKED', retryAfter: 60 });
    testShop().store.rows('challenges').length = 0;
    await store().completeTwoFactor(RECOVERY_CODES[0]);
    expect(store()).toMatchObject({ twoFactor: null, twoFactorFailure: null, errorMessage: 'CHALLENGE_INVALID' });
  });
});

test('the response to a slow sign-in is ignored if another user has signed in since', async () => {
  const releaseResponse = holdResponses(/login$/);
  const lateResult = store().login({ email: 'owner@melati.test', password: 'korvanta-demo' });
  const link = testShop().mails.find((mail) => mail.link?.startsWith('/impersonate'))!.link!;
  expect(await store().impersonate(link.split('token=')[1])).toBe(true);
  const { token } = store();
  releaseResponse();
  await lateResult;
  expect(store()).toMatchObject({ token, isLoading: false });
  expect(JSON.parse(device.get(`${KEY}session`)!)).toMatchObject({ token });
});

test('a sign-in ends the previous session, and requests of that session do not continue in the next shop', async () => {
  await signIn();
  expireTokens();
  const releaseResponse = holdResponses(/faqs/);
  const lateResult = apiRequest('faqs', { method: 'POST', body: { question: 'Rahasia Melati?', answer: 'Ya' } });
  await signIn('owner@kenanga.test');
  releaseResponse();
  await expect(lateResult).rejects.toMatchObject({ status: 401 });
  expect(testShop().store.where('faqs', 'question', 'Rahasia Melati?')).toEqual([]);
});

test('a user keeps the branch if the response to a refresh has no branch', async () => {
  await signIn('kasir@melati.test');
  useAuthStore.setState(({ user }) => ({ user: user && { ...user, branch_id: 2 } }));
  const refresh = holdRequests('/refresh');
  const renewed = store().refresh();
  refresh.respond(jsonResponse({ status: true, data: { token: 'a2', refresh_token: 'r2', user: { id: 9, fullname: 'Baru' } } }));
  await renewed;
  expect(store().user).toEqual({ id: 9, fullname: 'Baru', branch_id: 2 });
});

test('many refused requests share one refresh', async () => {
  await signIn();
  for (const row of testShop().store.rows('sessions')) row.expires_at = 0;
  const refresh = holdRequests('/refresh');
  const pages = Promise.all([apiRequest('mst-location-provinces'), apiRequest('mst-location-cities')]);
  while (refresh.requested.mock.calls.length === 0) await new Promise(setImmediate);
  refresh.respond();
  expect((await pages).map((page) => page.status)).toEqual([true, true]);
  expect(refresh.requested).toHaveBeenCalledTimes(1);
});

test.each([
  ['succeeds', undefined],
  ['fails', jsonResponse({ status: false }, 401)],
])('a refresh that %s after the sign-out changes nothing for the next user', async (_, outcome) => {
  await signIn();
  const refresh = holdRequests('/refresh');
  const lateResult = store().refresh();
  await store().logout();
  await signIn('kasir@kenanga.test');
  refresh.respond(outcome);
  expect(await lateResult).toBeNull();
  expect(store()).toMatchObject({ isAuthenticated: true, shop: { shop_name: 'Warung Kenanga' } });
  expect(JSON.parse(device.get(`${KEY}session`)!)).toMatchObject({ token: store().token });
});

test('the sign-out notice appears only if the back end has ended the session', async () => {
  await store().endSession();
  expect(store().signedOut).toBe(false);
  await signIn();
  await store().endSession();
  expect(store()).toMatchObject({ isAuthenticated: false, signedOut: true });
  await signIn();
  await store().logout();
  expect(store().signedOut).toBe(false);
});

test('a changed shop is stored with the current tokens', async () => {
  await signIn();
  const shop = { ...store().shop!, shop_name: 'Melati Baru' };
  await store().adoptTokens({ token: 'a2', refresh_token: 'r2' });
  await store().patchSession({ shop }, true);
  expect(JSON.parse(device.get(`${KEY}session`)!)).toMatchObject({ refreshToken: 'r2', shop: { shop_name: 'Melati Baru' } });
});

test('a save that ends late does not change the shop that has signed in since', async () => {
  await signIn();
  const shop = { ...store().shop!, shop_name: 'Melati Baru' };
  await store().logout();
  await store().patchSession({ shop }, true);
  expect(store().shop).toBeNull();
  await signIn('kasir@kenanga.test');
  await store().patchSession({ shop }, true);
  expect(store().shop).toMatchObject({ shop_name: 'Warung Kenanga' });
});

test('a refused request during a sign-in does not discard the second factor', async () => {
  await store().login({ email: 'owner@dahlia.test', password: 'korvanta-demo' });
  await expect(apiRequest('users/1')).rejects.toMatchObject({ status: 401 });
  expect(store().twoFactor).not.toBeNull();
});

test('a new Google account can create its shop', async () => {
  const responses = [
    jsonResponse({ status: false, code: 'GOOGLE_SIGNUP_REQUIRED', data: { signup_token: 's', email: 'a@b.test' } }),
    jsonResponse({ status: false, code: 'VALIDATION_ERROR', message: 'Sudah dipakai', field: 'shop_username' }, 422),
    jsonResponse({ status: true, data: { token: 'a', refresh_token: 'r', preset: { key: 'cafe' } } }),
  ];
  const sent: unknown[] = [];
  globalThis.fetch = async (_, init) => {
    sent.push(JSON.parse(String(init?.body)));
    return responses.shift()!;
  };
  expect(await store().loginWithGoogle('id')).toEqual({ kind: 'signup' });
  expect(store().googleSignup).toEqual({ signupToken: 's', email: 'a@b.test', name: '', suggestedUsername: '' });

  const shop = { shop_name: ' My Shop ', shop_username: ' MyShop ', preset_key: 'cafe', shop_type: 'FNB' };
  expect(await store().completeGoogleSignup(shop)).toEqual({
    ok: false,
    code: 'VALIDATION_ERROR',
    message: 'Sudah dipakai',
    field: 'shop_username',
  });
  expect(await store().completeGoogleSignup(shop)).toEqual({ ok: true, preset: { key: 'cafe' } });
  expect(sent[2]).toEqual({ signup_token: 's', shop_name: 'My Shop', shop_username: 'myshop', preset_key: 'cafe' });
  expect(store()).toMatchObject({ isAuthenticated: true, googleSignup: null, googleBusy: false });
  expect(await store().completeGoogleSignup(shop)).toMatchObject({ ok: false, code: 'SIGNUP_TOKEN_INVALID' });
});
