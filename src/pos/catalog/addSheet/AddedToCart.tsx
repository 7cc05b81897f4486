import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/Glyph';
import { useGlobalStore, useThemeTokens } from '@/pos/data/stores';
import { fullScreenOverlayProps } from '@/pos/kit/Loader';
import { fs } from '@/pos/theme/readers';
import { Text } from '@/pos/ui/native';

const ADDED = 'Added to Cart Successfully';

/** Says over the whole page that a line was added. The next product can be tapped right through it. */
export const AddedCartPos = memo(function AddedCartPos() {
  const theme = useThemeTokens();
  const { primary, basic } = useGlobalStore(({ state }) => state.color);
  return (
    <View accessibilityRole="alert" style={styles.overlay}>
      <View style={[styles.box, { backgroundColor: primary }]}>
        <Icon name="check-circle" size={24} color={basic} />
        <Text style={{ fontFamily: 'Lato-Regular', fontSize: fs(theme, 14), color: basic }}>{ADDED}</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  overlay: {
    ...fullScreenOverlayProps,
    zIndex: 50,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    backgroundColor: 'rgba(43, 43, 43, 0.3)',
  },
  box: { alignItems: 'center', gap: 8, paddingHorizontal: 20, paddingVertical: 16, borderRadius: 12 },
});
