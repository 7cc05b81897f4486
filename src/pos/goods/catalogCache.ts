import { parseJson } from '@/lib/net/http';
import { deleteValue } from '@/platform/storage/keyValue';
import { readLargeValue, writeLargeValue } from '@/platform/storage/largeValue';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { posOpenings } from '@/pos/host/bridge';
import {
  buildCatalogEntry,
  catalogScope,
  isValidCatalogEntry,
  type PosCatalogEntry,
  type PosCatalogScope,
  shouldRevalidate,
} from './catalogEntry';
import { fetchCatalog, isMarketplace } from './catalogRequests';
import { usePosCatalogStore } from './catalogStore';
import { isBookingShopType } from './shopTypeRules';

/** The till sells from a copy of the catalogue. Screens read `usePosCatalogStore`, which this file fills. */

type Entry = PosCatalogEntry | null;

/** The catalogues in memory, by the key of their scope. */
export const catalogEntries = new Map<string, PosCatalogEntry>();
const runningRefreshes = new Map<string, Promise<Entry>>();
/** The value of `posOpenings` when the catalogue was last re-read. */
let openingsAtLastRead = 0;
const REFRESH_FAILED = 'refresh-failed';
/** The storage keys that older versions of the app used. */
const OLD_KEYS = ['products', 'product-categories'];

export const currentCatalogScope = () => catalogScope(useUserStore.getState().user, useGlobalStore.getState().state);

/** Shows the catalogue of the scope's shop, but only if a user of this shop is still signed in. */
function showCatalog({ key }: PosCatalogScope, entry: Entry, status: { refreshing?: boolean; error?: string | null } = {}) {
  if (currentCatalogScope()?.key !== key) return;
  const { scopeKey, setCatalogMeta, resetCatalogMeta } = usePosCatalogStore.getState();
  if (scopeKey !== key) resetCatalogMeta();
  const catalogFields = entry && {
    ...{ products: entry.products, categories: entry.categories, savedAt: entry.savedAt },
    ...{ complete: entry.complete !== false, loaded: true },
  };
  setCatalogMeta({ ...catalogFields, scopeKey: key, ...status });
}

export const readCatalogSync = (scope = currentCatalogScope()): Entry => (scope && catalogEntries.get(scope.key)) ?? null;

export async function readCatalog(scope = currentCatalogScope()): Promise<Entry> {
  if (!scope || catalogEntries.has(scope.key)) return readCatalogSync(scope);
  const text = await readLargeValue(scope.key).catch(() => null);
  // If a refresh has ended during this read, its catalogue is newer than the stored one.
  const stored = text && !catalogEntries.has(scope.key) && parseJson(text);
  if (isValidCatalogEntry(stored)) catalogEntries.set(scope.key, stored);
  return readCatalogSync(scope);
}

/** Shows the stored catalogue without sending a request. */
export async function hydrateCatalog(scope = currentCatalogScope()): Promise<Entry> {
  const entry = await readCatalog(scope);
  if (scope) showCatalog(scope, entry);
  return entry;
}

export function saveCatalog(scope: PosCatalogScope | null, entry: unknown) {
  if (!scope || !isValidCatalogEntry(entry)) return;
  catalogEntries.set(scope.key, entry);
  Promise.allSettled([...OLD_KEYS.map((key) => deleteValue(key)), writeLargeValue(scope.key, JSON.stringify(entry))]);
  showCatalog(scope, entry);
}

async function refresh(scope: PosCatalogScope, token: string): Promise<Entry> {
  showCatalog(scope, readCatalogSync(scope), { refreshing: true, error: null });
  const openings = posOpenings();
  const entry = await fetchCatalog(token)
    .then((responses) => buildCatalogEntry({ ...responses, previous: readCatalogSync(scope) }))
    .catch(() => null);
  if (entry) openingsAtLastRead = openings;
  saveCatalog(scope, entry);
  showCatalog(scope, readCatalogSync(scope), { refreshing: false, error: entry ? null : REFRESH_FAILED });
  return entry;
}

/** Re-reads the catalogue. If that fails, keeps the old one and resolves to null. Simultaneous calls share their requests. */
export async function refreshCatalog({ scope = currentCatalogScope(), token = useUserStore.getState().user.token } = {}) {
  if (!scope || !token) return null;
  const refreshing = runningRefreshes.get(scope.key) ?? refresh(scope, token).finally(() => runningRefreshes.delete(scope.key));
  runningRefreshes.set(scope.key, refreshing);
  return refreshing;
}

/** Whether the entry was stored without the booking sessions or sellers that the shop needs now. */
function lacksRelations({ products }: PosCatalogEntry): boolean {
  const shopType = useGlobalStore.getState().state.shop_type || useUserStore.getState().user.shop?.shop_type;
  const hasSessions = () => products.some((product) => Array.isArray(product.booking_sessions));
  if (isBookingShopType(shopType) && products.length > 0 && !hasSessions()) return true;
  return isMarketplace() && products.some((product) => product.seller_id) && !products.some((product) => product.sellers);
}

/** Shows the catalogue from memory at once, and re-reads the catalogue if it is old or missing. */
export async function ensureCatalog({ force = false, maxAgeMs }: { force?: boolean; maxAgeMs?: number } = {}): Promise<Entry> {
  const scope = currentCatalogScope();
  if (!scope) return null;
  const entry = readCatalogSync(scope);
  showCatalog(scope, entry);
  // After each opening of the till, re-read the catalogue: the user may have changed a product in the dashboard.
  force ||= openingsAtLastRead !== posOpenings();
  const isDue = force || (entry && lacksRelations(entry)) || shouldRevalidate(entry, Date.now(), maxAgeMs);
  return isDue ? refreshCatalog({ scope }) : entry;
}
