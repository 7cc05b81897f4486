/*
 * Shows one suggested product with the number of orders that contain both products, and either a
 * chip or a button to pin it. The row keeps no state and sends nothing itself: the parent decides
 * whether the product counts as linked and does the pinning.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { StatusChip } from '@/ui/bento/StatusChip';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/catalogue/crossSell';
import type { CrossSellSuggestion } from './crossSellRecords';
import { nameOf } from './linksDraft';
import { RelatedLine } from './ProductLine';

/**
 * onPin has no argument, so the parent must bind it to the suggestion of this row.
 */
type Props = { suggestion: CrossSellSuggestion; linked: boolean; busy: boolean; onPin: () => void };

/** The button is below the name. On a phone, a button next to the name would leave room for only a few letters of the name. */
export function SuggestionRow({ suggestion, linked, busy, onPin }: Props) {
  const t = useT();
  // Confidence is a fraction: 0.256 is shown as Math.round(25.6) = 26 percent. The loose
  // comparison with null below also catches undefined, but lets 0 through as 0 percent.
  const { confidence, pair_orders: orders } = suggestion;
  // The button's accessibility label includes the product name, because the visible text is the
  // same in each row.
  return (
    <Inset style={styles.card}>
      <View style={styles.line}>
        <RelatedLine related={suggestion} />
      </View>
      <View style={styles.line}>
        <Txt v="small" style={styles.rest}>
          {confidence == null
            ? t('crossSell.boughtTogether', { orders })
            : t('crossSell.boughtTogetherPct', { orders, pct: Math.round(confidence * 100) })}
        </Txt>
        {linked ? (
          <StatusChip label={t('crossSell.linked')} />
        ) : (
          <Button
            size="sm"
            variant="surface"
            icon="bookmark"
            label={t('crossSell.pin')}
            accessibilityLabel={`${t('crossSell.pin')}: ${nameOf(suggestion)}`}
            disabled={busy}
            onPress={onPin}
          />
        )}
      </View>
    </Inset>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rest: { flex: 1 },
});
