import { useCallback, useState } from 'react';
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native';

/** The width of the view that takes `onLayout`; the window's until that is known. */
export function useMeasuredWidth() {
  const window = useWindowDimensions().width;
  const [measured, setMeasured] = useState(0);
  // A tab that is out of sight measures nothing, and keeps its layout for its return.
  const onLayout = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    const width = Math.round(nativeEvent.layout.width);
    if (width > 0) setMeasured(width);
  }, []);
  return { width: measured || window, onLayout };
}
