import type { AppLocale } from '@/lib/texts';
import { normalizeLanguage } from '@/pos/phrases/translate';
import { currentLanguage } from './current';

/** Translates a text with two meanings, such as "Change" or "Save". The phrase table can contain only one of the meanings. */
export const textInLanguage = (words: Record<AppLocale, string>): string => words[normalizeLanguage(currentLanguage())];
