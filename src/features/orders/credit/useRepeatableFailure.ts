import { useEffect, useRef } from 'react';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import '@/texts/credit';
import { creditErrorMessage, gotNoAnswer } from './messages';

/**
 * Words the failure of a write with a request id. Without an answer a second press is the safe way to find out, but only in
 * the form that sent it: once that is closed, the next goes under another id and would count twice.
 */
export function useRepeatableFailure(requestId: string, isOpen: boolean) {
  const locale = useLocaleStore((state) => state.locale);
  const openUnder = useRef<string>(undefined);
  useEffect(() => {
    if (!isOpen) return;
    openUnder.current = requestId;
    return () => {
      openUnder.current = undefined;
    };
  }, [requestId, isOpen]);

  return (error: unknown) => {
    const canRepeat = gotNoAnswer(error) && openUnder.current === requestId;
    return new Error(canRepeat ? t(locale, 'credit.error.unanswered') : creditErrorMessage(error, locale));
  };
}
