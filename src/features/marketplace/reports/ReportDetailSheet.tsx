/*
 * Loads one report and shows it in a modal, with loading, error and not-found states. The handling
 * hook owns the query, the current step and the error, and both the detail and the confirmation
 * dialogs read them from there. The detail modal is open only during the "detail" step, so it
 * gives way when an action opens its dialog.
 */
import { type Href, useRouter } from 'expo-router';
import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { joinWithDots } from '@/lib/text/joinWithDots';
import '@/texts/common';
import '@/texts/crud';
import '@/texts/marketplace/customerReports';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ErrorState, RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonSection } from '@/ui/skeleton/layouts';
import { ReportDetail } from './ReportDetail';
import { ReportSteps } from './ReportSteps';
import { reportCategoryLabel } from './reportLabels';
import { useReportHandling } from './useReportHandling';

type Props = { reportId: number | null; open: boolean; onClose: () => void; isOwner: boolean };

/** A report and the sheets of its actions. One sheet is visible at a time. */
export function ReportDetailSheet({ reportId, open, onClose, isOwner }: Props) {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  // The id can still be set while the sheet is closed, so the hook gets null then.
  const handling = useReportHandling(open ? reportId : null);
  const { data: report, error, refetch } = handling.query;

  // Closes first, so that the sheet does not stay open over the new page.
  function leaveTo(page: Href) {
    onClose();
    router.push(page);
  }

  // The order of the checks matters. A missing report comes first and has no retry, since another
  // attempt would not help. Other errors replace the content only if no report is loaded; after a
  // failed refresh, the old report stays visible below a retry line.
  function body() {
    if (r18ErrorCode(error) === 'NOT_FOUND') return <ErrorState title={t('r19.rep.notFound')} description="" />;
    if (!report && error)
      return <ErrorState title={t('r19.rep.loadFailed')} description={r18ErrorMessage(error, locale)} onRetry={refetch} />;
    if (!report) return <SkeletonSection />;
    return (
      <>
        {!!error && <RetryLine message={t('crud.notRefreshed')} onRetry={refetch} />}
        <ReportDetail report={report} handling={handling} isOwner={isOwner} onLeave={leaveTo} />
      </>
    );
  }

  return (
    <>
      <CrudModal
        open={open && handling.step === 'detail'}
        title={report ? joinWithDots(reportCategoryLabel(report.category, locale), `#${report.id}`) : t('r19.rep.detail')}
        cancelLabel={t('r19.rep.close')}
        errorMessage={handling.error}
        onClose={onClose}
      >
        {body()}
      </CrudModal>
      {report && <ReportSteps report={report} handling={handling} />}
    </>
  );
}
