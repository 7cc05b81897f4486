import { useCallback } from 'react';
import { useGlobalStore } from '@/pos/data/globalState';
import { translateText } from '@/pos/phrases/translate';

/** For texts that are put together before they are drawn: each piece is translated by itself. */
export function useTranslate() {
  const language = useGlobalStore(({ state }) => state.language);
  return useCallback((text: string) => translateText(text, language), [language]);
}
