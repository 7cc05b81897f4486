import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps } from 'react-native';

/** A drag to the left shows the next day. */
export function useDaySwipe(changeDay: (days: 1 | -1) => void) {
  const touch = useRef({ x: 0, y: 0, isIgnored: false });
  const releasedAt = useRef(-Infinity);

  const handlers: ViewProps = {
    onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
      touch.current = { x: nativeEvent.pageX, y: nativeEvent.pageY, isIgnored: false };
      return false;
    },
    onMoveShouldSetResponder({ nativeEvent }) {
      const { x, y, isIgnored } = touch.current;
      const distanceX = Math.abs(nativeEvent.pageX - x);
      return !isIgnored && distanceX > 24 && distanceX > 2.5 * Math.abs(nativeEvent.pageY - y);
    },
    // Return true, to keep Android from scrolling the page during the drag.
    onResponderGrant: () => true,
    onResponderTerminationRequest: () => false,
    onResponderRelease({ nativeEvent }) {
      releasedAt.current = performance.now();
      const distance = nativeEvent.pageX - touch.current.x;
      if (Math.abs(distance) >= 70) changeDay(distance < 0 ? 1 : -1);
    },
  };

  return {
    handlers,
    /** Call this if the current touch belongs to a child that scrolls sideways. */
    ignoreTouch: () => {
      touch.current.isIgnored = true;
    },
    /** Whether a drag has just ended. Browsers then also send a click, which must be ignored. */
    wasSwipe: () => performance.now() - releasedAt.current < 100,
  };
}
