/*
 * Lets users list, create and revoke their own access tokens. A row holds the name, the first
 * characters, the abilities and the times of a token, while the full text appears only in the
 * answer to its creation. Revoking sets a time instead of deleting the row, and `tokensOf` then
 * hides the token from the list and from a second revocation.
 */
import { randomBytes } from 'node:crypto';
import { DAY } from '@/lib/time/dates';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import { spendCode } from '../accounts/session';
import { demandCode } from './security';

const TABLE = 'personal-access-tokens';
/**
 * Negative values lie in the past: -0.1 days is 2.4 hours ago.
 */
const inDays = (days: number) => new Date(Date.now() + days * DAY).toISOString();

/** Access tokens for external tools. A token is shown only once and never stored. */
export const accessTokens: Domain = (shop) => {
  const { api, store } = shop;
  const [first] = store.rows('users');
  for (const [token_name, token_prefix, expires_at, last_used_at] of [
    ['Skrip impor lama', 'kvt_07d9e4', inDays(-20), inDays(-45)],
    ['Laporan mingguan', 'kvt_b81f30', inDays(300), null],
    ['Asisten di laptop', 'kvt_3fa2c1', inDays(64), inDays(-0.1)],
  ])
    store.add(TABLE, { user_id: first.id, token_name, token_prefix, abilities: ['mcp:access'], expires_at, last_used_at });

  const tokensOf = (userId: number) => store.rows(TABLE).filter((row) => row.user_id === userId && !row.revoked_at);

  // `filter` in `tokensOf` has already made a new array, so reversing it does not disturb the
  // order in the store.
  api.get(`/${TABLE}`, (c) => c.json(ok(tokensOf(shop.caller(c).user.id).reverse())));

  api.post(`/${TABLE}`, async (c) => {
    const { user } = shop.caller(c);
    const { name, expires_at, two_factor_code } = await bodyOf(c);
    // The token stays valid until the last second of the chosen day in UTC.
    const end = new Date(`${expires_at}T23:59:59Z`);
    // An unreadable date gives null here. A day that does not exist, such as 30 February, would be
    // refused even if the parser moved it into March, because the result no longer starts with the
    // text that was sent.
    if (!name || !end.toJSON()?.startsWith(String(expires_at))) throw invalid('Nama atau tanggal tidak valid');
    if (user.totp_secret) {
      if (!two_factor_code) throw new Refusal(403, 'TWO_FACTOR_CODE_REQUIRED', 'Masukkan kode verifikasi');
      // The code is demanded before the token is created, so a refusal leaves no row behind.
      demandCode(shop, user, () => spendCode(user, two_factor_code));
    }
    const token = `kvt_${randomBytes(24).toString('hex')}`;
    const { id } = store.add(TABLE, {
      user_id: user.id,
      token_name: name,
      token_prefix: token.slice(0, 10),
      abilities: ['mcp:access'],
      expires_at: end.toISOString(),
      last_used_at: null,
    });
    return c.json(ok({ id, token }), 201);
  });

  api.post(`/${TABLE}/:id/revoke`, (c) => {
    // The search covers only the caller's own tokens, so the id of another user's token gives the
    // same 404 as an unknown one.
    const token = tokensOf(shop.caller(c).user.id).find(({ id }) => id === Number(c.req.param('id')));
    if (!token) throw new Refusal(404, 'NOT_FOUND', 'Token tidak ditemukan');
    store.change(token, { revoked_at: new Date().toISOString() });
    return c.json(ok(null));
  });
};
