import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { late } from '@/kit/late';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { AppLocale } from '@/lib/texts';
import { GradientFill } from '@/pos/kit/GradientFill';
import { outline } from '@/pos/kit/outline';
import { translateText } from '@/pos/phrases/translate';
import { useThemeLook } from '@/pos/theme/active';
import type { HeroFigures } from './heroFigures';
import { heroLook } from './heroLook';

const Sparkline = late(async () => (await import('./Sparkline')).default);

type Props = { figures: HeroFigures; currency?: string | null; language?: AppLocale; wide: boolean };

export function Hero({ figures, currency, language, wide }: Props) {
  const ui = useUi();
  const { color, radius, tabular } = ui;
  const shift = useThemeLook(({ theme }) => theme.gradient?.shift);
  const { from, to, soft, chip, divider } = heroLook(color.primary, color.onPrimary, shift);
  const { change, averageToday, lowStock, series } = figures;
  const values = { color: color.onPrimary, soft };
  return (
    <View style={[styles.card, wide && styles.grows, { backgroundColor: color.primary, borderRadius: radius.hero }, outline(ui)]}>
      <GradientFill from={from} to={to} />
      <View style={styles.circle} />
      <Txt v="small" color={soft}>
        Today's sales
      </Txt>
      <Txt v="display" color={color.onPrimary} numberOfLines={1} adjustsFontSizeToFit style={tabular}>
        {money(currency, figures.todayRevenue)}
      </Txt>
      <View style={styles.middle}>
        {change !== undefined && (
          <View style={[styles.chip, { backgroundColor: chip }]}>
            <Icon name={change >= 0 ? 'trending-up' : 'trending-down'} size={14} color={color.onPrimary} />
            <Txt v="smallBold" color={color.onPrimary}>
              {formatTemplate(translateText('{change}% vs yesterday', language), { change: change >= 0 ? `+${change}` : change })}
            </Txt>
          </View>
        )}
        <View style={styles.line}>
          <Sparkline values={series} color={color.onPrimary} dotColor={color.highlight} scale={wide ? 1.6 : 1} />
        </View>
      </View>
      <View style={[styles.figures, { borderTopColor: divider }]}>
        <Figure {...values} value={figures.todayOrders.toLocaleString()} label="transactions" />
        {averageToday !== undefined && <Figure {...values} value={money(currency, averageToday)} label="avg per order" />}
        {lowStock !== undefined && <Figure {...values} value={String(lowStock)} label="low stock" />}
      </View>
    </View>
  );
}

function Figure({ value, label, color, soft }: { value: string; label: string; color: string; soft: string }) {
  const { tabular } = useUi();
  return (
    <View style={styles.figure}>
      <Txt v="bodyBold" color={color} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.7} style={tabular}>
        {value}
      </Txt>
      <Txt v="tiny" color={soft} numberOfLines={1}>
        {label}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 20, overflow: 'hidden' },
  grows: { flexGrow: 1 },
  circle: {
    position: 'absolute',
    top: -70,
    right: -60,
    width: 190,
    height: 190,
    borderRadius: 95,
    backgroundColor: 'rgba(255,255,255,0.08)',
  },
  middle: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', minHeight: 40, marginTop: 8 },
  chip: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 10, paddingVertical: 5, borderRadius: 999 },
  line: { flex: 1, alignItems: 'flex-end' },
  figures: { flexDirection: 'row', gap: 12, marginTop: 14, paddingTop: 12, borderTopWidth: 1 },
  figure: { flex: 1, minWidth: 0 },
});
