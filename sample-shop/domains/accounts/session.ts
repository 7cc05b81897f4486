/*
 * Signs users in and keeps their sessions, after filling the store with the sample shops, their
 * owners and their staff. A sign-in goes through `admit`, which either opens a session at once or
 * stores a challenge that `/login/2fa` must complete with a code. Both paths end in `openSession`,
 * which refuses inactive accounts and builds its response with `tokensOf`. A refresh renews the
 * tokens within the same session row, and a logout marks that row as revoked.
 */
import { randomUUID } from 'node:crypto';
import { PASSWORD, RECOVERY_CODES, SHOPS, STAFF, TOTP_SECRET, TWO_FACTOR_SHOP } from '../../data/shops';
import { showRow } from '../../list';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import { one, type Row } from '../../store';
import { isCodeOf } from '../../totp';

/**
 * This value is in milliseconds, but `CHALLENGE_LIFE` is in seconds, because it is also sent to
 * the app as `expires_in`. It is multiplied by 1000 where the expiry time is stored.
 */
const TOKEN_LIFE = 30 * 60_000;
const CHALLENGE_LIFE = 300;
const MOST_TRIES = 5;

/** Removes passwords and secrets from a user row, so that it can be sent to the app. */
export function shown({ password, totp_secret, pending_secret, recovery_codes, ...row }: Row): Row {
  return row as Row;
}

/** Checks a code from the authenticator app, or a recovery code. A recovery code works only once. */
export function spendCode(user: Row, code: unknown): boolean {
  const given = String(code ?? '').trim();
  // `indexOf` gives -1 if this is not a recovery code, and then the authenticator check decides.
  // The splice changes the array in the user row itself, so the row must have a `recovery_codes`
  // array.
  const recovery = user.recovery_codes.indexOf(given.toUpperCase());
  if (recovery >= 0) user.recovery_codes.splice(recovery, 1);
  return recovery >= 0 || isCodeOf(user.totp_secret, given);
}

/** Deactivated or deleted staff cannot sign in. */
export const isActive = (user: Row): boolean => user.status !== 0 && !user.deleted_at;

/**
 * The check for inactive accounts is here, and not in the routes, so that password, second factor
 * and support link all pass through it.
 */
export function openSession(shop: Shop, user: Row, life = TOKEN_LIFE) {
  if (!isActive(user)) throw new Refusal(403, 'STAFF_INACTIVE', 'Akun ini sudah dinonaktifkan');
  const session = shop.store.add('sessions', {
    user_id: user.id,
    token: randomUUID(),
    refresh_token: randomUUID(),
    expires_at: Date.now() + life,
    revoked: false,
    two_factor_verified: Boolean(user.totp_secret),
  });
  return tokensOf(shop, session);
}

/** Returns the response to a sign-in: a session, or a request for the second factor if the account has one. */
export function admit(shop: Shop, user: Row) {
  if (user.email_verified === false)
    throw new Refusal(403, 'EMAIL_NOT_VERIFIED', 'Email belum diverifikasi. Cek email dari kami, atau minta dikirim ulang.');
  if (!user.totp_secret) return ok(openSession(shop, user));
  const { challenge_token } = shop.store.add('challenges', {
    challenge_token: randomUUID(),
    user_id: user.id,
    tries: 0,
    expires_at: Date.now() + CHALLENGE_LIFE * 1000,
  });
  // This is returned and not thrown, so `/login` sends it as a normal response whose `status` is
  // false. The app needs `challenge_token` for the next step.
  return {
    status: false,
    code: 'TWO_FACTOR_REQUIRED',
    message: 'Masukkan kode verifikasi',
    data: { challenge_token, methods: ['totp', 'recovery_code'], expires_in: CHALLENGE_LIFE },
  };
}

/**
 * Reads the user again through the session, so a refresh also returns the current user and shop.
 * Both rows go through `shown` before they leave the server.
 */
function tokensOf(shop: Shop, session: Row) {
  const found = shop.store.find('users', session.user_id) as Row;
  const user = showRow(shop.store, 'users', found, new URLSearchParams('$relations=[branch]'));
  const shopRow = shop.store.find('shops', user.shop_id) as Row;
  return { token: session.token, refresh_token: session.refresh_token, user: shown(user), shop: shown(shopRow) };
}

