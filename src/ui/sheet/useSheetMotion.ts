import { useEffect, useMemo, useRef, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, ReduceMotion, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { isThrown } from '@/lib/look/sheetDrag';
import { ignoreClickAfterDrag } from '@/platform/input/dragEnd';

/**
 * `reduceMotion` is `Never`, because the library would skip the animations if the user prefers reduced motion. But a panel that
 * the user has dragged must not jump.
 */
const SPRING = { damping: 24, stiffness: 260, mass: 0.9, reduceMotion: ReduceMotion.Never };
const CLOSE = { duration: 200, easing: Easing.in(Easing.quad), reduceMotion: ReduceMotion.Never };
const THROW = { duration: 180, easing: Easing.out(Easing.quad), reduceMotion: ReduceMotion.Never };
/** If the sheet is still open this many milliseconds after `onClose`, the sheet returns to its place. */
const PATIENCE = 400;

type Owner = { open: boolean; onClose: () => void; onClosed: () => void };

/** The position of the panel, its animations and its drag gesture. */
export function useSheetMotion({ open, onClose, onClosed }: Owner, offscreen: number) {
  const still = useReducedMotion();
  const translateY = useSharedValue(offscreen);
  const scrollY = useSharedValue(0);
  const leaving = useSharedValue(false);
  const dragStartedAtTop = useSharedValue(true);
  const dragStart = useSharedValue(0);
  const closing = useRef(false);
  const latest = useRef({ open, onClose, onClosed, still });
  useEffect(() => {
    latest.current = { open, onClose, onClosed, still };
  });

  const [{ comeIn, requestClose }] = useState(() => {
    const comeIn = () => {
      closing.current = false;
      leaving.value = false;
      translateY.value = latest.current.still ? 0 : withSpring(0, SPRING);
    };
    const requestClose = () => {
      if (closing.current) return;
      closing.current = true;
      latest.current.onClose();
      setTimeout(() => latest.current.open && comeIn(), PATIENCE);
    };
    return { comeIn, requestClose };
  });

  useEffect(() => {
    const closed = () => latest.current.onClosed();
    if (open) return comeIn();
    if (still) return closed();
    // From here on, ignore drags. The owner has already closed the sheet, so a sheet that is dragged back could never be closed.
    leaving.value = true;
    translateY.value = withTiming(offscreen, CLOSE, (finished) => {
      if (finished) scheduleOnRN(closed);
    });
  }, [open, offscreen, still, comeIn, leaving, translateY]);

  const gestures = useMemo(() => {
    const scroll = Gesture.Native().shouldCancelWhenOutside(false);
    const drag = Gesture.Pan()
      .withTestId('sheet')
      .activeOffsetY([-8, 8])
      .failOffsetX([-24, 24])
      .simultaneousWithExternalGesture(scroll)
      .onBegin(({ absoluteY }) => {
        dragStart.value = absoluteY;
        dragStartedAtTop.value = scrollY.value <= 1;
      })
      .onUpdate(({ absoluteY }) => {
        if (leaving.value || !dragStartedAtTop.value || scrollY.value > 1) return;
        const travel = absoluteY - dragStart.value;
        translateY.value = travel > 0 ? travel : travel * 0.15;
      })
      .onEnd(({ absoluteY, velocityY }, released) => {
        scheduleOnRN(ignoreClickAfterDrag);
        if (leaving.value || !dragStartedAtTop.value) return;
        if (released && isThrown(absoluteY - dragStart.value, velocityY) && scrollY.value <= 1) {
          translateY.value = withTiming(offscreen, THROW);
          scheduleOnRN(requestClose);
        } else {
          translateY.value = withSpring(0, SPRING);
        }
      });
    return { scroll, drag };
  }, [offscreen, translateY, scrollY, leaving, dragStartedAtTop, dragStart, requestClose]);

  return { translateY, scrollY, requestClose, ...gestures };
}
