import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export function useBoxSize() {
  const [size, setSize] = useState<{ w: number; h: number }>();
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width: w, height: h } = nativeEvent.layout;
    // Ignore tiny changes, because rounding to pixels would otherwise cause endless renders.
    if (!size || Math.abs(w - size.w) > 0.5 || Math.abs(h - size.h) > 0.5) setSize({ w, h });
  };
  return { size, onLayout };
}
