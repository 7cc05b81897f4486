import { StyleSheet, View } from 'react-native';
import { getPriceRuleLabel } from '@/pos/goods/prices';
import type { PriceRule } from '@/pos/goods/types';
import { C } from '@/pos/theme/mapping';
import { Text } from '@/pos/ui/native';

type Props = { priceRule?: PriceRule | null; isMarkup?: boolean; size?: 'sm' | 'xs' };

/** Shows the name of a seasonal price. */
export function PriceRuleBadge({ priceRule, isMarkup = false, size = 'sm' }: Props) {
  if (!priceRule) return null;
  const tiny = size === 'xs';
  return (
    <View style={[styles.pill, tiny && styles.tight, { backgroundColor: C(isMarkup ? '#F1F5F9' : '#FEF3C7', 'bg') }]}>
      <Text
        numberOfLines={1}
        style={{ fontFamily: 'Lato-Bold', fontSize: tiny ? 9 : 10, color: C(isMarkup ? '#334155' : '#92400E', 'fg') }}
      >
        {getPriceRuleLabel(priceRule)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 999 },
  tight: { paddingHorizontal: 6, paddingVertical: 2 },
});