export const session: Domain = (shop) => {
  const { api, store } = shop;
  store.link('users', { shop: one('shops', 'shop_id') });

  for (const { owner, ...row } of SHOPS) {
    const shopRow = store.add('shops', {
      ...row,
      timezone: 'Asia/Jakarta',
      is_use_stock: row.shop_type === 'DIGITAL' || row.shop_type === 'BOOKING' ? 0 : 1,
      is_multivendor: row.shop_type === 'RETAIL' ? 1 : 0,
      modules: {},
      shop_email: `owner@${row.shop_username}.test`,
    });
    const secured = row.shop_username === TWO_FACTOR_SHOP;
    // The recovery codes are copied because `spendCode` removes used ones from the array. Without
    // the copy, a used code would also vanish from the shared constant.
    store.add('users', {
      shop_id: shopRow.id,
      auth_type: 'user',
      fullname: owner,
      username: row.shop_username,
      email: shopRow.shop_email,
      password: PASSWORD,
      ...(secured && { totp_secret: TOTP_SECRET, recovery_codes: [...RECOVERY_CODES] }),
    });
    for (const { name, ...staff } of STAFF) {
      store.add('users', {
        ...staff,
        fullname: staff.staff_name,
        shop_id: shopRow.id,
        auth_type: 'staff',
        staff_username: `${name}.${row.shop_username}`,
        email: `${name}@${row.shop_username}.test`,
        password: PASSWORD,
        branch_id: null,
      });
    }
  }

  api.post('/login', async (c) => {
    const { email, password } = await bodyOf(c);
    const user = store.rows('users').find((row) => row.email === email && row.password === password);
    if (!user) throw new Refusal(401, 'INVALID_CREDENTIALS', 'Email atau kata sandi salah');
    return c.json(admit(shop, user));
  });

  api.post('/login/2fa', async (c) => {
    const { challenge_token, code } = await bodyOf(c);
    const challenge = store.rows('challenges').find((row) => row.challenge_token === challenge_token);
    if (!challenge) throw new Refusal(200, 'CHALLENGE_INVALID', 'Sesi verifikasi tidak berlaku', { challenge_dead: true });
    if (challenge.expires_at < Date.now())
      throw new Refusal(200, 'CHALLENGE_EXPIRED', 'Sesi verifikasi kedaluwarsa', { challenge_dead: true });
    // This comes before the code is checked, so even a correct code is refused after five wrong
    // ones. The fifth wrong code raises `tries` to 5 and reports 0 attempts left, and the sixth
    // request stops here.
    if (challenge.tries >= MOST_TRIES)
      throw new Refusal(429, 'TWO_FACTOR_LOCKED', 'Terlalu banyak percobaan', { retry_after: 60 });

    const user = store.find('users', challenge.user_id) as Row;
    if (!spendCode(user, code)) {
      challenge.tries += 1;
      throw new Refusal(200, 'INVALID_CODE', 'Kode salah', { attempts_left: MOST_TRIES - challenge.tries });
    }
    // Dropped only after a correct code, so that a wrong one can be tried again, but a completed
    // challenge cannot open a second session.
    store.drop('challenges', challenge.id);
    return c.json(ok(openSession(shop, user)));
  });

  api.post('/refresh', async (c) => {
    const { refresh_token } = await bodyOf(c);
    const found = store.rows('sessions').find((row) => row.refresh_token === refresh_token && !row.revoked);
    if (!found) throw new Refusal(401, undefined, 'Refresh token tidak berlaku');
    // Both tokens are replaced, so the refresh token just used no longer matches a row. `tokensOf`
    // then reads the new values from `found`.
    store.change(found, { token: randomUUID(), refresh_token: randomUUID(), expires_at: Date.now() + TOKEN_LIFE });
    return c.json(ok(tokensOf(shop, found)));
  });
  api.post('/logout', (c) => {
    // The row stays in the store, and the search in `/refresh` skips it because of `revoked`.
    store.change(shop.caller(c).session, { revoked: true });
    return c.json(ok(null));
  });
};
