import type { AppLocale } from '@/lib/texts';
import { normalizeLanguage } from '@/pos/phrases/translate';
import { currentLanguage } from './current';

/** For a text with two meanings, such as "Change" or "Save". The phrase table can contain only one of them. */
export const ownWords = (words: Record<AppLocale, string>): string => words[normalizeLanguage(currentLanguage())];
