import { refusalWords } from '@/core/api/refusalWords';
import { t } from '@/core/i18n/translate';
import { rowsOf } from '@/lib/net/responseBody';
import type { AppLocale } from '@/lib/texts';
import '@/texts/catalogue/bundles';
import type { BundleShortage } from './bundleRecord';

const shortageText = ({ name, needed, available }: BundleShortage) => `${name ?? '?'} (${needed ?? '?'}/${available ?? 0})`;

export const bundleErrorMessage = refusalWords({
  forbidden: 'bundles.error.forbidden',
  generic: 'bundles.error.generic',
  codes: {
    INSUFFICIENT_STOCK: 'bundles.error.insufficient',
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
  },
  values: ({ shortages }) => ({
    items:
      rowsOf(shortages as BundleShortage[])
        .slice(0, 3)
        .map(shortageText)
        .join(', ') || '-',
  }),
});

export const bundleUnavailableLabel = (locale: AppLocale, reason: string | null | undefined): string | null =>
  t(locale, `bundles.unavailable.${reason}`) || null;
