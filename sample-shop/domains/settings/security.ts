/*
 * Manages two-step verification and the sessions of owners, and blocks owners who have not set it
 * up in time. Enrolling stores a pending secret, and activating turns it into the real one once a
 * code has proved that the authenticator works. The middleware, the status route and the settings
 * route share the deadline kept in the shop row. The routes that ask for a code go through
 * `demandCode`, which keeps one count of wrong codes for each user.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { DAY } from '@/lib/time/dates';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';
import { isCodeOf, randomBase32 } from '../../totp';
import { spendCode } from '../accounts/session';
import { countWrong, refuseLocked, secondsLocked, triesOf } from '../accounts/tries';

const TRIES = { most: 5, seconds: 900 };
const GRACE_DAYS = 7;

/** The requests that are still allowed for an owner who must set up two-step verification first. */
const WAY_OUT = /^\/api\/(security|sessions|platform)\b/;

/**
 * The name holds only the user id, so wrong codes from activation, new recovery codes and
 * switching off add up in one count.
 */
const triesOfUser = (shop: Shop, user: Row) => triesOf(shop, `second factor of ${user.id}`);

/** Refuses a wrong code. After too many wrong codes, refuses all codes for a while. */
export function demandCode(shop: Shop, user: Row, isRight: () => boolean) {
  // `isRight` is a function so that the lock is checked first. While codes are refused it does not
  // run, so no code is spent.
  const tries = triesOfUser(shop, user);
  refuseLocked(tries, 429, 'TWO_FACTOR_LOCKED');
  if (!isRight()) throw new Refusal(422, 'INVALID_CODE', 'Kode salah', { attempts_left: countWrong(tries, TRIES) });
  // A right code clears the count, so only wrong codes in a row lead to the lock.
  tries.wrong_tries = 0;
}

const newRecoveryCodes = () => Array.from({ length: 10 }, () => `${randomBase32(5)}-${randomBase32(5)}`);

/**
 * The deadline is counted from the moment the requirement was set: with 7 days, one set on 1 March
 * ends on 8 March at the same time. A stored grace period of 0 is kept and means no delay. Returns
 * null if the shop requires nothing.
 */
const enforceAfter = (shopRow: Row) =>
  shopRow.require_two_factor ? new Date(shopRow.required_since + (shopRow.grace_days ?? GRACE_DAYS) * DAY).toISOString() : null;

/**
 * Staff and owners with an active secret are 'off'. For other owners the state is 'grace' until
 * the deadline and 'blocked' from that moment on.
 */
function enforcement(shopRow: Row, user: Row) {
  const after = enforceAfter(shopRow);
  if (!after || user.totp_secret || user.auth_type === 'staff') return 'off';
  return Date.parse(after) <= Date.now() ? 'blocked' : 'grace';
}

