import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { percentText } from '@/lib/numbers/quantity';
import { BentoNote } from '@/ui/bento/BentoControls';
import { ClosedPage } from '@/ui/ClosedPage';
import { useLoadMore } from '@/ui/crud/paging';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/orders/credit';
import '@/texts/periods';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { Loaded } from '@/ui/crud/Loaded';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { AgingCard } from './AgingCard';
import { useAgingQuery, useCreditSummaryQuery } from './api';
import { BUCKETS, type CreditSummary, type Debtor } from './records';
import { accountPath, agingFile, customerLabel } from './rules';

export function CreditReportScreen() {
  const t = useT();
  if (useIsCashier())
    return <ClosedPage title={t('credit.report.forbiddenTitle')} description={t('credit.report.forbiddenDescription')} />;
  return <CreditReport />;
}

function CreditReport() {
  const t = useT();
  const router = useRouter();
  const { share } = useShareCsv();
  const aging = useAgingQuery();
  const summary = useCreditSummaryQuery();
  const debtors = rowsOf(aging.data?.customers);
  const { visible, button } = useLoadMore(debtors);

  return (
    <DashboardFrame refreshing={aging.isRefetching} onRefresh={() => Promise.all([aging.refetch(), summary.refetch()])}>
      <BentoNote>{t('credit.report.subtitle')}</BentoNote>
      <Loaded query={aging} stats={4} errorTitle={t('credit.report.loadFailed')}>
        {(report) => (
          <>
            {summary.data && <Figures {...summary.data} />}
            <AgingCard report={report} />
            <SectionCard title={t('credit.report.byCustomer')}>
              {debtors.length === 0 && <Txt v="small">{t('credit.report.noDebt')}</Txt>}
              {visible.map((debtor) => (
                <DebtorLines
                  key={debtor.customer_id}
                  debtor={debtor}
                  onOpen={() => router.push(accountPath(debtor.customer_id, debtor.customer_name))}
                />
              ))}
              {button}
            </SectionCard>
            <Button
              block
              variant="surface"
              icon="download"
              label={t('stockAdj.exportCsv')}
              disabled={debtors.length === 0}
              onPress={() => share(agingFile(report.as_of, debtors))}
            />
          </>
        )}
      </Loaded>
    </DashboardFrame>
  );
}

function Figures({ outstanding, overdue, overdue_pct, period }: CreditSummary) {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  const { dso = null, collection_rate_pct: collectionRate = null } = period ?? {};
  return (
    <View style={statGrid}>
      <StatTile label={t('credit.report.outstanding')} value={formatIdr(outstanding)} />
      <StatTile
        label={t('credit.report.overdue')}
        value={formatIdr(overdue)}
        caption={(overdue_pct ?? null) !== null && `(${percentText(overdue_pct, locale)})`}
        color={overdue > 0 ? color.danger : color.success}
      />
      <StatTile label={t('credit.report.dso')} value={dso === null ? '-' : t('credit.report.days', { days: num(dso) })} />
      <StatTile
        label={t('credit.report.collectionRate')}
        value={collectionRate === null ? '-' : percentText(collectionRate, locale)}
      />
    </View>
  );
}

function DebtorLines({ debtor, onOpen }: { debtor: Debtor; onOpen: () => void }) {
  const t = useT();
  const { tabular } = useUi();
  const ages = BUCKETS.map((bucket) => debtor[bucket] > 0 && `${t(`credit.bucket.${bucket}`)}: ${formatIdr(debtor[bucket])}`);
  return (
    <View style={styles.debtor}>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
          {customerLabel(debtor)}
        </Txt>
        <Txt v="bodyBold" style={tabular}>
          {formatIdr(debtor.total)}
        </Txt>
      </View>
      <Txt v="small">{joinWithDots(...ages) || '-'}</Txt>
      <Button
        size="sm"
        variant="soft"
        label={t('credit.invoice.viewAccount')}
        accessibilityLabel={`${t('credit.invoice.viewAccount')}: ${customerLabel(debtor)}`}
        onPress={onOpen}
        style={styles.open}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  debtor: { gap: 4 },
  head: { flexDirection: 'row', gap: 12 },
  name: { flex: 1 },
  open: { alignSelf: 'flex-start' },
});
