import { type PosSession, useUserStore } from '@/pos/data/session';
import { followTokens, setUnauthorizedHandler } from '@/pos/data/unauthorized';
import { setPosActive, setPosHost } from '@/pos/host/bridge';
import { clearCatalogMemory } from '@/pos/shelf/clearCatalogMemory';
import { hostWith, resetTill, sessionOf } from '@/pos/testing/till';
import { device } from '@/testing/device';
import { testShop } from '@/testing/shop';
import { ensureCatalog, hydrateCatalog, refreshCatalog } from './catalogCache';
import { buildCatalogEntry, catalogScope, shouldRevalidate } from './catalogEntry';
import { searchProductsOnServer } from './catalogRequests';
import { usePosCatalogStore } from './catalogStore';

const KEY = 'pos-catalog:v2:1:melati';
const shownProducts = () => catalogState().products;
const findProduct = (name: string) => shownProducts().find(({ product_name }) => product_name === name);
const catalogState = usePosCatalogStore.getState;
const signIn = async (shop: string) => useUserStore.getState().setUser(await sessionOf(`owner@${shop}.test`));

/** Returns the list of requested addresses, which grows with each request. Requests that match `lost` get no response. */
function watchRequests(lost?: RegExp): string[] {
  const addresses: string[] = [];
  const real = fetch;
  globalThis.fetch = (url, init) => {
    addresses.push(String(url));
    return lost?.test(String(url)) ? Promise.reject(new TypeError('Network request failed')) : real(url, init);
  };
  return addresses;
}

beforeAll(followTokens);
beforeEach(async () => {
  setPosHost(hostWith(await sessionOf('owner@melati.test')));
  await signIn('melati');
});
afterEach(resetTill);

test.each<[PosSession, string | undefined]>([
  [{ token: 't', shop: { id: 12, shop_username: ' Kopi-Nusa ' } }, 'pos-catalog:v2:12:kopi-nusa'],
  [{ token: 't', shop: { shop_username: 'kopi' } }, 'pos-catalog:v2::kopi'],
  [{ token: 't', shop_id: 12 }, undefined],
  [{ shop: { id: 12, shop_username: 'kopi' } }, undefined],
])('the storage key for the catalogue of the session %j is %s', (session, key) => {
  expect(catalogScope(session)?.key).toBe(key);
});

test('an entry leaves out products that are never sold, and knows whether it is complete and how old it is', () => {
  const data = [
    { id: 1, is_ingredient: '1' },
    { id: 2, product_variants: [{ id: 21, is_active: '0' }, { id: 22 }] },
  ];
  const entryOf = (item_total: number) => buildCatalogEntry({ productsResponse: { data, metadata: { item_total } }, now: 1000 });
  expect(entryOf(2)).toMatchObject({ complete: true, products: [{ id: 2, product_variants: [{ id: 22 }] }] });
  expect(entryOf(3)?.complete).toBe(false);
  expect(buildCatalogEntry({ productsResponse: { status: false, data } })).toBeNull();
  expect([60_999, 61_000, 999].map((now) => shouldRevalidate(entryOf(2), now))).toEqual([false, true, true]);
});

test('simultaneous calls share their requests, and a recent catalogue is not re-read', async () => {
  device.set('products', '[]');
  const addresses = watchRequests();
  const [first, second] = await Promise.all([ensureCatalog(), refreshCatalog()]);
  expect(await ensureCatalog()).toBe(first);
  expect(second).toBe(first);
  expect(addresses).toHaveLength(2);
  expect(catalogState()).toMatchObject({ loaded: true, complete: true, refreshing: false, error: null });
  expect([...device.keys()]).toEqual([KEY]);

  expect(findProduct('Sirup Cocopandan 460 ml')).toMatchObject({
    effective_price: 23_850,
    price_rule: { name: 'Promo Gajian' },
  });
  expect(findProduct('Sabun Mandi Batang')?.price_tiers?.[1]).toEqual({ min_qty: 12, price: 4000, savings_percent: 11 });
  expect(findProduct('Paket Sembako Hemat')?.bundle).toMatchObject({ components_total: 66_000, savings: { amount: 7000 } });
  expect(findProduct('Kue Nastar Bu Sari')?.sellers?.display_name).toBe('Dapur Bu Sari');
});

