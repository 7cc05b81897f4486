/** A simulated connection between the till and the shop, with random faults. */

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
function summarize(text: string): string {
  const { status, message, data } = JSON.parse(text);
  if (!status) return message;
  const rows: { id: number; qty?: number }[] = [data ?? []].flat();
  return `[${rows.map(({ id, qty }) => (qty ? `row ${id} × ${qty}` : id)).join(', ')}]`;
}

type Options = {
  shop: Shop;
  chance: Chance;
  log: (event: () => string) => void;
  /** The probability that a write arrives twice. */
  doublingOdds: number;
};

export function createUnreliableConnection({ shop, chance, log, doublingOdds }: Options) {
  const mishaps = chance.oneOf([0.04, 0.16, 0.16, 0.35]);
  const conditions = { mishaps, slow: chance.oneOf([0.05, 0.2, 0.5]), doublingOdds, offlineUntil: 0 };
  /** The bodies of all writes that the shop has accepted. */
  const acceptedBodies: string[] = [];
  /** The items that the shop has added to a cart twice, because a proxy has repeated the request. */
  const doubledAdds = new Set<CartChoice & { cart_session: string; qty: number }>();
  let requestCount = 0;
  let onOrder = () => {};

  const waitForNetwork = () => sleep(chance.happens(conditions.slow) ? chance.between(300, 4000) : chance.between(10, 150));
  /** A broken connection reports an error, or never responds. */
  const failConnection = () => (chance.happens(0.35) ? never() : Promise.reject(new TypeError('Network request failed')));

  async function send(address: string, init: RequestInit = {}): Promise<Response> {
    const name = `#${++requestCount}`;
    const path = address.slice(address.indexOf('/api/'));
    if (path.endsWith('/pos/order')) onOrder();
    const isOffline = performance.now() < conditions.offlineUntil;
    const mishap = isOffline ? 'request lost' : chance.happens(conditions.mishaps) && chance.oneOf(MISHAPS);
    log(() => `  ${name} ${init.method ?? 'GET'} ${path} ${init.body ?? ''}${mishap ? `  (${mishap})` : ''}`);

    await waitForNetwork();
    if (mishap === 'request lost') return failConnection();
    if (mishap === '500 before the work') return responseOf(500, '');
    const deliver = async () => {
      const response = await shop.api.request(path, { ...init, signal: null });
      const text = await response.text();
      if (response.ok && init.body) acceptedBodies.push(String(init.body));
      log(() => `  ${name} at the shop: ${summarize(text)}`);
      return { status: response.status, text };
    };
    let response = await deliver();
    // A proxy that has lost the response sends the write again, and returns the second response.
    if (init.body && conditions.doublingOdds && !mishap && chance.happens(conditions.doublingOdds)) {
      const acceptedBefore = acceptedBodies.length;
      response = await deliver();
      if (path.endsWith('/pos/cart') && acceptedBodies.length > acceptedBefore)
        doubledAdds.add({ qty: 1, product_varian_id: null, ...JSON.parse(String(init.body)) });
    }

    await (mishap === 'response far too late' ? sleep(chance.between(10_000, 40_000)) : waitForNetwork());
    if (mishap === 'response lost') return failConnection();
    log(() => `  ${name} back at the till`);
    if (mishap === '500 after the work') return responseOf(500, '');
    return mishap === 'empty 200' ? responseOf(200, '') : responseOf(response.status, response.text);
  }

  return {
    fetch: send as typeof fetch,
    acceptedBodies,
    doubledAdds,
    beforeOrder(listener: () => void) {
      onOrder = listener;
    },
    disconnectFor(durationMs: number) {
      conditions.offlineUntil = performance.now() + durationMs;
    },
    restore: () => void Object.assign(conditions, { mishaps: 0, slow: 0, doublingOdds: 0, offlineUntil: 0 }),
  };
}
export type UnreliableConnection = ReturnType<typeof createUnreliableConnection>;
