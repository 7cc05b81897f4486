import { useLocale } from '@/core/i18n/localeStore';
import { type Pair, usePick } from '@/core/i18n/translate';
import { compactIdr } from '@/lib/numbers/money';
import { compactNumber, formatCount } from '@/lib/numbers/number';
import { reportLabel } from '@/texts/reports/reportLabels';
import { BentoTile } from '@/ui/bento/BentoTile';
import { BarChart } from '@/ui/charts/BarChart';
import { RankedList } from '@/ui/charts/RankedList';
import { StackedSplit } from '@/ui/charts/StackedSplit';
import { TileTitle } from '@/ui/charts/TileTitle';
import type { ReportChartCard } from './focusDefinitions';
import { sumsByLabel } from './reportRows';
import { isMonthly, trendBars } from './trendBars';

const SOLD: Pair = { id: 'terjual', en: 'sold' };
const ORDERS: Pair = { id: 'pesanan', en: 'orders' };

/** The id of the only card of the type "bar" that has upright bars. The other cards of this type are ranked lists. */
const HOURLY_CARD_ID = 'operations-hourly';
export const isRanked = ({ id, type }: ReportChartCard): boolean => type === 'bar' && id !== HOURLY_CARD_ID;

type Props = { card: ReportChartCard; period: string; expanded: boolean };

export function ChartTile({ card, period, expanded }: Props) {
  const { id, type, title, primaryLabel, data } = card;
  const pick = usePick();
  const locale = useLocale();
  const isMoney = primaryLabel === 'Revenue' || primaryLabel === 'Discount';
  const formatValue = (value: number) => (isMoney ? compactIdr(value, locale) : compactNumber(value));

  if (type === 'line')
    return (
      <BentoTile>
        <TileTitle title={reportLabel(isMonthly(data) ? 'Monthly Sales Trend' : title, locale)} hint={period} />
        <BarChart data={trendBars(data, locale)} formatValue={formatValue} />
      </BentoTile>
    );

  const labelled = data.map((datum) => ({ ...datum, label: reportLabel(datum.label, locale) }));
  // Add up the values with the same label: the statuses "PENDING" and "PAYMENT-WAITING" are both "Awaiting payment".
  const chartData = primaryLabel === 'Orders' ? sumsByLabel(labelled) : labelled;
  const rankedItems = () =>
    [...chartData]
      .sort((a, b) => b.value - a.value)
      .map(({ secondaryValue, ...item }) => ({
        ...item,
        display: formatValue(item.value),
        note: secondaryValue
          ? `${formatCount(secondaryValue, locale)} ${pick(id === 'customer-revenue' ? ORDERS : SOLD)}`
          : undefined,
      }));
  return (
    <BentoTile>
      <TileTitle title={reportLabel(title, locale)} />
      {type === 'donut' ? (
        <StackedSplit data={chartData} formatValue={formatValue} />
      ) : id === HOURLY_CARD_ID ? (
        <BarChart data={data.map(({ label, value }) => ({ label: label.slice(0, 2), value }))} formatValue={formatValue} />
      ) : (
        <RankedList data={rankedItems()} limit={expanded ? 20 : 5} />
      )}
    </BentoTile>
  );
}
