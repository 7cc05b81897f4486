/*
 * Loads the reports about one review and shows each with its reason, state, note, time and kind of
 * reporter. The query result passes through a fixed order of checks: failure, loading, empty list,
 * then the rows. Reasons go through `reportReasonKey`, so a code outside the known list still gets
 * a text.
 */
import { StyleSheet, View } from 'react-native';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { StatusChip } from '@/ui/bento/StatusChip';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/storefront/reviews';
import { useReviewReportsQuery } from './api';
import { reviewErrorMessage } from './errors';
import { Section, useReviewTime } from './ReviewContent';
import { type ReviewReport, reportReasonKey } from './records';

/** The reports of readers about a review. */
export function ReviewReports({ id }: { id: number }) {
  const t = useT();
  const { data, error, refetch } = useReviewReportsQuery(id);
  // The hook is called on each render, also without an error, because React needs the same hooks
  // in the same order.
  const failure = useErrorTranslator(reviewErrorMessage)(error);

  function content() {
    // This check comes first, so a failed re-read shows the retry line even if the query still
    // holds reports from an earlier read.
    if (failure) return <RetryLine message={failure.message} onRetry={refetch} />;
    // `data` is undefined until the first read succeeds. An empty list is truthy and goes on to
    // the next check.
    if (!data) return <SkeletonRows count={2} withIcon={false} />;
    if (data.length === 0) return <Txt v="small">{t('reviews.reportsNone')}</Txt>;
    return data.map((report) => <Report key={report.id} report={report} />);
  }
  return <Section title={t('reviews.reportsTitle')}>{content()}</Section>;
}

function Report({ report }: { report: ReviewReport }) {
  const t = useT();
  const timeOf = useReviewTime();
  // Computed for open reports too, but displayed only if `resolved_at` is set. Any resolution
  // other than HIDDEN, including null, reads as dismissed.
  const outcome = report.resolution === 'HIDDEN' ? 'reviews.reportResolvedHidden' : 'reviews.reportResolvedDismissed';
  const reporter = t(isOn(report.by_customer) ? 'reviews.reportByCustomer' : 'reviews.reportByVisitor');
  return (
    <Inset style={styles.report}>
      <View style={styles.head}>
        <Txt v="bodyBold" style={styles.reason}>
          {t(reportReasonKey(report.reason))}
        </Txt>
        {report.resolved_at ? <StatusChip label={t(outcome)} /> : <StatusChip label={t('reviews.reportOpen')} tone="danger" />}
      </View>
      {!!report.note && <Txt>{report.note}</Txt>}
      <Txt v="tiny">{`${timeOf(report.created_at)} · ${reporter}`}</Txt>
    </Inset>
  );
}

/**
 * `reason` takes the free width of the row, which keeps the status chip at the far edge.
 */
const styles = StyleSheet.create({
  report: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  reason: { flex: 1 },
});
