import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { clamp } from '@/lib/numbers/number';
import { useBoxSize } from './useBoxSize';

/** The minimum width of a page. Two cards then have room for a price in rupiah and a button. */
const MIN_WIDTH = 140;
/** The maximum width of a page. On a wider page, the texts would look too small. */
const MAX_WIDTH = 180;

/** Fits a page into its frame. If the frame is narrower than `MIN_WIDTH` or wider than `MAX_WIDTH`, scales the page. */
export function Fitted({ children }: { children: ReactNode }) {
  const { size, onLayout } = useBoxSize();
  const scale = size?.w ? size.w / clamp(size.w, MIN_WIDTH, MAX_WIDTH) : 1;
  return (
    <View onLayout={onLayout} style={StyleSheet.absoluteFill}>
      <View style={[ownStyles.page, scale !== 1 && { height: `${100 / scale}%`, transform: [{ scale }] }]}>{children}</View>
    </View>
  );
}

const ownStyles = StyleSheet.create({
  // A scaled page may end slightly above the bottom of the frame. `overflow` hides the content that would appear in this gap.
  page: { overflow: 'hidden', minWidth: MIN_WIDTH, maxWidth: MAX_WIDTH, height: '100%', transformOrigin: 'top left' },
});
