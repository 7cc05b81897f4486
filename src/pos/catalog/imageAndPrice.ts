import { mainImage } from '@/lib/links/mainImage';
import { money } from '@/lib/numbers/money';
import type { PosCatalogProduct } from '@/pos/goods/types';

/** Returns the address of the main picture, or an empty text if the product has no picture. */
export const getMainImageUrl = (product: Pick<PosCatalogProduct, 'product_images'> | null | undefined): string =>
  mainImage(product?.product_images)?.url ?? '';

/** Formats an amount without a currency. */
export const formatPrice = (value?: number | string | null): string => money('', value);
