/*
 * Lets staff split one open bill, either by picking items or into equal parts. The dialog shows
 * the bill that the page already has, re-reads it, and allows sending only when that read has
 * ended. The outcome of the split then decides whether the dialog closes, falls back to splitting
 * by items, or reloads the bill with an empty selection. The form's state lives in the mounted
 * dialog, while the knowledge that even splits are unsupported is shared by all later openings.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { EmptyState } from '@/kit/EmptyState';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { PosAlerts } from '@/pos/data/alerts';
import type { PosOrder } from '@/pos/data/orderRecord';
import { useTranslate } from '@/pos/language/useTranslate';
import { NotLoaded } from '@/pos/orderKit/NotLoaded';
import { useIsQuestionOpen } from '@/pos/orderKit/staleCheck';
import { BillItemsSkeleton } from '@/pos/styles/placeholders/OpsSkeletons';
import { FooterButtons, ModalShell } from './billDialogParts';
import {
  buildSplitPayload,
  getLineQty,
  isOpenBill,
  MIN_SPLIT_WAYS,
  newSplitRequestId,
  previewSplit,
  type SplitSelection,
  validateSplit,
} from './billModel';
import { readBill, reportFailure, splitBill } from './billWrites';
import { SPLIT_MODES, SplitByItems, SplitEvenly, type SplitMode } from './splitForms';

type Props = {
  isOpen: boolean;
  onClose: () => void;
  /**
   * Without an id, nothing is shown, even if `isOpen` is true.
   */
  salesId?: number | null;
  /** The bill as the page knows it. The dialog shows it until the bill has been re-read. */
  initialOrder?: PosOrder;
  /** Called when the page should re-read the bills. */
  onDone: (data: unknown) => void;
};

/** Becomes false if the back end responds that it does not support even splits. */
let evenSplitAvailable = true;

/**
 * Keeps the last known bill while it loads and after a failure. If the page passed a bill and the
 * read fails, the status is "failed" but the bill is still there, so the form stays usable. With
 * status "done" and no bill, the bill was not found.
 */
function useBill(salesId: number, initial?: PosOrder) {
  const [billState, setBillState] = useState({ bill: initial, status: 'loading' });
  // Must stay the same function for the same id. Otherwise the effect below would load again after
  // every render.
  const load = useCallback(async () => {
    setBillState(({ bill }) => ({ bill, status: 'loading' }));
    const response = await readBill(salesId);
    setBillState(({ bill }) => ({ bill: response?.bill ?? bill, status: response ? 'done' : 'failed' }));
  }, [salesId]);
  useEffect(() => void load(), [load]);
  return { ...billState, load };
}

/** Splits an open bill by its items or evenly. The form starts empty at each opening. */
export const SplitBillModal = ({ isOpen, salesId, ...props }: Props) =>
  isOpen && salesId ? <Dialog key={salesId} salesId={salesId} {...props} /> : null;

function Dialog({ salesId, initialOrder, onClose, onDone }: Omit<Props, 'isOpen'> & { salesId: number }) {
  const t = useTranslate();
  // Compares the ids as texts, so 42 and "42" match. A page's order with another id is ignored,
  // and the placeholder shows until the read ends.
  const { bill, status, load } = useBill(salesId, `${initialOrder?.id}` === `${salesId}` ? initialOrder : undefined);
  // Created once per opening and kept when a send fails, so a second try carries the same id.
  const [requestId, setRequestId] = useState(() => newSplitRequestId(salesId));
  const [mode, setMode] = useState<SplitMode>('items');
  const [selection, setSelection] = useState<SplitSelection>({});
  const [ways, setWays] = useState(MIN_SPLIT_WAYS);
  const { busy: sending, run: whileSending } = useOneAtATime();
  const lines = useMemo(() => (bill?.sales_detail ?? []).filter((line) => getLineQty(line) > 0), [bill]);

  const isDialogOpen = useIsQuestionOpen(salesId);

  const send = () =>
    whileSending(async () => {
      const request = mode === 'even' ? { ways } : buildSplitPayload(lines, selection, requestId);
      // The id from the props overrides the bill's own.
      const outcome = await splitBill({ ...bill, id: salesId }, request, isDialogOpen);
      if (outcome.status === 'done') {
        // `onDone` gets an object after a split, and null when the page should only re-read.
        onClose();
        // If the response was lost, there are no data, but the bill was split.
        onDone(outcome.data ?? {});
      } else if (mode === 'even' && outcome.status === 'refused' && outcome.notFound) {
        // Changing this variable does not render anything. `setMode` does, and that render hides
        // the choice of modes.
        evenSplitAvailable = false;
        setMode('items');
        PosAlerts.info('Split evenly is not available on this server yet.');
      } else {
        reportFailure(outcome);
        // After a refusal the page's bills still hold. After any other failure they may not, so
        // the page re-reads them.
        if (outcome.status !== 'refused') onDone(null);
        if (outcome.status === 'outdated') {
          // The selection was made from lines that have since changed.
          setSelection({});
          // Use a new id: if an earlier split with the old id was saved, the back end would ignore the next split.
          setRequestId(newSplitRequestId(salesId));
          await load();
        }
      }
    });

  // This is false if the bill is not open, and `body` relies on that too. An even split needs no
  // selection, so only the item mode is validated here.
  const footer = isOpenBill(bill) && (
    <FooterButtons
      onCancel={onClose}
      label="Split bill"
      busyLabel={sending && 'Splitting...'}
      disabled={status === 'loading' || (mode === 'items' && validateSplit(lines, selection) !== null)}
      onConfirm={send}
    />
  );

  // The order matters: the first two cases cover a missing bill, and the third a bill that was not
  // found or is no longer open. A known bill shows the form even while it is re-read.
  function body() {
    if (!bill && status === 'loading') return <BillItemsSkeleton count={4} />;
    if (!bill && status === 'failed') return <NotLoaded title="The bill could not be loaded" onRetry={load} />;
    if (!bill || !footer)
      return <EmptyState icon="file-text" title={bill ? 'Only open bills can be split.' : 'Bill not found'} />;
    // The even split uses the bill's total. If that is missing, zero or not a number, it uses the
    // subtotal of the lines with nothing selected.
    return (
      <>
        {evenSplitAvailable && <Segmented options={SPLIT_MODES} value={mode} onChange={setMode} />}
        {mode === 'items' ? (
          <SplitByItems lines={lines} selection={selection} onChange={setSelection} />
        ) : (
          <SplitEvenly
            total={Number(bill.total_price) || previewSplit(lines, {}).originalSubtotal}
            ways={ways}
            onChange={setWays}
          />
        )}
        <Txt v="small">Estimated subtotal. The server recalculates both bills, including tax and service charge.</Txt>
      </>
    );
  }

  return (
    <ModalShell
      title={t('Split bill') + (bill?.sales_no ? ` #${bill.sales_no}` : '')}
      maxWidth={640}
      onClose={onClose}
      footer={footer}
    >
      {body()}
    </ModalShell>
  );
}
