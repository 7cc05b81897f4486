import { useCallback, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

const NEAR_THE_END = 96;

/** Keeps a growing list scrolled to its end, unless the user has scrolled up. */
export function useFollowEnd() {
  const ref = useRef<ScrollView>(null);
  const isFollowing = useRef(true);
  const lastOffset = useRef(0);
  const [isAway, setAway] = useState(false);

  const follow = useCallback(() => {
    isFollowing.current = true;
    setAway(false);
  }, []);
  const scrollIfFollowing = useCallback(({ animated = true } = {}) => {
    if (isFollowing.current) ref.current?.scrollToEnd({ animated });
  }, []);

  function onScroll({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: NativeSyntheticEvent<NativeScrollEvent>) {
    const isNear = contentSize.height - contentOffset.y - layoutMeasurement.height < NEAR_THE_END;
    // Scrolling by the app also causes events, but only downwards. So an upward movement comes from the user.
    if (isNear || contentOffset.y < lastOffset.current) isFollowing.current = isNear;
    lastOffset.current = contentOffset.y;
    setAway(!isFollowing.current);
  }

  return { ref, isAway, follow, scrollIfFollowing, onScroll };
}
