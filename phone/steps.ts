import type { Shop } from '../sample-shop/shop';
import { storedSession } from '../sample-shop/storedSession';
import type { Phone } from './phone';

export async function signIn(phone: Phone, { email = 'owner@melati.test', password = 'korvanta-demo' } = {}) {
  await phone.type('Email', email);
  await phone.type('Kata sandi', password);
  await phone.press('Masuk');
}

/** Stores a session on the phone, as a sign-in does. */
export const storeSession = (phone: Phone, shop: Shop, email = 'owner@melati.test') =>
  Object.assign(phone.secrets, storedSession(shop, email));

export async function signInTill(phone: Phone) {
  await phone.type('Shop username', 'melati');
  await phone.type('Staff username', 'kasir.melati');
  await phone.type('Password', 'korvanta-demo');
  await phone.press('Sign in');
}
