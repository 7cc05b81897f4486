/*
 * Turns a failed recipe call into translated text, with its own wording for three error codes, and
 * supplies a hook that fills in the current locale.
 */
import { refusalWords } from '@/core/api/refusalWords';
import { useLocale } from '@/core/i18n/localeStore';
import '@/texts/stock/recipes';

export const recipesErrorMessage = refusalWords({
  forbidden: 'recipes.error.forbidden',
  generic: 'recipes.error.generic',
  codes: {
    IN_USE: 'recipes.error.inUse',
    UNIT_MISMATCH: 'recipes.error.unitMismatch',
    UNSUPPORTED_STOCK_MODEL: 'recipes.error.unsupported',
  },
});

export function useFailureText() {
  const locale = useLocale();
  return (error: unknown) => recipesErrorMessage(error, locale);
}
