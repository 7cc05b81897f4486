import { type AppLocale, fillIn, type MadeKey, type TextKey, textOf } from '@/lib/texts';
import { useLocale } from './localeStore';

type Values = Record<string, string | number>;

/** Returns an empty text for an unknown key, so that the caller can choose another text with `||`. */
export function t(locale: AppLocale, key: TextKey, values?: Values): string;
export function t<Made extends string>(locale: AppLocale, key: Made & MadeKey<Made>, values?: Values): string;
export function t(locale: AppLocale, key: string, values?: Values): string {
  const text = textOf(locale, key) ?? '';
  return values ? fillIn(text, values) : text;
}

type Translate = {
  (key: TextKey, values?: Values): string;
  <Made extends string>(key: Made & MadeKey<Made>, values?: Values): string;
};

export function useT(): Translate {
  const locale = useLocale();
  return (key: string, values?: Values) => t(locale, key, values);
}

/** A text in both languages, for a component with only a few texts of its own. */
export type Pair<T = string> = Record<AppLocale, T>;

export function usePick(): <T>(pair: Pair<T>) => T {
  const locale = useLocale();
  return (pair) => pair[locale];
}
