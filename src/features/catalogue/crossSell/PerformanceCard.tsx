/*
 * Shows the cross-sell results of a chosen period: totals as tiles, then one row per placement and
 * one per top product. The parent owns the period and the query; a chip reports a new number of
 * days, which is part of the query key and so leads to its own cached result. Totals and rows get
 * their texts from the same formatter, so they treat missing figures alike. While another period
 * loads, the query keeps the previous figures in place and the skeleton does not return.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatIdr } from '@/lib/numbers/money';
import { formatCount } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { SkeletonStats } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard, SectionHead } from '@/ui/tiles/SectionCard';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import '@/texts/catalogue/crossSell';
import type { useCrossSellPerformanceQuery } from './api';
import type { CrossSellFigures } from './crossSellRecords';
import { crossSellErrorMessage } from './errors';

/**
 * The first item of each pair is used as the key into the totals and as the end of the text key,
 * so the names must match both. `as const` keeps them as literal types; as plain strings they
 * could not index the totals.
 */
const TILES = [
  ['clicks', 'mouse-pointer'],
  ['adds', 'shopping-cart'],
  ['orders', 'file-text'],
  ['revenue', 'credit-card'],
] as const;

/**
 * Number accepts numeric strings as well as numbers. A missing figure, or missing totals as a
 * whole, is formatted as 0 and not as NaN.
 */
const figureTexts = (figures: CrossSellFigures | undefined, locale: AppLocale) => ({
  clicks: formatCount(Number(figures?.clicks ?? 0), locale),
  adds: formatCount(Number(figures?.adds ?? 0), locale),
  orders: formatCount(Number(figures?.orders ?? 0), locale),
  revenue: formatIdr(Number(figures?.revenue ?? 0)),
});

type Props = { query: ReturnType<typeof useCrossSellPerformanceQuery>; days: number; onDays: (days: number) => void };

export function PerformanceCard({ query, days, onDays }: Props) {
  const t = useT();
  const locale = useLocale();
  // A successful response can hold null here. Then the card shows only its heading and the chips.
  const figures = query.data?.data;
  const { from, to } = query.data?.meta ?? {};
  const totals = figureTexts(figures?.totals, locale);
  // The two lists differ when empty: the placements disappear together with their heading, while
  // the top products keep the heading and show a text.
  const placements = rowsOf(figures?.by_placement);
  const products = rowsOf(figures?.top_products);

  // Rows without a readable title fall back to their code: a placement whose translation is empty
  // shows its raw value, and a product without a name, for example with id 12, shows "#12". The
  // date range needs both ends.
  return (
    <SectionCard title={t('crossSell.perf.title')} subtitle={t('crossSell.perf.subtitle')}>
      <ChipTabs
        options={[7, 30, 90].map((key) => ({ key, label: t('crossSell.perf.days', { days: key }) }))}
        value={days}
        onChange={onDays}
      />
      {query.isLoading && <SkeletonStats count={4} bare />}
      <FieldError message={query.error && crossSellErrorMessage(query.error, locale)} />
      {figures && (
        <>
          <View style={statGrid}>
            {TILES.map(([figure, icon]) => (
              <StatTile key={figure} icon={icon} label={t(`crossSell.perf.${figure}`)} value={totals[figure]} />
            ))}
          </View>
          {!!from && !!to && <Txt v="tiny">{t('crossSell.perf.range', { from, to })}</Txt>}
          {placements.length > 0 && (
            <View style={styles.rows}>
              <SectionHead v="bodyBold" title={t('crossSell.perf.byPlacement')} />
              {placements.map((row) => (
                <StatRow key={row.placement} title={t(`crossSell.placement.${row.placement}`) || row.placement} figures={row} />
              ))}
            </View>
          )}
          <View style={styles.rows}>
            <SectionHead v="bodyBold" title={t('crossSell.perf.topProducts')} />
            {products.length === 0 && <Txt v="small">{t('crossSell.perf.empty')}</Txt>}
            {products.map((row) => (
              <StatRow key={row.product_id} title={row.product_name || `#${row.product_id}`} figures={row} />
            ))}
          </View>
          <Txt v="tiny">{t('crossSell.perf.note')}</Txt>
        </>
      )}
    </SectionCard>
  );
}

function StatRow({ title, figures }: { title: string; figures: CrossSellFigures }) {
  const t = useT();
  const { tabular } = useUi();
  const locale = useLocale();
  // Revenue stands beside the title. The rest, clicks, adds and orders, goes into the detail text
  // as formatted strings, so these names must match the placeholders of that text.
  const { revenue, ...counts } = figureTexts(figures, locale);
  return (
    <Inset>
      <View style={styles.line}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.title}>
          {title}
        </Txt>
        <Txt v="bodyBold" style={tabular}>
          {revenue}
        </Txt>
      </View>
      <Txt v="small">{t('crossSell.perf.rowDetail', counts)}</Txt>
    </Inset>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1 },
});
