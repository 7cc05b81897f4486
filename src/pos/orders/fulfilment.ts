import { type PosOrder, readOrderMetadata } from '@/pos/data/orderRecord';
import { hasDisplayValue } from './shipping/shippingLabelHtml';

type ShopType = string | null | undefined;

export const isDigitalOrder = (order: PosOrder, shopType: ShopType): boolean =>
  shopType === 'DIGITAL' || !!readOrderMetadata(order)?.digital_fulfillment;

/** Nothing of this order travels. */
export const skipsShipping = (order: PosOrder, shopType: ShopType): boolean =>
  isDigitalOrder(order, shopType) || (shopType === 'FNB' && ['DINE_IN', 'TAKEAWAY'].includes(order.fnb_sales?.order_type ?? ''));

/** The files that were bought, each as "Product (variant) - file". A variant's own files take the place of the product's. */
export const digitalAssets = (order: PosOrder): string[] =>
  (order.sales_detail ?? []).flatMap(({ products, product_variants: variant }) => {
    const files = variant?.digital_assets?.length ? variant.digital_assets : (products?.digital_assets ?? []);
    const kind = hasDisplayValue(variant?.product_variant_name) ? ` (${variant?.product_variant_name})` : '';
    return files.map((file) => `${products?.product_name || '-'}${kind} - ${file.original_name || file.title || 'Digital file'}`);
  });
