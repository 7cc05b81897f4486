import { StyleSheet, View, type ViewStyle } from 'react-native';
import { say } from '@/pos/language/current';
import type { Style } from '@/pos/styles/order/notation';
import { OrderBadge } from '@/pos/styles/order/OrderBadge';
import type { HueFill } from '@/pos/styles/order/types';
import { Text } from '@/pos/ui/native';
import { PriceRuleBadge } from '../PriceRuleBadge';
import type { ThemedTileProps } from './tileProps';

/** `hue` is set if the card is filled with the colour of its category. */
type Props = ThemedTileProps & { hue?: HueFill | null };

export function scaleDown(style: Style): Style {
  const scaled = (['fontSize', 'lineHeight', 'height'] as const).filter((key) => typeof style[key] === 'number');
  return { ...style, ...Object.fromEntries(scaled.map((key) => [key, Number(style[key]) * 0.86])) };
}

export function Category({
  facts: { categoryLine, code, stock, seller },
  os,
  hue,
  withMeta = true,
}: Props & { withMeta?: boolean }) {
  const { tile } = os;
  if (tile.metaLine && withMeta) {
    const stockText = stock > 0 ? `${stock} ${say('in stock')}` : say('Out of stock');
    return (
      <Text numberOfLines={1} style={[tile.meta, styles.shrinks]}>
        {[code, stockText, seller].filter(Boolean).join('  ·  ')}
      </Text>
    );
  }
  if (tile.categoryChip) return <OrderBadge os={os} tone="warning" label={categoryLine} style={styles.chip} />;
  return (
    <View style={styles.category}>
      {tile.dot && <View style={tile.dot} />}
      <Text numberOfLines={1} style={[tile.category, styles.shrinks, hue && { color: hue.fg, opacity: 0.85 }]}>
        {categoryLine}
      </Text>
    </View>
  );
}

export function PriceLine({ facts: { price, listPrice, compact }, os: { tile }, hue }: Props) {
  return (
    <View style={tile.center && styles.centred}>
      <View style={tile.priceBlock}>
        <Text numberOfLines={1} style={[compact ? scaleDown(tile.price) : tile.price, hue && { color: hue.fg }]}>
          {price}
        </Text>
      </View>
      {!!listPrice && !compact && <Text style={[tile.strike, hue && { color: hue.fg, opacity: 0.8 }]}>{listPrice}</Text>}
    </View>
  );
}

export const RuleBadge = ({ facts: { display, compact } }: Pick<Props, 'facts'>) =>
  display.priceRule && (
    <View style={styles.rule}>
      <PriceRuleBadge priceRule={display.priceRule} isMarkup={display.isMarkup} size={compact ? 'xs' : 'sm'} />
    </View>
  );

export const MarkBadge = ({ facts: { mark }, os, style }: Props & { style?: ViewStyle }) =>
  mark && <OrderBadge os={os} tone={os.tile.variant === 'brutal' ? 'warning' : 'dark'} label={mark} style={style} />;

export const SoldOutBadge = ({ facts: { available }, os, style }: Props & { style?: ViewStyle }) =>
  !available && <OrderBadge os={os} tone="dark" label="Sold Out" style={style} />;

const styles = StyleSheet.create({
  shrinks: { flexShrink: 1, maxWidth: '100%' },
  chip: { maxWidth: '90%', flexShrink: 1 },
  category: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, maxWidth: '100%' },
  centred: { alignItems: 'center' },
  rule: { marginTop: 6, maxWidth: '100%' },
});
