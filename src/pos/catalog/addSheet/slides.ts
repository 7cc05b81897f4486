import { mainImage } from '@/lib/links/mainImage';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';

export type Slide = { url: string; variant: ProductVariantRecord | null };

/** Returns the main picture, then the other pictures of the product, then the pictures of its variants. */
export function slidesOf({ product_images, product_variants }: PosCatalogProduct): Slide[] {
  const main = mainImage(product_images);
  const productImages = [main, ...(product_images ?? []).filter((image) => image !== main)];
  return [
    ...productImages.flatMap((image) => (image?.url ? { url: image.url, variant: null } : [])),
    ...(product_variants ?? []).flatMap((variant) => (variant.url ? { url: variant.url, variant } : [])),
  ];
}
