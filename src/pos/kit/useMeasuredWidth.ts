import { useCallback, useState } from 'react';
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native';

/** Returns the width of the view that gets `onLayout`. Until the view is measured, returns the width of the window. */
export function useMeasuredWidth() {
  const windowWidth = useWindowDimensions().width;
  const [measured, setMeasured] = useState(0);
  // A hidden tab has a width of 0. Ignore this width, so that the layout is right when the tab is visible again.
  const onLayout = useCallback(({ nativeEvent }: LayoutChangeEvent) => {
    const width = Math.round(nativeEvent.layout.width);
    if (width > 0) setMeasured(width);
  }, []);
  return { width: measured || windowWidth, onLayout };
}
