import { useCallback } from 'react';
import { useGlobalStore } from '@/pos/data/globalState';
import { translateText } from '@/pos/phrases/translate';

/** Returns a function that translates a text. Use it for texts that are combined before they are shown. */
export function useTranslate() {
  const language = useGlobalStore(({ state }) => state.language);
  return useCallback((text: string) => translateText(text, language), [language]);
}
