import { randomInt, randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { Refusal, type Shop } from './shop';

const LIFE = 15 * 60_000;
const MOST_TRIES = 5;

const MAILS = {
  verify: { subject: 'Verifikasi email toko Anda', page: 'email-verification' },
  reset: { subject: 'Buat kata sandi baru', page: 'reset-password' },
};
type Purpose = keyof typeof MAILS;

const codesFor = (shop: Shop, purpose: Purpose, email: unknown) =>
  shop.store.rows('codes').filter((row) => row.purpose === purpose && row.email === email);

/** Sends an e-mail with a code and a link, either of which can be used. Earlier codes and links become invalid. */
export function mailCode(shop: Shop, c: Context, purpose: Purpose, email: string) {
  for (const old of codesFor(shop, purpose, email)) shop.store.drop('codes', old.id);
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const link_token = randomUUID();
  shop.store.add('codes', { purpose, email, code, link_token, tries: 0, expires_at: Date.now() + LIFE });
  const { subject, page } = MAILS[purpose];
  // The link opens the app at the address from which the request came.
  const app = c.req.header('Origin') ?? new URL(c.req.url).origin;
  shop.mail(email, subject, `Kode Anda ${code}, berlaku 15 menit. Bisa juga lewat tautan ini:`, `${app}/${page}/${link_token}`);
}

/** Checks a typed code and makes it invalid for further use. Throws if the code is wrong, expired or was tried too often. */
export function redeemCode(shop: Shop, purpose: Purpose, email: unknown, code: unknown) {
  const [sent] = codesFor(shop, purpose, email);
  if (!sent) throw new Refusal(422, 'CODE_INVALID', 'Kode salah');
  if (sent.expires_at < Date.now()) throw new Refusal(422, 'CODE_EXPIRED', 'Kode sudah kedaluwarsa');
  if (sent.tries >= MOST_TRIES) throw new Refusal(429, 'TOO_MANY_ATTEMPTS', 'Terlalu banyak percobaan');
  if (sent.code !== code) {
    sent.tries += 1;
    throw new Refusal(422, 'CODE_INVALID', 'Kode salah');
  }
  shop.store.drop('codes', sent.id);
}

/** Checks the token of a link and makes it invalid for further use. Returns the e-mail address that the link was sent to. */
export function redeemLink(shop: Shop, purpose: Purpose, token: unknown): string {
  const sent = shop.store.rows('codes').find((row) => row.purpose === purpose && row.link_token === token);
  if (!sent || sent.expires_at < Date.now()) throw new Refusal(422, 'LINK_INVALID', 'Tautan tidak valid atau kedaluwarsa');
  shop.store.drop('codes', sent.id);
  return sent.email;
}
