import { PASSWORD } from './data/shops';
import type { Shop } from './shop';

/** Signs a user in for a test, and returns a function that sends requests as this user. */
export async function visit(shop: Shop, email: string) {
  let token = '';
  const ask = async (path: string, method = 'GET', body?: unknown) => {
    const init = { method, headers: { Authorization: `Bearer ${token}` }, body: body && JSON.stringify(body) };
    return (await shop.api.request(`/api/${path}`, init as RequestInit)).json();
  };
  token = (await ask('login', 'POST', { email, password: PASSWORD })).data.token;
  return ask;
}
