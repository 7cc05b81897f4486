import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { StatusChip } from '@/ui/bento/StatusChip';
import { statGrid } from '@/ui/tiles/StatTile';
import '@/texts/storefront/storefrontAnalytics';
import { deltaView } from './figures';
import type { AnalyticsReport, FigureKey } from './records';
import { useFigures } from './useFigures';

const TONES = { up: 'success', down: 'danger', flat: 'neutral', none: 'neutral' } as const;

export function KpiGrid({ report: { overview } }: { report: AnalyticsReport }) {
  const { t, locale, countText, rateText, moneyText } = useFigures();
  const { accent } = useTheme();
  const { tabular } = useUi();
  const approximateSign = overview?.current?.visitors_exact === false ? '≈ ' : '';
  const tiles: [key: FigureKey, label: string, icon: string, format: (value: number) => string][] = [
    ['visitors', 'sfAnalytics.kpi.visitors', 'user', (value) => approximateSign + countText(value)],
    ['sessions', 'sfAnalytics.kpi.sessions', 'mouse-pointer', countText],
    ['paid_orders', 'sfAnalytics.kpi.paidOrders', 'file-text', countText],
    ['revenue', 'sfAnalytics.kpi.revenue', 'credit-card', moneyText],
    ['conversion_rate', 'sfAnalytics.kpi.conversion', 'trending-up', (value) => rateText(value, 2)],
    ['average_order_value', 'sfAnalytics.kpi.aov', 'shopping-bag', moneyText],
  ];
  return (
    <View style={statGrid}>
      {tiles.map(([key, label, icon, format]) => {
        const value = num(overview?.current?.[key]);
        const delta = deltaView(overview?.change?.[key], !!overview?.previous, value, locale);
        return (
          <Card key={key} style={styles.tile}>
            <View style={styles.head}>
              <Icon name={icon} size={18} color={accent} />
              <StatusChip label={delta.label} tone={TONES[delta.tone]} />
            </View>
            <Txt v="small" numberOfLines={1}>
              {t(label)}
            </Txt>
            <Txt v="heading" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.6} style={tabular}>
              {format(value)}
            </Txt>
          </Card>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { flexBasis: '47%', flexGrow: 1, padding: 14, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 4 },
});
