import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import '@/texts/orders/credit';
import { gotNoAnswer } from '@/core/api/send';
import { creditErrorMessage } from './messages';

/**
 * Returns the error of a write with a request id. After a lost response, it asks the user to press again, which is safe while the
 * form is open.
 */
export function useRepeatableFailure(requestId: string, isOpen: boolean) {
  const locale = useLocale();
  const isStillOpen = useIsStillOpen(requestId, isOpen);

  return (error: unknown) => {
    const canRepeat = gotNoAnswer(error) && isStillOpen();
    return new Error(canRepeat ? t(locale, 'credit.error.unanswered') : creditErrorMessage(error, locale), { cause: error });
  };
}
