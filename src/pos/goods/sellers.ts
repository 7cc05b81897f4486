import { trimmed } from '@/lib/net/responseBody';
import { perList } from './perList';
import type { PosCatalogProduct } from './types';

type Maybe<T> = T | null | undefined;
type Product = Maybe<Pick<PosCatalogProduct, 'seller_id' | 'seller_name' | 'sellers'>>;
type Line = Maybe<{ seller_name_snapshot?: unknown; products?: Product; product?: Product }>;

/** The value of the seller filter for the shop's own products. */
export const OWN_SHOP_ID = '__own__';

export const isMultivendorShop = (...shops: Maybe<{ is_multivendor?: unknown }>[]): boolean =>
  shops.some((shop) => ([true, 1, '1', 'true'] as unknown[]).includes(shop?.is_multivendor));

/** Returns the id of the product's seller, or an empty text for the shop's own products. */
export function sellerIdOf(product: Product): string {
  const id = String(product?.seller_id ?? product?.sellers?.id ?? '');
  return id === '0' ? '' : id;
}

export const sellerNameOf = (product: Product): string =>
  trimmed(product?.sellers?.display_name) || trimmed(product?.seller_name);

type Seller = { id: string; name: string; count: number };
export type SellerIndex = { sellers: Seller[]; names: Record<string, string>; hasOwn: boolean; ownCount: number };

export const buildSellerIndex = perList<Product, SellerIndex>((products) => {
  const sellersById = new Map<string, Seller>();
  let ownCount = 0;
  for (const product of products) {
    const id = sellerIdOf(product);
    if (!id) {
      ownCount += 1;
      continue;
    }
    const seller = sellersById.get(id) ?? { id, name: '', count: 0 };
    seller.name ||= sellerNameOf(product);
    seller.count += 1;
    sellersById.set(id, seller);
  }
  const sellers = [...sellersById.values()]
    .map((seller) => ({ ...seller, name: seller.name || `#${seller.id}` }))
    .sort((a, b) => a.name.localeCompare(b.name));
  return { sellers, names: Object.fromEntries(sellers.map(({ id, name }) => [id, name])), hasOwn: ownCount > 0, ownCount };
});

export function sellerChips(index: Maybe<SellerIndex>): { id: string; label: string; count: number }[] {
  if (!index?.sellers.length) return [];
  const chips = index.sellers.map(({ id, name, count }) => ({ id, label: name, count }));
  return index.hasOwn ? [...chips, { id: OWN_SHOP_ID, label: 'Own shop', count: index.ownCount }] : chips;
}

export const productSellerName = (product: Product, index?: Maybe<SellerIndex>, enabled = true): string =>
  enabled ? sellerNameOf(product) || (index?.names[sellerIdOf(product)] ?? '') : '';

/** Prefers `seller_name_snapshot`, the name that the seller had when the line was created. */
export const lineSellerName = (line: Line, index?: Maybe<SellerIndex>, fallBackToProduct = true): string =>
  trimmed(line?.seller_name_snapshot) || productSellerName(line?.products ?? line?.product, index, fallBackToProduct);

export function receiptSellerLine(
  line: Pick<NonNullable<Line>, 'seller_name_snapshot'> | null | undefined,
  label = 'Seller',
  width = 32,
): string {
  const name = trimmed(line?.seller_name_snapshot);
  return name && `  ${label}: ${name}`.slice(0, width);
}
