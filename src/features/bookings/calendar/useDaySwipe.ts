import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps } from 'react-native';

/**
 * A drag to the left shows the next day, a drag to the right the previous one. Put `handlers` on the view that the user swipes.
 */
export function useDaySwipe(step: (days: 1 | -1) => void) {
  const touch = useRef({ x: 0, y: 0, isLeftAlone: false });
  const releasedAt = useRef(-Infinity);

  const handlers: ViewProps = {
    onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
      touch.current = { x: nativeEvent.pageX, y: nativeEvent.pageY, isLeftAlone: false };
      return false;
    },
    onMoveShouldSetResponder({ nativeEvent }) {
      const { x, y, isLeftAlone } = touch.current;
      const sideways = Math.abs(nativeEvent.pageX - x);
      return !isLeftAlone && sideways > 24 && sideways > 2.5 * Math.abs(nativeEvent.pageY - y);
    },
    // Returning true keeps Android from scrolling the page.
    onResponderGrant: () => true,
    onResponderTerminationRequest: () => false,
    onResponderRelease({ nativeEvent }) {
      releasedAt.current = performance.now();
      const moved = nativeEvent.pageX - touch.current.x;
      if (Math.abs(moved) >= 70) step(moved < 0 ? 1 : -1);
    },
  };

  return {
    handlers,
    /** Call this if the current touch belongs to a child that scrolls sideways. */
    leaveAlone: () => {
      touch.current.isLeftAlone = true;
    },
    /** Browsers send a click to the element under the pointer at the end of a drag. */
    wasSwipe: () => performance.now() - releasedAt.current < 100,
  };
}
