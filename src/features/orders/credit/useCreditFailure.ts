import { useRepeatableFailure } from '@/ui/hooks/useRepeatableFailure';
import '@/texts/orders/credit';
import { creditErrorMessage } from './messages';

export const useCreditFailure = (requestId: string, isOpen: boolean) =>
  useRepeatableFailure(requestId, { isOpen, unanswered: 'credit.error.unanswered', textOf: creditErrorMessage });
