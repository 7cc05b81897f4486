import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { compactIdr, formatIdr, unbroken } from '@/lib/numbers/money';
import { formatCount } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { RankedList } from '@/ui/charts/RankedList';
import { TileTitle } from '@/ui/charts/TileTitle';
import '@/texts/money/expenseCategories';
import '@/texts/reports/profitLoss';
import { figureOf } from './overviewApi';
import type { ProfitLossReport } from './profitLossApi';
import { Statement } from './Statement';

type Props = { report: ProfitLossReport };

export function profitSentence(report: ProfitLossReport, locale: AppLocale): string {
  const [collected, expenses, profit] = [report.collected, report.total_expenses, report.net_profit].map(figureOf);
  const inIndonesian = locale === 'id';
  if (!collected && !expenses && !profit)
    return inIndonesian ? 'Belum ada penjualan atau biaya di periode ini.' : 'No sales or expenses in this period yet.';
  const [profitText, salesText] = [Math.abs(profit), collected].map((amount) => unbroken(compactIdr(amount, locale)));
  return inIndonesian
    ? `${profit < 0 ? 'Rugi' : 'Laba bersih'} ${profitText} dari penjualan ${salesText}`
    : `${profit < 0 ? 'Net loss' : 'Net profit'} ${profitText} on ${salesText} sales`;
}

export function ProfitLoss({ report }: Props) {
  const t = useT();
  const locale = useLocale();
  const netProfit = figureOf(report.net_profit);
  const margin = (percent: unknown) => {
    if (percent == null || !Number.isFinite(Number(percent))) return t('profitLoss.marginNa');
    const rounded = Math.round(Number(percent) * 10) / 10 || 0;
    return t('profitLoss.margin', { value: formatCount(rounded, locale) });
  };
  return (
    <BentoGrid>
      <BentoCell span={2}>
        <Txt v="title">{profitSentence(report, locale)}</Txt>
      </BentoCell>
      {figureOf(report.cost_coverage_pct) < 100 && (
        <BentoCell span={2}>
          <CoverageWarning report={report} />
        </BentoCell>
      )}
      <BentoCell span={2}>
        <BentoTile
          tone={netProfit < 0 ? 'danger' : 'accent'}
          label={t('profitLoss.netProfit')}
          value={formatIdr(netProfit)}
          caption={margin(report.net_margin_pct)}
          style={styles.profit}
        />
      </BentoCell>
      <BentoCell>
        <BentoTile label={t('profitLoss.netSales')} value={compactIdr(figureOf(report.net_sales), locale)} />
      </BentoCell>
      <BentoCell>
        <BentoTile
          label={t('profitLoss.grossProfit')}
          value={compactIdr(figureOf(report.gross_profit), locale)}
          caption={margin(report.gross_margin_pct)}
        />
      </BentoCell>
      <BentoCell span={2}>
        <Statement report={report} />
      </BentoCell>
      <BentoCell span={2}>
        <Expenses report={report} />
      </BentoCell>
    </BentoGrid>
  );
}

/** Warns that the real profit is lower than shown, because some sold products have no cost price. */
function CoverageWarning({ report }: Props) {
  const t = useT();
  const router = useRouter();
  const locale = useLocale();
  const { color } = useUi();
  const countText = (value: unknown) => formatCount(figureOf(value), locale);
  // Round down, so that 99.96% is not shown as 100%.
  const covered = Math.floor(figureOf(report.cost_coverage_pct) * 10) / 10;
  return (
    <BentoTile tone="warning" icon="alert-triangle" onPress={() => router.push('/products')}>
      <Txt v="smallBold" color={color.warning}>
        {t('profitLoss.coverageWarning', { pct: countText(covered) })}
      </Txt>
      <Txt v="small" color={color.warning}>
        {t('profitLoss.coverageDetail', { withCost: countText(report.units_with_cost), sold: countText(report.units_sold) })}
      </Txt>
      <Txt v="smallBold" color={color.warning}>
        {t('profitLoss.addCostPrices')} ›
      </Txt>
    </BentoTile>
  );
}

function Expenses({ report }: Props) {
  const t = useT();
  const router = useRouter();
  const locale = useLocale();
  const rows = rowsOf(report.expenses_by_category)
    .map(({ category, amount }) => ({
      label: t(`expenses.category.${category}`) || category || '-',
      value: figureOf(amount),
      display: compactIdr(figureOf(amount), locale),
    }))
    .filter(({ value }) => value !== 0)
    .sort((a, b) => b.value - a.value);
  return (
    <BentoTile>
      <TileTitle title={t('profitLoss.byCategoryTitle')} />
      {rows.length > 0 ? <RankedList data={rows} /> : <Txt v="small">{t('profitLoss.noExpenses')}</Txt>}
      <Button
        variant="soft"
        size="sm"
        label={t('profitLoss.manageExpenses')}
        onPress={() => router.push('/expenses')}
        style={styles.manage}
      />
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  profit: { minHeight: 130 },
  manage: { alignSelf: 'flex-start', marginTop: 8 },
});
