import { type PosOrder, readOrderMetadata } from '@/pos/data/orderRecord';
import { hasDisplayValue } from './shipping/shippingLabelHtml';

type ShopType = string | null | undefined;

export const isDigitalOrder = (order: PosOrder, shopType: ShopType): boolean =>
  shopType === 'DIGITAL' || !!readOrderMetadata(order)?.digital_fulfillment;

/** Whether the order needs no courier. This is true for digital goods, and for meals eaten or collected at the restaurant. */
export const skipsShipping = (order: PosOrder, shopType: ShopType): boolean =>
  isDigitalOrder(order, shopType) || (shopType === 'FNB' && ['DINE_IN', 'TAKEAWAY'].includes(order.fnb_sales?.order_type ?? ''));

/** Returns the bought files as "Product (variant) - file". If a variant has files, they replace the files of its product. */
export const digitalAssets = (order: PosOrder): string[] =>
  (order.sales_detail ?? []).flatMap(({ products, product_variants: variant }) => {
    const files = variant?.digital_assets?.length ? variant.digital_assets : (products?.digital_assets ?? []);
    const variantText = hasDisplayValue(variant?.product_variant_name) ? ` (${variant?.product_variant_name})` : '';
    return files.map(
      (file) => `${products?.product_name || '-'}${variantText} - ${file.original_name || file.title || 'Digital file'}`,
    );
  });
