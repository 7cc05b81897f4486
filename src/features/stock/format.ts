import type { AppLocale } from '@/lib/texts';
import type { AdjustmentReason, ReasonLabel, StockVariant } from './adjustmentRecords';

/** Returns the name of a reason: from the shop's list, otherwise from `fallback`, otherwise the code. */
export function reasonLabel(
  code: string,
  reasons: readonly AdjustmentReason[] | undefined,
  locale: AppLocale,
  fallback?: ReasonLabel,
): string {
  const label = reasons?.find((reason) => reason.code === code)?.label ?? fallback;
  return label?.[locale] || label?.en || code;
}

export const variantOptions = (variants: readonly StockVariant[]) =>
  variants.map(({ id, product_variant_name }) => ({ value: id, label: product_variant_name || `#${id}` }));
