/*
 * Handles sign-up with a password and sign-up or sign-in with a Google account. Both kinds of
 * sign-up end in `openShop`, which checks the names and then stores the shop, its main branch and
 * its owner. A Google account without a user first gets a short-lived ticket, and the second
 * request exchanges that ticket for a shop and a session.
 */
import { randomUUID } from 'node:crypto';
import { mailCode } from '../../codes';
import { BUSINESS_PRESETS } from '../../data/presets';
import { EMPTY_PROFILE } from '../../data/profiles';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';
import { admit, openSession } from './session';

const TICKET_LIFE = 15 * 60_000;

type GoogleAccount = { email: string; name: string };

/** Returns a token that replaces a real Google sign-in in the sample shop. The token contains the account itself. */
export const googleToken = (account: GoogleAccount) => `sample:${JSON.stringify(account)}`;

function googleAccount(token: unknown): GoogleAccount {
  // A missing token becomes the text 'undefined', which fails the prefix check and is refused with
  // 401.
  const text = String(token);
  if (!text.startsWith('sample:')) throw new Refusal(401, 'INVALID_GOOGLE_TOKEN', 'Token Google tidak valid');
  return JSON.parse(text.slice('sample:'.length));
}

/**
 * Without a key the result is undefined, which callers treat as "no preset". Only a key that is
 * given but unknown is refused.
 */
function presetOf(key: unknown) {
  const preset = BUSINESS_PRESETS.find((one) => one.key === key);
  if (key && !preset) throw new Refusal(422, 'PRESET_UNKNOWN', 'Pilihan usaha tidak dikenal');
  return preset;
}

/** Creates a shop with its main branch and its owner. Returns the owner, and how the business preset was applied. */
function openShop(shop: Shop, body: Record<string, unknown>, owner: Record<string, unknown>) {
  const { store } = shop;
  const { shop_name, shop_username, shop_type = 'RETAIL' } = body;
  // Runs before any row is dropped or added, so an unknown preset changes nothing in the store.
  const preset = presetOf(body.preset_key);
  // An account that was never verified must not block its name or e-mail address.
  const abandoned = store
    .rows('users')
    .filter((row) => row.email_verified === false && (row.username === shop_username || row.email === owner.email));
  // Must come before the two checks below, which would otherwise find the abandoned rows and
  // refuse the sign-up.
  for (const user of abandoned) {
    store.drop('users', user.id);
    store.drop('shops', user.shop_id);
  }
  if (store.rows('shops').some((row) => row.shop_username === shop_username))
    throw new Refusal(409, 'USERNAME_TAKEN', 'Username toko ini sudah dipakai', { field: 'shop_username' });
  if (store.rows('users').some((row) => row.email === owner.email))
    throw new Refusal(409, 'EMAIL_TAKEN', 'Email ini sudah punya akun', { field: 'shop_email' });

  // The type of the preset wins over the one in the request. With the preset 'gym' and the type
  // 'RETAIL', the shop becomes 'BOOKING', `is_use_stock` is 0, and three modules are enabled.
  const shopRow = store.add('shops', {
    ...EMPTY_PROFILE,
    shop_name,
    shop_username,
    shop_email: owner.email,
    shop_type: preset?.shop_type ?? shop_type,
    timezone: 'Asia/Jakarta',
    is_use_stock: ['DIGITAL', 'BOOKING'].includes(String(preset?.shop_type ?? shop_type)) ? 0 : 1,
    is_multivendor: 0,
    modules: Object.fromEntries((preset?.modules ?? []).map((key) => [key, { enabled: true, settings: {} }])),
  });
  store.add('shop-branches', { shop_id: shopRow.id, branch_name: 'Pusat', branch_code: 'PST', is_main: 1, is_active: 1 });
  const user = store.add('users', {
    shop_id: shopRow.id,
    auth_type: 'user',
    fullname: shop_name,
    username: shop_username,
    ...owner,
  });
  return { user, preset: preset && { key: preset.key, version: preset.version, modules_skipped: [] } };
}

/** Sign-up, and sign-in with a Google account. */
export const accounts: Domain = (shop) => {
  const { api, store } = shop;

  api.get('/public/business-presets', (c) => c.json(ok(BUSINESS_PRESETS)));

  api.post('/register', async (c) => {
    const body = await bodyOf(c);
    const email = String(body.shop_email);
    const { preset } = openShop(shop, body, { email, password: body.password, email_verified: false });
    // The code is mailed only after `openShop` succeeds, so a refused sign-up sends nothing. No
    // session is opened here.
    mailCode(shop, c, 'verify', email);
    return c.json(ok(null, { preset }), 201);
  });

  api.post('/login/google', async (c) => {
    const { email, name } = googleAccount((await bodyOf(c)).id_token);
    const user = store.rows('users').find((row) => row.email === email);
    if (user) return c.json(admit(shop, user));
    // No user or shop exists yet. The ticket keeps the e-mail address for 15 minutes, while the
    // owner fills in the shop's details.
    const { signup_token } = store.add('signups', { signup_token: randomUUID(), email, expires_at: Date.now() + TICKET_LIFE });
    // Keeps only lowercase letters and digits of the part before the @, so 'warung.kita-7' becomes
    // 'warungkita7'. It is only a suggestion: `openShop` checks later whether the name is taken.
    const suggested_username = email.split('@')[0].replace(/[^a-z0-9]/g, '');
    return c.json({
      status: false,
      code: 'GOOGLE_SIGNUP_REQUIRED',
      message: 'Lengkapi data toko',
      data: { signup_token, email, name, suggested_username },
    });
  });

  api.post('/register/google', async (c) => {
    const body = await bodyOf(c);
    const ticket: Row | undefined = store.rows('signups').find((row) => row.signup_token === body.signup_token);
    if (!ticket || ticket.expires_at < Date.now())
      throw new Refusal(401, 'SIGNUP_TOKEN_INVALID', 'Pendaftaran dengan Google kedaluwarsa');
    // The address comes from the ticket, not from the request, so the client cannot swap it
    // between the two steps.
    const { user, preset } = openShop(shop, body, { email: ticket.email, password: randomUUID() });
    // Dropped only after `openShop` succeeds. If the username is taken, the ticket remains and the
    // owner can try another name until it expires.
    store.drop('signups', ticket.id);
    return c.json(ok({ ...openSession(shop, user), preset }), 201);
  });
};
