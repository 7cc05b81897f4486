import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { R18Error } from '@/core/api/r18Call';
import { t } from '@/core/i18n/translate';
import type { ShopWords } from '@/core/shop/shopWords';
import type { AppLocale } from '@/lib/texts';
import '@/texts/settings/shopModules';

/** Returns the shop's own name for a module if there is one. An unknown module is shown by its key. */
export function moduleName(key: string, locale: AppLocale, shopWords: ShopWords): string {
  if (key === 'passes' || key === 'checkin') return shopWords[key];
  return t(locale, `m1.mod.name.${key}`) || key;
}

export const moduleNames = (keys: unknown[], locale: AppLocale, shopWords: ShopWords): string =>
  keys.map((key) => moduleName(String(key), locale, shopWords)).join(', ');

/** Returns why a module could not be switched on or off, with the names of the modules that prevent it. */
export function moduleErrorText(error: unknown, locale: AppLocale, shopWords: ShopWords): string {
  if (error instanceof R18Error && r18ErrorCode(error) === 'MODULE_DEPENDENCY') {
    const namesOf = (keys: unknown) => (Array.isArray(keys) ? moduleNames(keys, locale, shopWords) : '');
    const requires = namesOf(error.body?.requires);
    const dependents = namesOf(error.body?.dependents);
    if (requires) return t(locale, 'm1.mod.needs', { name: requires });
    if (dependents) return t(locale, 'm1.mod.neededBy', { name: dependents });
  }
  return r18ErrorMessage(error, locale);
}
