import { PASSWORD } from './data/shops';
import type { Shop } from './shop';

/** What a browser holds in its storage once this account has signed in to the dashboard. */
export async function storedSession(shop: Shop, email: string): Promise<Record<string, string>> {
  const body = JSON.stringify({ email, password: PASSWORD });
  const { data } = await (await shop.api.request('/api/login', { method: 'POST', body })).json();
  const session = { token: data.token, refreshToken: data.refresh_token, user: data.user, shop: data.shop };
  return { 'korvanta.dashboard.session': JSON.stringify(session) };
}
