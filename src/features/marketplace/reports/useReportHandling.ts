/*
 * Holds the state and the writes behind the detail sheet of one report. `step` says which dialog
 * is visible, `fields` holds what the user typed there, and the writes share one `submit` and so
 * one `busy` and one `error`. Two of them first compare what the user saw with a fresh read: a
 * move to `REVIEWING` compares the status, and a provider no-show compares the refund. Leaving a
 * report resets the submit state, the step and the refund.
 */
import { useEffect, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { providerOutcome, refundOf } from '@/features/bookings/sheets/sheetRules';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import '@/texts/bookings/bookingWords';
import '@/texts/marketplace/customerReports';
import { type SubmitOptions, useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { useStaleCheck } from '@/ui/hooks/useStaleCheck';
import { useStaleRecordCheck } from '@/ui/hooks/useStaleRecordCheck';
import { useSellerLifecycleMutation } from '../sellers/api';
import { fetchReport, REPORTS, useReportProviderNoShowMutation, useShopReportQuery, useUpdateShopReportMutation } from './api';
import type { CustomerReport, ReportStatus } from './records';
import { useReportNote } from './useReportNote';

type Step = 'detail' | 'noShow' | 'dismiss' | 'suspend';

const EMPTY_FIELDS = { reason: '', method: 'TRANSFER', note: '' };

/**
 * Joins the kind of refund and its amount into one string, such as `REFUND_DUE 50000`, so that a
 * single comparison notices a change in either.
 */
function refundTerms({ actions }: CustomerReport): string {
  const policy = actions?.provider_no_show?.policy;
  return `${policy?.money} ${num(policy?.refund_amount)}`;
}

/** The actions for the open report, and `step`, which says whether the report or one of the dialogs is visible. */
export function useReportHandling(id: number | null) {
  const t = useT();
  const locale = useLocale();
  const query = useShopReportQuery(id);
  const update = useUpdateShopReportMutation();
  const recordNoShow = useReportProviderNoShowMutation();
  const moveSeller = useSellerLifecycleMutation();
  const stopIfStale = useStaleCheck(REPORTS);
  const { submit, reset, busy, error } = useCrudSubmit();
  const isStillOpen = useIsStillOpen(String(id), id !== null);
  const note = useReportNote(query.data);
  const [step, setStep] = useState<Step>('detail');
  const [fields, setFields] = useState(EMPTY_FIELDS);
  const [refund, setRefund] = useState<{ amount: number; orderId: number }>();

  useEffect(() => {
    if (id === null) return;
    // Runs when the id changes or the component unmounts, so the error, dialog or refund of one
    // report does not show up on the next.
    return () => {
      reset();
      setStep('detail');
      setRefund(undefined);
    };
  }, [id, reset]);

  // The request contains no amount, so check first that the amount of the refund is still the same as in the dialog.
  const { check: checkRefund } = useStaleRecordCheck({
    open: step === 'noShow',
    live: query.data,
    read: (): Promise<CustomerReport | undefined> => fetchReport(id!),
    // A missing record or an action that is no longer available counts as unchanged, so just a
    // real difference in the terms gives false. `REFUND_DUE 50000` against `REFUND_DUE 40000`
    // does, and the message about changed money fits that case.
    compare: (now, shown) =>
      !now || !shown || !isOn(now.actions?.provider_no_show?.available) || refundTerms(now) === refundTerms(shown),
    words: 'booking.err.moneyChanged',
    stale: [REPORTS],
  });

  /** Closes the dialog of a write. Keeps a dialog that the user has opened during the write. */
  const closeStep = () => isStillOpen() && setStep((current) => (current === step ? 'detail' : current));

  // `back` also goes through here, so leaving a dialog empties its fields and sets the refund
  // method back to `TRANSFER`.
  function openStep(next: Step) {
    if (next !== 'dismiss') reset();
    setFields(EMPTY_FIELDS);
    setStep(next);
  }

  async function move(report: CustomerReport, status: ReportStatus) {
    // Calls `fetchReport` directly instead of reading the query's data, which may be as old as the
    // status on the screen.
    const isAsShown = async () => (await fetchReport(report.id)).status === report.status;
    // The status "REVIEWING" also reopens a closed report, so first check that no colleague has closed the report.
    const check = status === 'REVIEWING' ? () => stopIfStale(isAsShown, 'r19.err.REPORT_INVALID_STATE') : undefined;
    // An edited but unsaved note is sent along with the new status. If the note is unedited,
    // `note.change` is empty and the stored note stays.
    const write = () => update({ id: report.id, status, ...note.change });
    await submit(write, { check, successMessage: t('r19.rep.updated') });
    // Runs whatever `submit` returned. The suspension and the no-show instead keep their dialog
    // open unless `submit` reports success, so the typed fields are still there for another try.
    closeStep();
  }

  const saveNote = (report: CustomerReport) =>
    submit(() => update({ id: report.id, ...note.change }), { successMessage: t('r19.rep.noteSaved') });

  // Changes the seller, not the report: neither a status nor a note of the report is sent, so an
  // edited note stays in the editor.
  async function suspend({ seller }: CustomerReport) {
    if (!seller?.id) return;
    const write = () => moveSeller({ id: seller.id, action: 'suspend', reason: fields.reason.trim() });
    if (await submit(write, { successMessage: t('r19.rep.suspended') })) closeStep();
  }

  async function recordProviderNoShow(report: CustomerReport) {
    const needsRefund = report.actions?.provider_no_show?.policy?.money === 'REFUND_DUE';
    // The success message depends on the response, so `write` sets it later on this same object.
    // Passing a copy to `submit` would lose the message.
    const options: SubmitOptions = { check: checkRefund };
    async function write() {
      // Blank texts and an undefined refund method are dropped by the mutation, so the method is
      // sent only if a refund is due.
      const response = await recordNoShow({
        id: report.id,
        reason: fields.reason.trim(),
        refund_method: needsRefund ? fields.method : undefined,
        resolution_note: fields.note.trim(),
      });
      const outcome = { ...response.outcome, order_status: undefined };
      const [amount, orderId] = [refundOf(outcome), report.booking?.sales_id];
      options.successMessage = providerOutcome(outcome, 'no-show', locale).message;
      // The user may have left the report while the write was running. Without `isStillOpen`, the
      // refund of this report could appear on another one.
      if (amount > 0 && orderId && isStillOpen()) setRefund({ amount, orderId });
      // If the user typed no note in this dialog, keep the text in the report's own note field.
      if (response.report && fields.note.trim()) note.resetTo(response.report);
    }
    if (await submit(write, options)) closeStep();
  }

  return {
    ...{ query, note, step, fields, refund, busy, error },
    ...{ openStep, move, saveNote, suspend, recordProviderNoShow },
    back: () => openStep('detail'),
    changeFields: (changes: Partial<typeof fields>) => setFields((current) => ({ ...current, ...changes })),
  };
}

export type ReportHandling = ReturnType<typeof useReportHandling>;
