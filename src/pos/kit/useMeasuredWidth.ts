import { useCallback, useState } from 'react';
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native';

/** Returns the width of the view that gets `onLayout`, or that of the window until it is measured. */
export function useMeasuredWidth() {
  const window = useWindowDimensions().width;
  const [measured, setMeasured] = useState(0);
  // A hidden tab measures a width of 0. Keep the last width for its return.
  const onLayout = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    const width = Math.round(nativeEvent.layout.width);
    if (width > 0) setMeasured(width);
  }, []);
  return { width: measured || window, onLayout };
}
