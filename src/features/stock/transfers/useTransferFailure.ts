import { useRepeatableFailure } from '@/ui/hooks/useRepeatableFailure';
import '@/texts/stock/purchasing';
import { transferErrorMessage } from './messages';

export const useTransferFailure = (requestId: string, isOpen = true) =>
  useRepeatableFailure(requestId, { isOpen, unanswered: 'po.receive.unanswered', textOf: transferErrorMessage });
