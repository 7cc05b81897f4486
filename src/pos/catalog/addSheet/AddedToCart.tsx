import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useGlobalStore, useThemeTokens } from '@/pos/data/globalState';
import { FadeIn } from '@/pos/kit/FadeIn';
import { HardShadow } from '@/pos/styles/order/HardShadow';
import { radiusOf } from '@/pos/styles/order/notation';
import type { DrawnStyles } from '@/pos/styles/order/types';
import { useOrderStyles } from '@/pos/styles/order/useOrderStyles';
import { EdgeStrip } from '@/pos/styles/ornaments/EdgeStrip';
import { fs } from '@/pos/theme/readers';
import { withBoxShadow } from '@/pos/ui/boxShadow';
import { fullScreenOverlayProps } from '@/pos/ui/Loader';
import { Text } from '@/pos/ui/native';
import { toastOf } from './toastLooks';

const ADDED = 'Added to Cart Successfully';

/** The message that a product was added to the cart. Taps go through the message to the page. */
export const AddedCartPos = memo(function AddedCartPos() {
  const os = useOrderStyles();
  const theme = useThemeTokens();
  const { primary, basic } = useGlobalStore(({ state }) => state.color);
  if (os) return <AddedCartToast os={os} />;
  return (
    <View accessibilityRole="alert" style={styles.overlay}>
      <View style={[styles.box, { backgroundColor: primary, borderRadius: 12 }]}>
        <Icon name="check-circle" size={24} color={basic} />
        <Text style={{ fontFamily: 'Lato-Regular', fontSize: fs(theme, 14), color: basic }}>{ADDED}</Text>
      </View>
    </View>
  );
});

export const AddedCartToast = memo(function AddedCartToast({ os, label = ADDED }: { os: DrawnStyles; label?: string }) {
  const { box, fg, icon, row, size = 14, upper, hard, edge, ornament } = toastOf(os);
  const strip = (side: 'top' | 'bottom') =>
    edge && <EdgeStrip kind={edge} side={side} color={String(box.backgroundColor)} size={8} />;
  return (
    <View accessibilityRole="alert" style={[styles.overlay, os.dark && styles.darker]}>
      <FadeIn scaleFrom={0.92} duration={180} style={styles.fits}>
        {strip('top')}
        <HardShadow active={!!hard} radius={radiusOf(box)}>
          <View style={withBoxShadow([styles.box, row && styles.row, box])}>
            <Icon name="check-circle" size={row ? 20 : 24} color={icon} />
            <Text style={[styles.label, { fontSize: fs(os.theme, upper ? 12 : size), color: fg }, upper && styles.upper]}>
              {label}
            </Text>
            {!!ornament && <Text style={{ fontSize: fs(os.theme, 15), color: icon }}>{ornament}</Text>}
          </View>
        </HardShadow>
        {strip('bottom')}
      </FadeIn>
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
  darker: { backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  fits: { maxWidth: '92%' },
  box: { alignItems: 'center', gap: 8, paddingHorizontal: 20, paddingVertical: 16 },
  row: { flexDirection: 'row', gap: 10 },
  label: { fontFamily: 'Lato-Bold', flexShrink: 1 },
  upper: { textTransform: 'uppercase', letterSpacing: 1.2 },
});
