/*
 * Lists the customers whose referrals did best in a period and exports that list as a CSV file.
 * The query supplies the rows, and its flags decide whether a skeleton, an error, an empty text or
 * the list is shown. While a new period loads, the rows of the previous one stay visible but are
 * marked as outdated. The export uses the rows already on the screen and sends no request for
 * them.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import type { DayRange } from '@/lib/time/dates';
import { exportCsv } from '@/platform/files/shareFile';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { Outdated } from '@/ui/Outdated';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/customers/referral';
import { useTopReferrersQuery } from './api';
import { referralErrorMessage } from './codes';
import { topReferrersFile } from './reports';

export function TopReferrers({ range }: { range: DayRange | null }) {
  const t = useT();
  const toast = useToast();
  const { tabular } = useUi();
  const locale = useLocale();
  // `run` wraps the export so that a second press cannot start another one while the first is
  // busy.
  const { run, busy } = useOneAtATime();
  // `rows` is an empty list both before the first response and after an error without data, so its
  // length alone does not prove that the period has no referrers. The flags below are needed for
  // that.
  const { data: rows = [], error, isPending, isPlaceholderData, refetch } = useTopReferrersQuery(range);

  // Catches its own errors, because the button has no other place to show them.
  async function exportTop() {
    try {
      // Building the text is inside the `try` too, so a failure there gives the same message as a
      // failure to share the file.
      const { name, text } = topReferrersFile(rows, range);
      await exportCsv(name, text);
    } catch {
      toast.error(t('referral.reports.exportFailed'));
    }
  }

  // The "none" text needs a finished, successful load of this very period. If the previous period
  // was empty, its placeholder is an empty list, so the skeleton is shown instead. The error line
  // and the rows do not exclude each other: after a failed re-read, the query still has its old
  // rows, and both are visible.
  return (
    <SectionCard title={t('referral.reports.top')}>
      {(isPending || (isPlaceholderData && rows.length === 0)) && <SkeletonRows count={3} withIcon={false} />}
      {error && <RetryLine message={referralErrorMessage(error, locale)} onRetry={() => refetch()} />}
      {!isPending && !isPlaceholderData && !error && rows.length === 0 && <Txt v="small">{t('referral.reports.none')}</Txt>}
      {rows.length > 0 && (
        <Outdated when={isPlaceholderData} style={styles.rows}>
          {rows.map((row, i) => (
            <Inset key={row.customer_id} radius="inner">
              <View style={styles.line}>
                <Txt v="bodyBold" numberOfLines={1} style={styles.name}>{`${i + 1}. ${row.name || `#${row.customer_id}`}`}</Txt>
                <Txt v="bodyBold" style={tabular}>
                  {formatCurrency(row.revenue)}
                </Txt>
              </View>
              <Txt v="small">
                {t('referral.reports.topLine', {
                  invited: num(row.invited),
                  ordered: num(row.ordered),
                  rewarded: num(row.rewarded),
                  cost: formatCurrency(row.reward_cost),
                })}
              </Txt>
            </Inset>
          ))}
          <Button
            size="sm"
            variant="soft"
            icon="download"
            label={t('referral.reports.export')}
            loading={busy}
            // While another period loads, the rows still belong to the previous period, so do not export them.
            disabled={isPlaceholderData}
            onPress={() => run(exportTop)}
          />
        </Outdated>
      )}
    </SectionCard>
  );
}

/**
 * `name` takes the space that the amount leaves, so a long name is cut off and the amount stays
 * whole.
 */
const styles = StyleSheet.create({
  rows: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
