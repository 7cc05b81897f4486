import { exchange, LONG_SECONDS } from '@/lib/net/http';
import { readBody } from '@/lib/net/responseBody';
import apiRoot from '@/pos/data/apiRoot';
import { useGlobalStore } from '@/pos/data/globalState';
import type { PosResponse } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { renewToken } from '@/pos/data/unauthorized';
import { isHosted } from '@/pos/host/bridge';
import { dropInactiveVariants, rowsIn } from './catalogEntry';
import { isMultivendorShop } from './sellers';
import type { PosCatalogProduct } from './types';

export const isMarketplace = (): boolean => isMultivendorShop(useUserStore.getState().user.shop, useGlobalStore.getState().state);

const RELATIONS = 'product_addons.addons.addon_details,product_images,product_variants,product_categories,booking_sessions';

function productFilter(): string {
  const relations = isMarketplace() ? `${RELATIONS},sellers` : RELATIONS;
  return `orderBy=product_name&status=1&$relations=[${relations}]&$relations-type=fetch&deleted_at:isNull=true`;
}

const productsUrl = (query: string) => `${apiRoot.API_URL}api/pos/products?${productFilter()}&${query}`;

export const PRODUCTS_URL = () => productsUrl('limit=0');
export const CATEGORIES_URL = () =>
  `${apiRoot.API_URL}api/pos/product-categories?orderBy=product_category_name&deleted_at:isNull=true&limit=0`;

/** Resolves to null if no response arrives. */
async function readInBackground(url: string, token: string, { signal, seconds }: { signal?: AbortSignal; seconds?: number }) {
  const request = (bearerToken: string) =>
    exchange(url, { headers: { Authorization: `Bearer ${bearerToken}` }, signal }, seconds);
  try {
    const firstExchange = await request(token);
    // In a till without the dashboard, `renewToken` would sign the user out. A request in the background must not do that.
    const newToken = firstExchange.response.status === 401 && isHosted() && (await renewToken(token));
    return readBody((newToken ? await request(newToken) : firstExchange).text) as PosResponse;
  } catch {
    return null;
  }
}

export async function fetchCatalog(token: string) {
  // The timeout is long, because a large catalogue may take long on a slow connection.
  const [productsResponse, categoriesResponse] = await Promise.all([
    readInBackground(PRODUCTS_URL(), token, { seconds: LONG_SECONDS }),
    readInBackground(CATEGORIES_URL(), token, {}),
  ]);
  return { productsResponse, categoriesResponse };
}

/** Returns the query for a search. Replaces "%" and "_" with blanks, because the back end would use them as wildcards. */
export function serverSearchQuery(text: string | null | undefined): string {
  const pattern = encodeURIComponent((text ?? '').replace(/[%_]/g, ' ').trim());
  return `product_name|sku|barcode:ilike=%25${pattern}%25&limit=50`;
}

/** Searches on the server, for products that this device has not stored. Resolves to an empty list if the request fails. */
export async function searchProductsOnServer(text: string, { signal }: { signal?: AbortSignal } = {}) {
  const { token } = useUserStore.getState().user;
  const response = token ? await readInBackground(productsUrl(serverSearchQuery(text)), token, { signal }) : null;
  return dropInactiveVariants(rowsIn<PosCatalogProduct>(response) ?? []);
}
