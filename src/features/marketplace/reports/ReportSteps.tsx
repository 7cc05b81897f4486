/*
 * Renders the confirmation dialogs for a report, of which the current step opens at most one.
 * Their inputs live in the handling object, and confirming calls its matching action with the
 * report. The dialogs share one busy flag and one error, so a refused action can show its reason
 * in the dialog that is still open.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { providerPolicyText } from '@/features/bookings/records/bookingTexts';
import { Remark } from '@/features/bookings/records/Remark';
import { ProviderOutcomeFields } from '@/features/bookings/sheets/ProviderOutcomeFields';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import '@/texts/bookings/bookingSheets';
import '@/texts/marketplace/customerReports';
import { useKept } from '@/kit/hooks/useKept';
import { CrudModal } from '@/ui/crud/CrudModal';
import { CrudTextField } from '@/ui/fields/CrudField';
import type { CustomerReport } from './records';
import { bookingLine, sellerLabel } from './reportLabels';
import type { ReportHandling } from './useReportHandling';

/** The dialogs that ask before a provider's no-show is recorded, a report is dismissed or a seller is suspended. */
export function ReportSteps({ report, handling }: { report: CustomerReport; handling: ReportHandling }) {
  const t = useT();
  const locale = useLocale();
  // These fields belong to the dialogs. The note typed for a no-show is separate from the note in
  // the report detail, so an unsaved text there is not touched by typing here.
  const { step, fields, changeFields, busy } = handling;
  // Shared by the three dialogs. Closing one goes back to the report instead of closing the whole
  // sheet.
  const modal = { isSaving: busy, errorMessage: handling.error, onClose: handling.back };
  // Keep the old policy during the write, because the new policy arrives before the dialog closes.
  const noShow = useKept(report.actions?.provider_no_show, !busy);
  // If the action is not available, confirming is disabled, a remark gives the reason and the
  // outcome fields get no terms. This can happen while the dialog is open, because a refetched
  // report may bring a new policy.
  const [available, policy] = [isOn(noShow?.available), noShow?.policy];

  return (
    <>
      <CrudModal
        {...modal}
        open={step === 'noShow'}
        title={t('r19.pn.title')}
        description={report.booking ? bookingLine(report.booking, locale) : undefined}
        confirmLabel={t('r19.pn.confirm')}
        confirmDisabled={!available}
        onConfirm={() => handling.recordProviderNoShow(report)}
      >
        <Txt v="small">{t('r19.pn.intro')}</Txt>
        {!available && <Remark text={providerPolicyText(policy, 'no-show', locale) || t('r19.err.REPORT_ACTION_UNAVAILABLE')} />}
        <ProviderOutcomeFields terms={available ? policy : null} values={fields} onChange={changeFields} />
        <CrudTextField
          label={t('r19.rep.note')}
          helperText={t('r19.rep.nsNoteHint')}
          multiline
          maxLength={1000}
          value={fields.note}
          onChangeText={(note) => changeFields({ note })}
        />
      </CrudModal>

      <CrudModal
        {...modal}
        open={step === 'dismiss'}
        title={t('r19.rep.dismissTitle')}
        description={t('r19.rep.dismissBody')}
        confirmLabel={t('r19.rep.act.DISMISSED')}
        onConfirm={() => handling.move(report, 'DISMISSED')}
      />

      <CrudModal
        {...modal}
        open={step === 'suspend'}
        title={t('r19.rep.suspendTitle', { name: report.seller ? sellerLabel(report.seller) : '' })}
        description={t('r19.rep.suspendBody')}
        confirmLabel={t('r19.rep.suspend')}
        danger
        onConfirm={() => handling.suspend(report)}
      >
        <CrudTextField
          label={t('r19.rep.suspendReason')}
          helperText={t('r19.rep.suspendWarn')}
          multiline
          maxLength={255}
          value={fields.reason}
          onChangeText={(reason) => changeFields({ reason })}
        />
      </CrudModal>
    </>
  );
}
