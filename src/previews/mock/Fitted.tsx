import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { clamp } from '@/lib/numbers/number';
import { useBoxSize } from './useBoxSize';

/** Two cards need this much for a price in rupiah beside its button. */
const LEAST_WIDTH = 140;
/** Any wider, and the small print is lost on an empty page. */
const MOST_WIDTH = 180;

/** Fills the frame. On a small phone the page is drawn smaller as a whole, on a tablet larger. */
export function Fitted({ children }: { children: ReactNode }) {
  const { size, onLayout } = useBoxSize();
  const scale = size?.w ? size.w / clamp(size.w, LEAST_WIDTH, MOST_WIDTH) : 1;
  return (
    <View onLayout={onLayout} style={StyleSheet.absoluteFill}>
      <View style={[own.page, scale !== 1 && { height: `${100 / scale}%`, transform: [{ scale }] }]}>{children}</View>
    </View>
  );
}

const own = StyleSheet.create({
  // Scaled, the page may end a hair above the frame's foot, where what lies under its bar would show.
  page: { overflow: 'hidden', minWidth: LEAST_WIDTH, maxWidth: MOST_WIDTH, height: '100%', transformOrigin: 'top left' },
});
