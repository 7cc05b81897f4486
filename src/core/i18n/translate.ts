import { type AppLocale, fillIn, type MadeKey, type TextKey, textOf } from '@/lib/texts';
import { useLocale } from './localeStore';

type Values = Record<string, string | number>;

/**
 * The text of a key. A key made at run time (from a server's code, say) may have none: the result is then empty, and the
 * caller puts something of its own in its place with `||`.
 */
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

/** `t` in the language of the moment. */
export function useT(): Translate {
  const locale = useLocale();
  return (key: string, values?: Values) => t(locale, key, values);
}

/** For the few words that a piece carries itself, as a pair of both languages. */
export type Pair<T = string> = Record<AppLocale, T>;

export function usePick(): <T>(pair: Pair<T>) => T {
  const locale = useLocale();
  return (pair) => pair[locale];
}
