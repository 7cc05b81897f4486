import type { QueryKey } from '@tanstack/react-query';
import { useLocale } from '@/core/i18n/localeStore';
import type { AppLocale } from '@/lib/texts';
import { useWrite } from './useWrite';

/** Returns a feature's own text for an error. `refusalWords` creates such functions. */
type GetErrorText = (error: unknown, locale: AppLocale) => string;

export function useErrorTranslator(getErrorText: GetErrorText) {
  const locale = useLocale();
  return (error: unknown) => (error ? new Error(getErrorText(error, locale), { cause: error }) : null);
}

/** Like `useWrite`, but errors have the feature's own text if `getErrorText` is given. */
export function useWriteWithErrorText<Input extends unknown[], Result>(
  write: (...input: Input) => Promise<Result>,
  staleKeys: readonly QueryKey[],
  getErrorText?: GetErrorText,
) {
  const run = useWrite(write, staleKeys);
  const locale = useLocale();
  return (...input: Input): Promise<Result> =>
    run(...input).catch((error) => {
      throw getErrorText ? new Error(getErrorText(error, locale), { cause: error }) : error;
    });
}
