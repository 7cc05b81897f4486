import { isWriteUnconfirmed } from '@/core/api/send';
import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import { useIsStillOpen } from './useIsStillOpen';

type Options = {
  isOpen: boolean;
  /** The key of the text that the form shows after a lost response. The text asks the user to press the button again. */
  unanswered: string;
  /** Returns the text for any other failure. */
  textOf: (error: unknown, locale: AppLocale) => string;
};

/** Returns a function that turns the failure of a write into the error that the form shows. */
export function useRepeatableFailure(requestId: string, { isOpen, unanswered, textOf }: Options) {
  const locale = useLocale();
  const isStillOpen = useIsStillOpen(requestId, isOpen);

  return (error: unknown) => {
    // While the form is open, a retry has the same request id, so the back end does not save the write twice.
    const canRepeat = isWriteUnconfirmed(error) && isStillOpen();
    return new Error(canRepeat ? t(locale, unanswered) : textOf(error, locale), { cause: error });
  };
}
