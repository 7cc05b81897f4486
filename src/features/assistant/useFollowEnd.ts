import { useCallback, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

const NEAR_THE_END = 96;

/** Keeps a growing list scrolled to its end, unless the user has scrolled up. */
export function useFollowEnd() {
  const ref = useRef<ScrollView>(null);
  const follows = useRef(true);
  const lastOffset = useRef(0);
  const [isAway, setAway] = useState(false);

  const follow = useCallback(() => {
    follows.current = true;
    setAway(false);
  }, []);
  const keepUp = useCallback(({ animated = true } = {}) => {
    if (follows.current) ref.current?.scrollToEnd({ animated });
  }, []);

  function onScroll({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: NativeSyntheticEvent<NativeScrollEvent>) {
    const isNear = contentSize.height - contentOffset.y - layoutMeasurement.height < NEAR_THE_END;
    // Scrolling by the app also causes events, but only downwards. So an upward movement comes from the user.
    if (isNear || contentOffset.y < lastOffset.current) follows.current = isNear;
    lastOffset.current = contentOffset.y;
    setAway(!follows.current);
  }

  return { ref, isAway, follow, keepUp, onScroll };
}
