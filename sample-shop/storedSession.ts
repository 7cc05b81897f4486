import { openSession } from './domains/accounts/session';
import type { Shop } from './shop';

/** Signs in with this account, and returns the session in the form in which the dashboard reads it from the device. */
export function storedSession(shop: Shop, email: string): Record<string, string> {
  const [user] = shop.store.where('users', 'email', email);
  if (!user) throw new Error(`The sample shop has no account ${email}`);
  const data = openSession(shop, user);
  const session = { token: data.token, refreshToken: data.refresh_token, user: data.user, shop: data.shop };
  return { 'korvanta.dashboard.session': JSON.stringify(session) };
}
