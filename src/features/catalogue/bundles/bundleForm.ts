import { num, wholeText, wholeUnlessMissing } from '@/lib/numbers/number';
import '@/texts/fields';
import { itemKey } from '../products/productSearch';
import type { BundleItem, BundlePayload, BundleRecord } from './bundleRecord';

export const MAX_COMPONENTS = 30;
export const MAX_COMPONENT_QTY = 1000;
const MAX_PERCENT = 90;

type Component = Omit<BundleItem, 'qty'>;
export type ComponentLine = Component & { id: string; qty: string };

export const lineId = ({ product_id, product_variant_id }: Component): string => itemKey(product_id, product_variant_id);

export const lineOf = (component: Component, qty = 1): ComponentLine => ({
  ...component,
  id: lineId(component),
  qty: wholeText(qty),
});

export const formOf = (bundle?: BundleRecord) => ({
  id: bundle?.id ?? null,
  name: bundle?.name ?? '',
  description: bundle?.description ?? '',
  sku: bundle?.sku ?? '',
  barcode: bundle?.barcode ?? '',
  stockMode: bundle?.stock_mode ?? 'VIRTUAL',
  priceMode: bundle?.price_mode ?? 'FIXED',
  price: bundle?.price_mode === 'FIXED' ? wholeUnlessMissing(bundle.price) : '',
  discountType: bundle?.discount_type ?? 'PERCENT',
  discount: bundle?.discount_value == null ? '' : String(num(bundle.discount_value)),
  lines: bundle?.items.map((item) => lineOf(item, item.qty)) ?? [],
});

export type BundleForm = ReturnType<typeof formOf>;

export const payloadOf = (form: BundleForm): BundlePayload => ({
  name: form.name.trim(),
  description: form.description.trim(),
  sku: form.sku.trim() || null,
  barcode: form.barcode.trim() || null,
  stock_mode: form.stockMode,
  price_mode: form.priceMode,
  ...(form.priceMode === 'FIXED'
    ? { price: Number(form.price) }
    : { discount_type: form.discountType, discount_value: Number(form.discount) }),
  items: form.lines.map(({ product_id, product_variant_id, qty }) => ({
    product_id,
    product_variant_id: product_variant_id ?? null,
    qty: Number(qty) || 1,
  })),
});

export const hasPreviewData = ({ lines, priceMode, price }: BundleForm): boolean =>
  lines.length > 0 && (priceMode === 'SUM_DISCOUNT' || Number(price) > 0);

export function validate({ name, lines, priceMode, price, discountType, discount }: BundleForm) {
  const errors: Record<string, string> = {};
  if (!name.trim()) errors.name = 'bundles.validation.name';
  if (lines.length === 0) errors.lines = 'bundles.validation.items';
  if (lines.some(({ qty }) => qty === '0')) errors.lines = 'fields.aboveZero';
  if (priceMode === 'FIXED') {
    if (!Number(price)) errors.price = 'bundles.validation.price';
  } else if (!Number(discount)) errors.discount = 'bundles.validation.discount';
  else if (discountType === 'PERCENT' && Number(discount) > MAX_PERCENT) errors.discount = 'bundles.validation.percent';
  return errors;
}

export function whyNotAdd(lines: ComponentLine[], component: Component): 'duplicate' | 'full' | null {
  if (lines.some(({ id }) => id === lineId(component))) return 'duplicate';
  return lines.length >= MAX_COMPONENTS ? 'full' : null;
}
