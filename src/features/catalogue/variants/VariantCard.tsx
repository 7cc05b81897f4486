import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatIdr, unbroken } from '@/lib/numbers/money';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import { useInsetLook } from '@/ui/tiles/Inset';
import '@/texts/catalogue/variants';
import { type ProductVariantRecord, variantLabels } from './api';
import { isOn } from './matrixRules';

type Props = {
  variant: ProductVariantRecord;
  mode: 'read' | 'edit' | 'select';
  isSelected: boolean;
  stockTracked: boolean;
  onPress: (variant: ProductVariantRecord) => void;
};

export const VariantCard = memo(function VariantCard({ variant, mode, isSelected, stockTracked, onPress }: Props) {
  const { color } = useUi();
  const insetStyle = useInsetLook();
  const selecting = mode === 'select';
  return (
    <Tap
      {...(selecting && { accessibilityRole: 'checkbox', accessibilityState: { checked: isSelected } })}
      disabled={mode === 'read'}
      onPress={() => onPress(variant)}
      style={[
        insetStyle,
        styles.card,
        { borderColor: isSelected ? color.accent : 'transparent' },
        !isOn(variant.is_active) && styles.off,
      ]}
    >
      {selecting && (
        <Icon name={isSelected ? 'check-square' : 'square'} size={20} color={isSelected ? color.accent : color.muted} />
      )}
      <Facts variant={variant} stockTracked={stockTracked} />
      {mode === 'edit' && <Icon name="edit-2" size={16} color={color.muted} />}
    </Tap>
  );
});

/** A separate memoised component, so that selecting a hundred cards does not re-render their texts. */
const Facts = memo(function Facts({ variant, stockTracked }: Pick<Props, 'variant' | 'stockTracked'>) {
  const t = useT();
  const { color } = useUi();
  const isActive = isOn(variant.is_active);
  const stock = Number(variant.stock) || 0;
  const figures = [formatIdr(Number(variant.price) || 0)];
  if (stockTracked) figures.push(t('variants.stockShort', { count: stock }));
  const possibleChips: [shown: unknown, name: string, tone: StatusTone][] = [
    [!isActive, 'inactive', 'neutral'],
    [!variant.is_matrix, 'legacy', 'info'],
    [variant.has_history, 'history', 'lavender'],
    [stockTracked && isActive && stock <= 0, 'soldOut', 'warning'],
  ];
  const chips = possibleChips.filter(([applies]) => applies);
  return (
    <View style={styles.facts}>
      <View style={styles.line}>
        {rowsOf(variant.option_values).map(
          ({ swatch }, i) =>
            !!swatch && <View key={i} style={[styles.dot, { backgroundColor: swatch, borderColor: color.faint }]} />,
        )}
        <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
          {variant.product_variant_name || variantLabels(variant).join(' / ')}
        </Txt>
      </View>
      {/* If the SKU is long, price and stock wrap to the next line together. */}
      <Txt v="small">{`${variant.sku || t('variants.noSku')} · ${unbroken(figures.join(' · '))}`}</Txt>
      {chips.length > 0 && (
        <View style={[styles.line, styles.chips]}>
          {chips.map(([, name, tone]) => (
            <StatusChip key={name} tone={tone} label={t(`variants.chip.${name}`)} />
          ))}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, borderWidth: 1.5, marginBottom: 8 },
  off: { opacity: 0.6 },
  facts: { flex: 1, minWidth: 0, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  chips: { flexWrap: 'wrap' },
  name: { flexShrink: 1 },
  dot: { width: 12, height: 12, borderRadius: 6, borderWidth: 1 },
});
