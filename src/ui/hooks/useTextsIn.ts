import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';

/** Like `useT`, but a page can choose another language for its components. */
export function useTextsIn(chosenLocale?: AppLocale): (key: string) => string {
  const locale = useLocale();
  return (key) => t(chosenLocale ?? locale, key);
}
