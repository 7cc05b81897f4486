import { useState } from 'react';
import { isWriteUnconfirmed } from '@/core/api/send';
import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { useRepeatableFailure } from '@/ui/hooks/useRepeatableFailure';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/stockAdjustments';
import type { BulkAdjustmentRequest, StockAdjustmentRecord } from '../adjustmentRecords';
import { stockErrorMessage } from '../errors';

const isPostedAs = (posted: StockAdjustmentRecord[], { lines, reason, branch_id }: BulkAdjustmentRequest) =>
  posted.length === lines.length &&
  lines.every((line) =>
    posted.some(
      (row) =>
        row.product_id === line.product_id &&
        (row.product_variant_id ?? null) === line.product_variant_id &&
        row.reason === reason &&
        (!branch_id || row.branch_id === branch_id) &&
        ('new_qty' in line ? Number(row.qty_after) === line.new_qty : Number(row.qty_delta) === line.qty_delta),
    ),
  );

/** Whether the user has changed `input` since the error `refusal` appeared. */
function useIsOutdated(refusal: string | null, input: unknown[]): boolean {
  const [atRefusal, setAtRefusal] = useState({ refusal, input });
  if (atRefusal.refusal !== refusal) setAtRefusal({ refusal, input });
  return input.some((value, i) => value !== atRefusal.input[i]);
}

type Form = Pick<CrudForm<{ requestId: string }>, 'values' | 'modal' | 'fieldErrors'>;

/** Handles failures in both adjustment forms. */
export function usePosting({ values: { requestId }, modal, fieldErrors }: Form, input: unknown[]) {
  const locale = useLocale();
  const toast = useToast();
  const failureOf = useRepeatableFailure(requestId, {
    isOpen: modal.open,
    unanswered: 'stockAdj.unanswered',
    textOf: stockErrorMessage,
  });
  const [unconfirmedId, setUnconfirmedId] = useState<string>();
  const mayBePosted = unconfirmedId === requestId;
  const isErrorOutdated = useIsOutdated(modal.errorMessage, input) && !mayBePosted && !Object.values(fieldErrors).some(Boolean);

  return {
    mayBePosted,
    modal: isErrorOutdated ? { ...modal, errorMessage: null } : modal,
    failureOf(error: unknown): Error {
      if (isWriteUnconfirmed(error)) setUnconfirmedId(requestId);
      return failureOf(error);
    },
    /** If the first request was saved, the back end ignores changes that the user made before the retry. */
    warnIfReplayed(posted: StockAdjustmentRecord[], request: BulkAdjustmentRequest) {
      if (mayBePosted && !isPostedAs(posted, request))
        toast.show({ message: t(locale, 'stockAdj.replayed'), variant: 'warning', duration: 10_000 });
    },
  };
}
