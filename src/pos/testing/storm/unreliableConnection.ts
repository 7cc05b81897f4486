/**
 * The connection between the till and the shop. Depending on the seed, it delays, loses or doubles requests, or changes
 * responses.
 */

import type { CartChoice } from '@/pos/cart/types';
import type { Shop } from '../../../../sample-shop/shop';
import { type Chance, sleep } from './world';

const MISHAPS = [
  'request lost',
  'response lost',
  'response far too late',
  '500 before the work',
  '500 after the work',
  'empty 200',
] as const;

const never = () => new Promise<never>(() => {});
const responseOf = (status: number, text: string) =>
  ({ status, ok: status < 300, headers: { get: () => 'application/json' }, text: async () => text }) as unknown as Response;

/** Returns the short text of a response for the timeline: its rows, or its refusal. */
function gist(text: string): string {
  const { status, message, data } = JSON.parse(text);
  if (!status) return message;
  const rows: { id: number; qty?: number }[] = [data ?? []].flat();
  return `[${rows.map(({ id, qty }) => (qty ? `row ${id} × ${qty}` : id)).join(', ')}]`;
}

type Surroundings = {
  shop: Shop;
  chance: Chance;
  tell: (event: () => string) => void;
  /** The probability that a write arrives twice. */
  twice: number;
};

export function createUnreliableConnection({ shop, chance, tell, twice }: Surroundings) {
  const mishaps = chance.oneOf([0.04, 0.16, 0.16, 0.35]);
  const weather = { mishaps, slow: chance.oneOf([0.05, 0.2, 0.5]), twice, deadUntil: 0 };
  /** The bodies of all writes that the shop has accepted. */
  const taken: string[] = [];
  /** The bodies of the add requests that a proxy has sent twice. */
  const doubled = new Set<CartChoice & { cart_session: string; qty: number }>();
  let sent = 0;
  let onOrder = () => {};

  const travel = () => sleep(chance.happens(weather.slow) ? chance.between(300, 4000) : chance.between(10, 150));
  /** A broken connection reports an error, or never responds. */
  const broken = () => (chance.happens(0.35) ? never() : Promise.reject(new TypeError('Network request failed')));

  async function carry(address: string, init: RequestInit = {}): Promise<Response> {
    const name = `#${++sent}`;
    const path = address.slice(address.indexOf('/api/'));
    if (path.endsWith('/pos/order')) onOrder();
    const isDead = performance.now() < weather.deadUntil;
    const mishap = isDead ? 'request lost' : chance.happens(weather.mishaps) && chance.oneOf(MISHAPS);
    tell(() => `  ${name} ${init.method ?? 'GET'} ${path} ${init.body ?? ''}${mishap ? `  (${mishap})` : ''}`);

    await travel();
    if (mishap === 'request lost') return broken();
    if (mishap === '500 before the work') return responseOf(500, '');
    const deliver = async () => {
      const response = await shop.api.request(path, { ...init, signal: null });
      const text = await response.text();
      if (response.ok && init.body) taken.push(String(init.body));
      tell(() => `  ${name} at the shop: ${gist(text)}`);
      return { status: response.status, text };
    };
    let response = await deliver();
    // A proxy that has lost the response sends the write again, and returns the second response.
    if (init.body && weather.twice && !mishap && chance.happens(weather.twice)) {
      const before = taken.length;
      response = await deliver();
      if (path.endsWith('/pos/cart') && taken.length > before)
        doubled.add({ qty: 1, product_varian_id: null, ...JSON.parse(String(init.body)) });
    }

    await (mishap === 'response far too late' ? sleep(chance.between(10_000, 40_000)) : travel());
    if (mishap === 'response lost') return broken();
    tell(() => `  ${name} back at the till`);
    if (mishap === '500 after the work') return responseOf(500, '');
    return mishap === 'empty 200' ? responseOf(200, '') : responseOf(response.status, response.text);
  }

  return {
    fetch: carry as typeof fetch,
    taken,
    doubled,
    beforeOrder(deed: () => void) {
      onOrder = deed;
    },
    cutFor(span: number) {
      weather.deadUntil = performance.now() + span;
    },
    restore: () => void Object.assign(weather, { mishaps: 0, slow: 0, twice: 0, deadUntil: 0 }),
  };
}
export type UnreliableConnection = ReturnType<typeof createUnreliableConnection>;
