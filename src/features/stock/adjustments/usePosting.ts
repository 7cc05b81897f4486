import { useState } from 'react';
import { isUnanswered } from '@/core/api/send';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { useIsStillOpen } from '@/ui/crud/useIsStillOpen';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stockAdjustments';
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

/** What both forms do about a lost reply: they ask for a second press, and say so when that only brought back the first. */
export function usePosting(requestId: string, isOpen: boolean) {
  const locale = useLocaleStore((state) => state.locale);
  const toast = useToast();
  const isStillOpen = useIsStillOpen(requestId, isOpen);
  const [unanswered, setUnanswered] = useState<string>();
  const mayBePosted = unanswered === requestId;

  return {
    mayBePosted,
    wordsFor(error: unknown): string {
      if (!(error instanceof Error && isUnanswered(error.cause) && isStillOpen())) return stockErrorMessage(error, locale);
      setUnanswered(requestId);
      return t(locale, 'stockAdj.unanswered');
    },
    warnIfReplayed(posted: StockAdjustmentRecord[], asked: BulkAdjustmentRequest) {
      if (mayBePosted && !isPostedAs(posted, asked))
        toast.show({ message: t(locale, 'stockAdj.replayed'), variant: 'warning', duration: 10_000 });
    },
  };
}
