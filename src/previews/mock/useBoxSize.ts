import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** A box's size once it is laid out. Half a point is no change: rounding to pixels would redraw it for ever. */
export function useBoxSize() {
  const [size, setSize] = useState<{ w: number; h: number }>();
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width: w, height: h } = nativeEvent.layout;
    if (!size || Math.abs(w - size.w) > 0.5 || Math.abs(h - size.h) > 0.5) setSize({ w, h });
  };
  return { size, onLayout };
}
