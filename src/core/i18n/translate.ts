import { type AppLocale, fillIn, textOf } from '@/lib/texts';
import { useLocale } from './localeStore';

type Values = Record<string, string | number>;

/**
 * The text of a key. A key made at run time (from a server's code, say) may have none: the result is then empty, and the
 * caller puts something of its own in its place with `||`.
 */
export function t(locale: AppLocale, key: string, values?: Values): string {
  const text = textOf(locale, key) ?? '';
  return values ? fillIn(text, values) : text;
}

/** `t` in the language of the moment. */
export function useT(): (key: string, values?: Values) => string {
  const locale = useLocale();
  return (key, values) => t(locale, key, values);
}

/** For the few words that a piece carries itself, as a pair of both languages. */
export type Pair<T = string> = Record<AppLocale, T>;

export function usePick(): <T>(pair: Pair<T>) => T {
  const locale = useLocale();
  return (pair) => pair[locale];
}
