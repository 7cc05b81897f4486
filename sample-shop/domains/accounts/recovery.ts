/*
 * Registers the routes that confirm an e-mail address, set a new password and sign the support
 * team in. The e-mail address ties the steps together: a code route reads it from the request, and
 * a link route gets it back from `redeemLink`. `userOf` then turns it into the user row that the
 * route changes. Mailing and redeeming must name the same purpose, `verify` or `reset`. Setup also
 * stores one token for the first user, which the exchange route swaps for a session.
 */
import { randomUUID } from 'node:crypto';
import { mailCode, redeemCode, redeemLink } from '../../codes';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { openSession } from './session';

/** Verifies e-mail addresses, resets forgotten passwords, and lets the support team sign in with a link. */
export const recovery: Domain = (shop) => {
  const { api, store } = shop;

  function userOf(email: unknown): Row {
    const user = store.rows('users').find((row) => row.email === email);
    if (!user) throw new Refusal(404, 'EMAIL_UNKNOWN', 'Email ini belum terdaftar');
    return user;
  }

  api.post('/resend-email-verification', async (c) => {
    const user = userOf((await bodyOf(c)).email);
    // Only an explicit `false` counts as unverified, so a row without this field is refused here
    // too.
    if (user.email_verified !== false) throw new Refusal(409, 'ALREADY_VERIFIED', 'Email ini sudah diverifikasi. Silakan masuk.');
    mailCode(shop, c, 'verify', user.email);
    return c.json(ok(null));
  });

  api.post('/verify-account-code', async (c) => {
    const { email, code } = await bodyOf(c);
    const user = userOf(email);
    // Do not check the code if the address is already verified, for example by the link in the same e-mail.
    if (user.email_verified === false) redeemCode(shop, 'verify', email, code);
    store.change(user, { email_verified: true });
    return c.json(ok(null));
  });

  api.post('/verify-account', async (c) => {
    const email = redeemLink(shop, 'verify', (await bodyOf(c)).registration_token);
    store.change(userOf(email), { email_verified: true });
    return c.json(ok(null, { message: 'Email Anda sudah diverifikasi.' }));
  });

  api.post('/forgot-password', async (c) => {
    const user = userOf((await bodyOf(c)).email);
    mailCode(shop, c, 'reset', user.email);
    return c.json(ok(null));
  });

  api.post('/reset-password-code', async (c) => {
    const { email, code, password } = await bodyOf(c);
    redeemCode(shop, 'reset', email, code);
    store.change(userOf(email), { password });
    return c.json(ok(null));
  });

  api.post('/reset-password', async (c) => {
    const { reset_password_token, password } = await bodyOf(c);
    store.change(userOf(redeemLink(shop, 'reset', reset_password_token)), { password });
    return c.json(ok(null));
  });

  // Users must exist before this domain is set up. With no rows, `owner` is undefined and reading
  // its id throws.
  const [owner] = store.rows('users');
  const { token } = store.add('impersonations', { token: randomUUID(), user_id: owner.id });
  shop.mail('support@korvanta.test', `Masuk sebagai ${owner.email}`, 'Tautan sekali pakai:', `/impersonate?token=${token}`);

  api.post('/impersonate/exchange', async (c) => {
    const { token } = await bodyOf(c);
    const found = store.rows('impersonations').find((row) => row.token === token);
    if (!found) throw new Refusal(401, 'IMPERSONATION_INVALID', 'Tautan masuk ini tidak berlaku lagi');
    // Dropping the row before the session opens makes the token work once. A second exchange finds
    // no row and gets the 401.
    store.drop('impersonations', found.id);
    return c.json(ok(openSession(shop, store.find('users', found.user_id) as Row)));
  });
};
