import { classifyApiError } from '@/core/api/codedError';
import type { ApiError } from '@/core/api/envelope';
import { t } from '@/core/i18n/translate';
import { rowsOf } from '@/lib/reply';
import type { AppLocale } from '@/lib/texts';
import '@/texts/bundles';
import type { BundleShortage } from './bundleRecord';

const KEYS: Record<string, string> = {
  SELF_REFERENCE: 'bundles.error.selfReference',
  NESTED_BUNDLE: 'bundles.error.nested',
  IS_INGREDIENT: 'bundles.error.ingredient',
  DUPLICATE_COMPONENT: 'bundles.error.duplicate',
  VARIANT_REQUIRED: 'bundles.error.variantRequired',
  DISCOUNT_TOO_HIGH: 'bundles.error.discountTooHigh',
  COMPONENT_NOT_FOUND: 'bundles.error.componentNotFound',
  COMPONENT_UNAVAILABLE: 'bundles.error.componentUnavailable',
  NOT_ASSEMBLED: 'bundles.error.notAssembled',
  HAS_OWN_STOCK: 'bundles.error.hasOwnStock',
  OPEN_ORDERS: 'bundles.error.openOrders',
  UNSUPPORTED_STOCK_MODEL: 'bundles.error.unsupported',
  ROLE_FORBIDDEN: 'bundles.error.forbidden',
};

const shortageText = ({ name, needed, available }: BundleShortage) => `${name ?? '?'} (${needed ?? '?'}/${available ?? 0})`;

export function bundleErrorMessage(error: unknown, locale: AppLocale): string {
  const { code, forbidden, message } = classifyApiError(error);
  if (code === 'INSUFFICIENT_STOCK') {
    const shortages = rowsOf((error as ApiError).body?.shortages as BundleShortage[]);
    return t(locale, 'bundles.error.insufficient', { items: shortages.slice(0, 3).map(shortageText).join(', ') || '-' });
  }
  if (KEYS[code]) return t(locale, KEYS[code]);
  return forbidden ? t(locale, 'bundles.error.forbidden') : message || t(locale, 'bundles.error.generic');
}

export const bundleUnavailableLabel = (locale: AppLocale, reason: string | null | undefined): string | null =>
  t(locale, `bundles.unavailable.${reason}`) || null;
