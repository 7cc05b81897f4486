import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps } from 'react-native';

/** A drag to the left shows the next day, one to the right the day before. `handlers` belong on the view that is swiped. */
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
    // True keeps Android's own scrolling of the page out of it.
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
    /** The touch that has just begun is for something within that scrolls sideways. */
    leaveAlone: () => {
      touch.current.isLeftAlone = true;
    },
    /** A browser ends a drag with a click on what is under the pointer. */
    wasSwipe: () => performance.now() - releasedAt.current < 100,
  };
}
