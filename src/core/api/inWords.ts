import type { QueryKey } from '@tanstack/react-query';
import { useLocale } from '@/core/i18n/localeStore';
import type { AppLocale } from '@/lib/texts';
import { useWrite } from './useWrite';

/** As `refusalWords` makes them. */
type Words = (error: unknown, locale: AppLocale) => string;

/** Puts a failure into a domain's own words, for the pieces that show an error's message. None stays none. */
export function useInWords(words: Words) {
  const locale = useLocale();
  return (error: unknown) => (error ? new Error(words(error, locale), { cause: error }) : null);
}

/** `useWrite`, whose failures come in those words, if there are any. */
export function useWordedWrite<Input extends unknown[], Result>(
  write: (...input: Input) => Promise<Result>,
  stale: readonly QueryKey[],
  words?: Words,
) {
  const run = useWrite(write, stale);
  const locale = useLocale();
  return (...input: Input): Promise<Result> =>
    run(...input).catch((error) => {
      throw words ? new Error(words(error, locale), { cause: error }) : error;
    });
}
