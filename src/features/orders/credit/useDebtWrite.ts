import { isWriteUnconfirmed } from '@/core/api/send';
import { newCreditRequestId } from '@/lib/net/requestId';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import type { SubmitOptions } from '@/ui/crud/useCrudSubmit';
import { useRepeatableFailure } from '@/ui/hooks/useRepeatableFailure';
import '@/texts/orders/credit';
import { type Debt, useDebtCheck, useIsPaidDownTo } from './api';
import { creditErrorMessage } from './messages';

/** A payment or a write-off that was sent and not refused, so it may be recorded. */
type SentWrite = { amount: number; details: string; debtBefore: number };

/** The values that a form for `useDebtWrite` needs. The request id stays the same until the form is opened again. */
export const newDebtWrite = (kind: 'pay' | 'wo') => ({
  requestId: newCreditRequestId(kind),
  sent: undefined as SentWrite | undefined,
});

type DebtForm = Pick<CrudForm<ReturnType<typeof newDebtWrite>>, 'opening' | 'save' | 'set' | 'values' | 'modal'>;

type DebtWrite = Pick<SubmitOptions, 'validate' | 'successMessage'> & {
  /** If this is 0, the whole debt is written off. */
  amount: number;
  /** All other values that the user has entered. */
  details: string;
  send: () => Promise<unknown>;
};

/**
 * Records a payment or a write-off, which reduces a debt. If the response is lost, the user presses the button again.
 * The second press first looks at the debt: if it is already lower by the amount, nothing is sent.
 */
export function useDebtWrite(form: DebtForm, debt: Debt, currentDebt: number) {
  const { shown, check } = useDebtCheck(debt, currentDebt, form.modal.open);
  const isPaidDownTo = useIsPaidDownTo(debt);
  const { requestId, sent } = form.values;
  const failureOf = useRepeatableFailure(requestId, {
    isOpen: form.modal.open,
    unanswered: 'credit.error.unanswered',
    textOf: creditErrorMessage,
  });

  function save({ amount, details, send, ...options }: DebtWrite) {
    const opening = form.opening.current;
    const repeated = sent?.amount === amount && sent.details === details ? sent : undefined;
    let isRecorded = false;
    async function checkIfRecorded({ debtBefore }: SentWrite) {
      // A colleague may have recorded the same payment on another device, so a retry could reduce the debt twice.
      isRecorded = await isPaidDownTo(amount ? debtBefore - amount : 0).catch((error) => Promise.reject(failureOf(error)));
    }
    async function write() {
      if (isRecorded) return;
      if (!repeated) form.set({ sent: { amount, details, debtBefore: shown } });
      await send().catch((error) => {
        // The user may have reopened the form for another payment in the meantime.
        if (!isWriteUnconfirmed(error) && opening === form.opening.current) form.set({ sent });
        throw failureOf(error);
      });
    }
    return form.save(write, { ...options, check: repeated ? () => checkIfRecorded(repeated) : check });
  }

  return { shownDebt: shown, save };
}
