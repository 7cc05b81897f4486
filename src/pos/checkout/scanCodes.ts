import { isRecord } from '@/lib/net/http';
import { perList } from '@/pos/goods/perList';
import type { PosCatalogProduct } from '@/pos/goods/types';

type Hit = { product: PosCatalogProduct; product_id: number; product_varian_id?: number };

/** Exact codes only. Of two equal ones the later counts, and a product's before any variant's. */
const barcodesOf = perList<PosCatalogProduct, Map<string, Hit>>((products) => {
  const hits = new Map<string, Hit>();
  for (const product of products)
    for (const { id, barcode } of product.product_variants ?? [])
      if (barcode) hits.set(String(barcode), { product, product_id: product.id, product_varian_id: id });
  for (const product of products) if (product.barcode) hits.set(String(product.barcode), { product, product_id: product.id });
  return hits;
});

export const scannedProduct = (products: readonly PosCatalogProduct[], code: string): Hit | undefined =>
  barcodesOf(products).get(code);

/** A customer's code holds their id, alone or in a record. */
export function scannedCustomerId(text: string): unknown {
  try {
    const read = JSON.parse(text);
    return isRecord(read) ? read.id : typeof read === 'number' ? read : undefined;
  } catch {
    return Number(text) || undefined;
  }
}