/** Two-step verification and the devices of an owner. */
export const security: Domain = (shop) => {
  const { api, store } = shop;

  function owner(c: Context) {
    const caller = shop.caller(c);
    if (caller.user.auth_type === 'staff') throw new Refusal(403, 'ROLE_FORBIDDEN', 'Khusus akun pemilik');
    return caller;
  }
  function secured(c: Context) {
    const { user } = owner(c);
    if (!user.totp_secret) throw new Refusal(409, 'TWO_FACTOR_NOT_ENABLED', 'Verifikasi dua langkah belum aktif');
    return user;
  }
  // Enrolling and activating start here, so an active secret cannot be replaced without first
  // switching the verification off.
  function unsecured(c: Context) {
    const caller = owner(c);
    if (caller.user.totp_secret) throw new Refusal(409, 'TWO_FACTOR_ALREADY_ENABLED', 'Verifikasi dua langkah sudah aktif');
    return caller;
  }
  // Looks at `revoked` but not at `expires_at`, so the sample sessions below are listed although
  // theirs is 0.
  const sessionsOf = (userId: number) => store.rows('sessions').filter((row) => row.user_id === userId && !row.revoked);
  // Compares the rows themselves, so `kept` must be the row from the store and not a copy. Returns
  // how many sessions were ended.
  const revokeOthers = (kept: Row) =>
    sessionsOf(kept.user_id)
      .filter((row) => row !== kept)
      .map((row) => store.change(row, { revoked: true })).length;

  const [first] = store.rows('users');
  for (const [device, ip_prefix, days] of [
    ['Chrome di Windows', '103.10.66', 1],
    [null, '36.72.210', 12],
  ] as const)
    store.add('sessions', {
      user_id: first.id,
      token: randomUUID(),
      refresh_token: randomUUID(),
      expires_at: 0,
      revoked: false,
      device,
      ip_prefix,
      updated_at: new Date(Date.now() - days * DAY).toISOString(),
    });

  // This check applies only to the domains that are registered after `security`.
  api.use(async (c, next) => {
    // The paths in WAY_OUT stay open even after the deadline, because a blocked owner needs them
    // to enroll.
    if (store.rows('shops').some((row) => row.require_two_factor) && !WAY_OUT.test(c.req.path)) {
      // Finds the session without `shop.caller`, so a request with no valid session is not refused
      // here but goes on to its route.
      const session = store.rows('sessions').find((row) => `Bearer ${row.token}` === c.req.header('Authorization'));
      const user = session && !session.revoked && store.find('users', session.user_id);
      if (user && enforcement(store.find('shops', user.shop_id) as Row, user) === 'blocked')
        throw new Refusal(403, 'TWO_FACTOR_SETUP_REQUIRED', 'Aktifkan verifikasi dua langkah dulu');
    }
    await next();
  });

  api.get('/security', (c) => {
    const { user, session, shop: shopRow } = owner(c);
    const enabled = Boolean(user.totp_secret);
    // The times are ISO strings in UTC, so comparing them as text puts them in order of time. The
    // filter in `sessionsOf` made a new array, so sorting does not reorder the store.
    const newestFirst = sessionsOf(user.id).sort((a, b) => b.updated_at.localeCompare(a.updated_at));
    return c.json(
      ok({
        two_factor: {
          enabled,
          enabled_at: enabled ? (user.two_factor_enabled_at ?? user.created_at) : null,
          recovery_codes_remaining: user.recovery_codes?.length ?? 0,
          locked: secondsLocked(triesOfUser(shop, user)) > 0,
        },
        sessions: newestFirst.map(({ id, device = 'Aplikasi Korvanta', ip_prefix = '127.0.0', ...row }) => ({
          id,
          device,
          ip_prefix,
          last_seen_at: row.updated_at,
          current: id === session.id,
          two_factor_verified: Boolean(row.two_factor_verified),
        })),
        legacy_session: false,
        enforcement: enforcement(shopRow, user),
        shop: {
          require_two_factor: Boolean(shopRow.require_two_factor),
          grace_days: shopRow.grace_days ?? GRACE_DAYS,
          enforce_after: enforceAfter(shopRow),
        },
      }),
    );
  });

  api.post('/security/2fa/enroll', (c) => {
    const { user } = unsecured(c);
    const secret = randomBase32(32);
    // Nothing is enforced yet. Enrolling again overwrites the pending secret, so codes from the
    // previous one no longer activate it.
    store.change(user, { pending_secret: secret });
    const otpauth_uri = `otpauth://totp/Korvanta:${encodeURIComponent(user.email)}?secret=${secret}&issuer=Korvanta`;
    // Splits the secret into groups of four for typing by hand: ABCDEFGH becomes "ABCD EFGH".
    return c.json(ok({ otpauth_uri, secret, manual_key: secret.match(/.{4}/g)?.join(' ') }));
  });

  api.post('/security/2fa/activate', async (c) => {
    const { user, session } = unsecured(c);
    const { code, revoke_other_sessions } = await bodyOf(c);
    if (!user.pending_secret) throw new Refusal(409, 'NO_ENROLLMENT', 'Penyiapan belum dimulai');
    // The code is checked against the pending secret, because `totp_secret` is still empty at this
    // point.
    demandCode(shop, user, () => isCodeOf(user.pending_secret, code));
    const recovery_codes = newRecoveryCodes();
    const since = new Date().toISOString();
    store.change(user, { totp_secret: user.pending_secret, pending_secret: null, recovery_codes, two_factor_enabled_at: since });
    store.change(session, { two_factor_verified: true });
    if (revoke_other_sessions) revokeOthers(session);
    // The recovery codes are given out here and when they are renewed. The status route shows only
    // how many remain.
    return c.json(ok({ recovery_codes }));
  });

  api.post('/security/2fa/recovery-codes', async (c) => {
    const user = secured(c);
    const { code } = await bodyOf(c);
    demandCode(shop, user, () => spendCode(user, code));
    // Replaces the whole list, so unused codes from the old one are not kept.
    const { recovery_codes } = store.change(user, { recovery_codes: newRecoveryCodes() });
    return c.json(ok({ recovery_codes }));
  });

  api.post('/security/2fa/disable', async (c) => {
    const user = secured(c);
    const { password, code } = await bodyOf(c);
    // The password comes first, so a wrong one neither spends a code nor counts as a wrong code.
    if (password !== user.password) throw new Refusal(422, 'WRONG_PASSWORD', 'Kata sandi salah');
    demandCode(shop, user, () => spendCode(user, code));
    // If the shop requires two-step verification, the owner falls under the deadline again, and is
    // blocked at once if it has passed.
    store.change(user, { totp_secret: null, recovery_codes: [] });
    return c.json(ok(null));
  });

  api.put('/security/settings', async (c) => {
    const { shop: shopRow } = owner(c);
    const { require_two_factor, grace_days } = await bodyOf(c);
    // Sending `require_two_factor` starts the grace period anew. Sending only `grace_days` moves
    // the deadline but keeps its starting point.
    if (require_two_factor !== undefined) store.change(shopRow, { require_two_factor, required_since: Date.now() });
    if (grace_days !== undefined) store.change(shopRow, { grace_days });
    return c.json(ok(null));
  });

  api.delete('/sessions/:id', (c) => {
    const { user, session } = owner(c);
    // Searches only the caller's open sessions, so an id of another user, a revoked session or
    // text that is no number gives a 404.
    const ended = sessionsOf(user.id).find(({ id }) => id === Number(c.req.param('id')));
    if (!ended) throw new Refusal(404, 'NOT_FOUND', 'Sesi tidak ditemukan');
    store.change(ended, { revoked: true });
    return c.json(ok({ current: ended === session }));
  });

  api.delete('/sessions', (c) => {
    const { session } = owner(c);
    const revoked = revokeOthers(session);
    // The current session stays open but gets new tokens. The client must switch to the returned
    // ones, because sessions are found by their token.
    const { token, refresh_token } = store.change(session, { token: randomUUID(), refresh_token: randomUUID() });
    return c.json(ok({ revoked, token, refresh_token }));
  });
};
