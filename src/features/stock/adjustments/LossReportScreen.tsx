import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getCurrentRoute, getLocalizedRoute } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr, formatSignedIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatQty } from '@/lib/numbers/quantity';
import { Loaded } from '@/ui/crud/Loaded';
import { useShareCsv } from '@/ui/crud/useShareCsv';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { MoneyRow } from '@/ui/InfoRow';
import { PeriodPicker, periodOf } from '@/ui/PeriodPicker';
import { Notice } from '@/ui/tiles/Notice';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/stock/lossReport';
import '@/texts/periods';
import '@/texts/stock/stock';
import type { StockLossReport, StockLossRow } from '../adjustmentRecords';
import { useStockLossReportQuery, useStockReasonsQuery } from '../api';
import { BranchSelect } from '../BranchSelect';
import { reasonLabel } from '../format';
import { StockClosed } from '../StockClosed';
import { lossFile } from './files';
import { LossReasonRow } from './LossReasonRow';

export const LossReportScreen = () => (useIsCashier() ? <StockClosed /> : <LossReport />);

function LossReport() {
  const t = useT();
  const locale = useLocale();
  const [period, setPeriod] = useState(() => periodOf('thisMonth'));
  const [branchId, setBranchId] = useState<number | null>(null);
  const query = useStockLossReportQuery({ ...period, branch_id: branchId });
  const { data: reasons } = useStockReasonsQuery();
  const labelOf = (row: StockLossRow) => reasonLabel(row.reason, reasons, locale, row.label);

  return (
    <DashboardFrame refreshing={query.isRefetching} onRefresh={query.refetch}>
      <SectionCard
        title={getLocalizedRoute(getCurrentRoute('/stock-loss-report'), locale).label}
        subtitle={t('lossReport.subtitle')}
      >
        <PeriodPicker value={period} onChange={setPeriod} />
        <BranchSelect noneText={t('stockAdj.allBranches')} value={branchId} onChange={setBranchId} />
      </SectionCard>
      <Loaded query={query} stats={4} errorTitle={t('lossReport.loadFailed')}>
        {(report) => <Figures report={report} labelOf={labelOf} />}
      </Loaded>
    </DashboardFrame>
  );
}

function Figures({ report, labelOf }: { report: StockLossReport; labelOf: (row: StockLossRow) => string }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const router = useRouter();
  const { share } = useShareCsv();
  const { totals, by_reason: rows } = report;
  const qtyText = (count: number) => formatQty(count, locale);
  const netValue = num(totals.net_value);
  const largestLoss = Math.max(1, ...rows.map((row) => num(row.loss_value)));

  return (
    <>
      <View style={statGrid}>
        <StatTile label={t('lossReport.loss')} value={formatIdr(num(totals.loss_value))} color={color.danger} />
        <StatTile label={t('lossReport.gain')} value={formatIdr(num(totals.gain_value))} color={color.success} />
        <StatTile label={t('lossReport.net')} value={formatSignedIdr(netValue)} color={netValue < 0 ? color.danger : undefined} />
        <StatTile label={t('lossReport.adjustments')} value={qtyText(totals.count)} />
      </View>
      {totals.rows_without_cost > 0 && (
        <Notice tone="warning" icon="alert-triangle">
          <Txt v="small">{t('lossReport.withoutCost', { count: qtyText(totals.rows_without_cost) })}</Txt>
          <Button
            size="sm"
            variant="surface"
            label={t('lossReport.addCostPrices')}
            onPress={() => router.push('/products')}
            style={styles.button}
          />
        </Notice>
      )}
      <SectionCard title={t('lossReport.byReason')} subtitle={t('lossReport.byReasonSubtitle')}>
        {rows.length === 0 ? (
          <Txt v="small">{t('lossReport.empty')}</Txt>
        ) : (
          <>
            {rows.map((row) => (
              <LossReasonRow key={row.reason} row={row} label={labelOf(row)} largestLoss={largestLoss} />
            ))}
            <MoneyRow strong label={t('lossReport.total')} value={formatSignedIdr(netValue)} danger={netValue < 0} />
            <Txt v="small">{t('lossReport.totalQty', { out: qtyText(totals.qty_out), in: qtyText(totals.qty_in) })}</Txt>
          </>
        )}
      </SectionCard>
      <Button
        block
        variant="surface"
        icon="download"
        label={t('stockAdj.exportCsv')}
        disabled={rows.length === 0}
        onPress={() => share(lossFile(report, labelOf))}
      />
    </>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'flex-start', marginTop: 4 } });
