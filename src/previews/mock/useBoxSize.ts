import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/**
 * Returns the size of a box after its layout. Ignores changes of half a point or less, because rounding to pixels would cause
 * endless renders.
 */
export function useBoxSize() {
  const [size, setSize] = useState<{ w: number; h: number }>();
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width: w, height: h } = nativeEvent.layout;
    if (!size || Math.abs(w - size.w) > 0.5 || Math.abs(h - size.h) > 0.5) setSize({ w, h });
  };
  return { size, onLayout };
}