test('after a restart without a connection, the stored catalogue is shown and kept', async () => {
  const { products } = (await refreshCatalog())!;
  clearCatalogMemory();
  watchRequests(/./);
  await hydrateCatalog();
  expect(await refreshCatalog()).toBeNull();
  expect(shownProducts()).toEqual(products);
  expect(catalogState()).toMatchObject({ loaded: true, refreshing: false, error: 'refresh-failed' });
});

test.each(['{"v":2,"products":[{"id', '{"v":1,"products":[],"categories":[]}'])(
  'the stored text %s is not used as a catalogue',
  async (text) => {
    device.set(KEY, text);
    expect(await hydrateCatalog()).toBeNull();
    expect(catalogState().loaded).toBe(false);
  },
);

test('if the categories cannot be read, a refresh succeeds and keeps the old categories', async () => {
  const { categories } = (await refreshCatalog())!;
  watchRequests(/product-categories/);
  expect(await refreshCatalog()).not.toBeNull();
  expect(catalogState().categories).toBe(categories);
  expect(catalogState().error).toBeNull();
});

test('a late response for another shop is stored, but not shown', async () => {
  const other = await sessionOf('owner@kenanga.test');
  const late = refreshCatalog();
  useUserStore.getState().setUser(other);
  await late;
  expect([shownProducts(), catalogState().loaded, device.has(KEY)]).toEqual([[], false, true]);
});

test('a recent catalogue that lacks the sellers of a marketplace is re-read', async () => {
  device.set(KEY, JSON.stringify({ v: 2, savedAt: Date.now(), products: [{ id: 1, seller_id: 1 }], categories: [] }));
  await hydrateCatalog();
  await ensureCatalog();
  expect(findProduct('Kue Nastar Bu Sari')).toBeDefined();
});

test('the search on the server finds names, ignores wildcards, and returns no ingredients', async () => {
  await signIn('kenanga');
  const names = async (text: string) => (await searchProductsOnServer(text)).map(({ product_name }) => product_name);
  expect(await names('_kopi%tubruk ')).toEqual(['Kopi Tubruk']);
  expect(await names('minyak')).toEqual([]);
  watchRequests(/./);
  expect(await names('kopi')).toEqual([]);
});

describe('with an expired token', () => {
  const expire = () => {
    for (const row of testShop().store.rows('sessions')) row.expires_at = 0;
  };
  const found = async () => [(await searchProductsOnServer('Baterai')).length > 0, (await refreshCatalog()) !== null];

  test("the owner's till renews the token, then finds and refreshes its products", async () => {
    const host = hostWith({});
    setPosHost({ ...host, refresh: async () => (await sessionOf('owner@melati.test')).token });
    useUserStore.getState().setUser({ ...useUserStore.getState().user, via: 'owner' });
    expire();
    expect(await found()).toEqual([true, true]);
  });

  test('requests in the background do not sign out a till that runs without the dashboard', async () => {
    setPosHost(null);
    const signOut = jest.fn();
    setUnauthorizedHandler(signOut);
    expire();
    expect(await found()).toEqual([false, false]);
    expect(signOut).not.toHaveBeenCalled();
    setUnauthorizedHandler(null);
  });
});

test('a price that was just changed in the dashboard is read when the till opens again', async () => {
  await ensureCatalog();
  const { id, product_name } = shownProducts()[0];
  testShop().store.where('products', 'id', id)[0].price = 77_000;
  setPosActive(false);
  setPosActive(true);
  await ensureCatalog();
  expect(Number(findProduct(product_name!)?.price)).toBe(77_000);

  const addresses = watchRequests();
  await ensureCatalog();
  expect(addresses).toEqual([]);
});
