import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Text } from '@/kit/Text';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { keepFocus } from '@/platform/input/keepFocus';
import type { PriceDisplay } from '@/pos/goods/prices';
import type { PosCatalogProduct, ViewMode } from '@/pos/goods/types';
import { say } from '@/pos/language/current';
import { useAddedFlash } from './useAddedFlash';

/** The assumed width of a digit, relative to the font size. */
const DIGIT_WIDTH = 0.62;
/** If less space than this is left for the price beside the add button, the button moves below the price. */
const MIN_PRICE_WIDTH = 52;

type Props = {
  product: PosCatalogProduct;
  display: PriceDisplay;
  available: boolean;
  viewMode?: ViewMode;
  cellWidth?: number;
  shopCurrency?: string;
  supportsQuickAdd?: boolean;
  onPrimaryAction: (product: PosCatalogProduct, variant: null) => boolean;
};

/** The price and the add button of a card. The whole strip is pressable, so that the cashier hits it easily. */
export function AddControl({
  product,
  display,
  available,
  viewMode,
  cellWidth = 180,
  shopCurrency,
  supportsQuickAdd = true,
  onPrimaryAction,
}: Props) {
  const { color, face, k, radius, tabular } = useUi();
  const [added, flash] = useAddedFlash(product.id);
  const compact = viewMode === 'compact';
  const price = money(shopCurrency, display.price);
  // Give a long price a smaller font instead of cutting it off.
  const widthBesideButton = cellWidth - (compact ? 60 : 72);
  const isStacked = widthBesideButton < MIN_PRICE_WIDTH;
  const priceWidth = isStacked ? cellWidth - 26 : widthBesideButton;
  const fontSize = Math.min(k(compact ? 13 : 14.5), priceWidth / (price.length * DIGIT_WIDTH));
  const label = say(supportsQuickAdd ? 'Add {name}' : 'Choose options for {name}');
  const [fill, ink] = !available
    ? [color.subtle, color.faint]
    : added
      ? [color.primary, color.onPrimary]
      : [color.primarySoft, color.accent];
  return (
    <Pressable
      onPress={() => onPrimaryAction(product, null) && supportsQuickAdd && flash()}
      disabled={!available}
      // If this button took the focus, the Enter key at the end of the next scan would press it again.
      {...keepFocus}
      accessibilityRole="button"
      accessibilityLabel={formatTemplate(label, { name: product.product_name ?? '' })}
      accessibilityHint={price}
      style={[styles.strip, compact && styles.tight, viewMode === 'list' && styles.atEnd, isStacked && styles.stacked]}
    >
      {({ pressed }) => (
        <>
          <View style={viewMode === 'list' ? styles.listPrices : !isStacked && styles.prices}>
            <Text numberOfLines={1} adjustsFontSizeToFit style={[face.bold, tabular, { fontSize, color: color.text }]}>
              {price}
            </Text>
            {display.originalPrice !== null && (
              <Txt v="tiny" numberOfLines={1} color={color.faint} style={styles.struck}>
                {money(shopCurrency, display.originalPrice)}
              </Txt>
            )}
          </View>
          <View
            style={[styles.key, { borderRadius: Math.min(12, radius.icon), backgroundColor: fill }, pressed && styles.pressed]}
          >
            <Icon name={added ? 'check' : supportsQuickAdd ? 'plus' : 'sliders'} size={18} color={ink} />
          </View>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8, paddingLeft: 10 },
  tight: { gap: 0, padding: 6, paddingLeft: 8 },
  atEnd: { alignSelf: 'stretch', gap: 12, paddingRight: 12 },
  prices: { flex: 1, minWidth: 0 },
  listPrices: { alignItems: 'flex-end' },
  struck: { textDecorationLine: 'line-through' },
  stacked: { flexDirection: 'column', alignItems: 'stretch', gap: 4, paddingLeft: 6 },
  key: { minWidth: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  pressed: { transform: [{ scale: 0.92 }] },
});
