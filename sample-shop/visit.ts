import { PASSWORD } from './data/shops';
import type { Shop } from './shop';

/** Signs somebody in, for tests of what the back end answers to them. */
export async function visit(shop: Shop, email: string) {
  let token = '';
  const ask = async (path: string, method = 'GET', body?: unknown) => {
    const init = { method, headers: { Authorization: `Bearer ${token}` }, body: body && JSON.stringify(body) };
    return (await shop.api.request(`/api/${path}`, init as RequestInit)).json();
  };
  token = (await ask('login', 'POST', { email, password: PASSWORD })).data.token;
  return ask;
}
