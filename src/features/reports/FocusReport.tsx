import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { type Pair, usePick } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { compactIdr } from '@/lib/numbers/money';
import { formatCount } from '@/lib/numbers/number';
import { reportLabel } from '@/texts/reports/reportLabels';
import { BentoCell, BentoGrid, BentoTile, useBentoPalette } from '@/ui/bento/BentoTile';
import { RankedList } from '@/ui/charts/RankedList';
import { TileTitle } from '@/ui/charts/TileTitle';
import { ChartTile, isRanked } from './ChartTile';
import {
  buildReportCharts,
  buildReportDetails,
  buildReportSummary,
  MONEY_LABELS,
  type ReportChartCard,
  type ReportDetailRow,
  type ReportFocus,
  rankingTitleLabel,
  reportHeroFigure,
  reportHeroLabel,
} from './focusDefinitions';
import type { ReportOverview } from './overviewApi';

const RANKING: Pair = { id: 'Peringkat', en: 'Ranking' };
const SHOW_MORE: Pair = { id: 'Tampilkan lebih banyak', en: 'Show more' };
const SHOW_LESS: Pair = { id: 'Tampilkan lebih sedikit', en: 'Show less' };

const hasValues = ({ data }: ReportChartCard) => data.some(({ value }) => value > 0);
export const hasReport = (focus: ReportFocus, report: ReportOverview): boolean =>
  reportHeroFigure(focus, report) > 0 ||
  buildReportCharts(focus, report).some(hasValues) ||
  buildReportDetails(focus, report).length > 0;

type Props = {
  focus: ReportFocus;
  report: ReportOverview;
  title: string;
  period: string;
  isFetching: boolean;
  expanded: boolean;
  onExpand: (expanded: boolean) => void;
};

/** The content of one report: its main number, the charts and a ranking. */
export function FocusReport({ focus, report, title, period, isFetching, expanded, onExpand }: Props) {
  const pick = usePick();
  const locale = useLocale();
  const label = (text: string) => reportLabel(text, locale);
  const rupiah = (amount: number) => compactIdr(amount, locale);

  const allCards = buildReportCharts(focus, report);
  const cards = allCards.filter(hasValues);
  const hasRankedCard = cards.some(isRanked);
  const ranking = hasRankedCard || focus === 'overview' || focus === 'sales' ? [] : buildReportDetails(focus, report);
  const canExpand = ranking.length > 6 || (hasRankedCard && allCards.some(({ type, data }) => type === 'bar' && data.length > 5));

  const rankedRow = ({ title: name, eyebrow, ...row }: ReportDetailRow) => {
    const usesSecondValue = MONEY_LABELS.has(row.secondaryDetailLabel ?? '');
    const value = usesSecondValue ? (row.secondaryDetailValue ?? 0) : row.detailValue;
    const isMoney = usesSecondValue || MONEY_LABELS.has(row.detailLabel);
    return { label: label(name), value, display: isMoney ? rupiah(value) : formatCount(value, locale), note: label(eyebrow) };
  };

  return (
    <>
      <BentoGrid>
        <BentoCell span={2}>
          <Hero focus={focus} report={report} caption={`${title} · ${period}${isFetching ? ' …' : ''}`} />
        </BentoCell>
        {cards.map((card) => (
          <BentoCell key={card.id} span={2}>
            <ChartTile card={card} period={period} expanded={expanded} />
          </BentoCell>
        ))}
        {ranking.length > 0 && (
          <BentoCell span={2}>
            <BentoTile>
              <TileTitle title={`${pick(RANKING)} · ${label(rankingTitleLabel(focus) ?? '')}`} />
              <RankedList data={ranking.map(rankedRow)} limit={expanded ? 30 : 6} />
            </BentoTile>
          </BentoCell>
        )}
      </BentoGrid>
      {canExpand && (
        <Button
          variant="soft"
          block
          label={pick(expanded ? SHOW_LESS : SHOW_MORE)}
          onPress={() => onExpand(!expanded)}
          style={styles.more}
        />
      )}
    </>
  );
}

function Hero({ focus, report, caption }: Pick<Props, 'focus' | 'report'> & { caption: string }) {
  const locale = useLocale();
  const tone = focus === 'inventory' ? 'warning' : 'accent';
  const { fg, muted } = useBentoPalette(tone);
  const figure = reportHeroFigure(focus, report);
  return (
    <BentoTile
      tone={tone}
      label={reportLabel(reportHeroLabel(focus), locale)}
      value={focus === 'overview' ? compactIdr(figure, locale) : formatCount(figure, locale)}
      caption={caption}
      style={styles.hero}
    >
      <View style={styles.summary}>
        {buildReportSummary(focus, report).map(({ label, value }) => (
          <View key={label} style={styles.item}>
            <Txt v="small" color={muted}>
              {reportLabel(label, locale)}
            </Txt>
            <Txt v="bodyBold" color={fg}>
              {MONEY_LABELS.has(label) ? compactIdr(value, locale) : formatCount(value, locale)}
            </Txt>
          </View>
        ))}
      </View>
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  hero: { minHeight: 150 },
  summary: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, marginTop: 6 },
  item: { minWidth: 80 },
  more: { marginTop: 12 },
});
