import { mainImage } from '@/lib/links/mainImage';
import { money } from '@/lib/numbers/money';
import type { PosCatalogProduct } from '@/pos/goods/types';

export const getMainImageUrl = (product: Pick<PosCatalogProduct, 'product_images'> | null | undefined): string =>
  mainImage(product?.product_images)?.url ?? '';

export const formatPrice = (value?: number | string | null): string => money('', value);
