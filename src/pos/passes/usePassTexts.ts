import { useMemo } from 'react';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { useGlobalStore } from '@/pos/data/globalState';
import { posDateFormat } from '@/pos/data/posDate';
import { useShopLabel } from '@/pos/data/shopModules';
import { normalizeLanguage, translateText } from '@/pos/phrases/translate';

/** Returns the shop's own words for passes, holders and check-in, and functions that translate texts and dates. */
export function usePassTexts() {
  const language = useGlobalStore(({ state }) => normalizeLanguage(state.language));
  const passWord = useShopLabel('pass_label');
  const holderWord = useShopLabel('holder_label');
  const checkinWord = useShopLabel('checkin_label');
  return useMemo(() => {
    const t = (text: string) => translateText(text, language);
    return {
      t,
      passWord,
      holderWord,
      checkinWord,
      /** Translates a template and fills in {pass}, {checkin} and the given values. */
      say: (template: string, values?: Record<string, string | number>) =>
        formatTemplate(t(template), { pass: passWord, checkin: checkinWord, ...values }),
      formatDate: (day: string, pattern = 'DD MMM YYYY') => posDateFormat(day, pattern, language) || day,
    };
  }, [language, passWord, holderWord, checkinWord]);
}
