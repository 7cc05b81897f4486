import type { AppLocale } from '@/lib/texts';
import { normalizeLanguage } from '@/pos/phrases/translate';
import { currentLanguage } from './current';

/** For a word with two meanings, such as "Change" and "Save": the phrase table knows only one, so the place names its own. */
export const ownWords = (words: Record<AppLocale, string>): string => words[normalizeLanguage(currentLanguage())];
