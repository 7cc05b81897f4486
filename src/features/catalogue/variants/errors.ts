import { codeOf } from '@/core/api/codedError';
import { FeatureError } from '@/core/api/featureCall';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/variants';
import { MAX_COMBINATIONS } from './matrixRules';

const KEYS: Record<string, string> = {
  TOO_MANY_COMBINATIONS: 'variants.error.tooMany',
  DUPLICATE_SKU: 'variants.error.duplicateSku',
  STOCK_NOT_TRACKED: 'variants.error.stockNotTracked',
  INVALID_SKU_PATTERN: 'variants.error.skuPattern',
  BRANCH_REQUIRED: 'variants.error.branchRequired',
};

export function matrixErrorMessage(error: unknown, locale: AppLocale): string {
  if (error instanceof FeatureError) {
    const { code, body } = error;
    const key = code === 'FORBIDDEN' ? 'variants.error.forbidden' : KEYS[codeOf(body)];
    if (key) return t(locale, key, { limit: Number(body?.limit) || MAX_COMBINATIONS, sku: String(body?.sku ?? '') });
  }
  return (error instanceof Error && error.message) || t(locale, 'variants.error.generic');
}
