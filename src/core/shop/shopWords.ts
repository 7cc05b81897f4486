import '@/texts/shopWords';
import { t } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import type { AppLocale } from '@/lib/texts';

/** The fields of the shop's record that hold the shop's own words for a pass, its holder, a check-in and a resource. */
export const M1_LABEL_KEYS = ['pass_label', 'holder_label', 'checkin_label', 'resource_label'] as const;
type LabelKey = (typeof M1_LABEL_KEYS)[number];
export const LABEL_MAX_LENGTH = 40;

export type ShopWords = { pass: string; passes: string; holder: string; checkin: string; resource: string };

/** Pages whose title is one of the shop's words. */
export const MODULE_ROUTE_WORD: Partial<Record<string, keyof ShopWords>> = { '/passes': 'passes', '/checkins': 'checkin' };

type Labels = Partial<Record<LabelKey, unknown>> | null;

export function shopWord(shop: Labels, field: LabelKey, fallback: string): string {
  const word = shop?.[field];
  return (typeof word === 'string' && word.trim()) || fallback;
}

export const shopWords = (shop: Labels, locale: AppLocale): ShopWords => ({
  pass: shopWord(shop, 'pass_label', t(locale, 'm1.word.pass')),
  passes: shopWord(shop, 'pass_label', t(locale, 'm1.word.passes')),
  holder: shopWord(shop, 'holder_label', t(locale, 'm1.word.holder')),
  checkin: shopWord(shop, 'checkin_label', t(locale, 'm1.word.checkin')),
  resource: shopWord(shop, 'resource_label', t(locale, 'm1.word.resource')),
});

export const useShopWords = (locale: AppLocale): ShopWords =>
  shopWords(
    useAuthStore((state) => state.shop),
    locale,
  );
