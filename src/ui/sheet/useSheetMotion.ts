/*
 * Moves a sheet through one shared value, `translateY`, where 0 is the open place and `closedY` is
 * the closed one. The effect on `open` slides the sheet in or out. A user who wants to close it
 * only triggers `requestClose`, which asks the owner through `onClose`; the owner answers by
 * setting `open` to false, and `onClosed` follows when the sheet has gone. Drags write to the same
 * value and reach ordinary functions through `scheduleOnRN`.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, ReduceMotion, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { isThrown } from '@/lib/look/sheetDrag';
import { ignoreClickAfterDrag } from '@/platform/input/dragEnd';

/** Without `ReduceMotion.Never`, a dragged sheet would jump for users who prefer reduced motion. */
const SPRING = { damping: 24, stiffness: 260, mass: 0.9, reduceMotion: ReduceMotion.Never };
const CLOSE_TIMING = { duration: 200, easing: Easing.in(Easing.quad), reduceMotion: ReduceMotion.Never };
const THROW_TIMING = { duration: 180, easing: Easing.out(Easing.quad), reduceMotion: ReduceMotion.Never };
/** If the sheet is still open this many milliseconds after `onClose`, the sheet returns to its place. */
const RETURN_DELAY = 400;

type Owner = { open: boolean; onClose: () => void; onClosed: () => void };

export function useSheetMotion({ open, onClose, onClosed }: Owner, closedY: number) {
  const reducedMotion = useReducedMotion();
  const translateY = useSharedValue(closedY);
  const scrollY = useSharedValue(0);
  const isLeaving = useSharedValue(false);
  const dragStartedAtTop = useSharedValue(true);
  const dragStart = useSharedValue(0);
  const isClosing = useRef(false);
  // `slideIn` and `requestClose` are created once, so they read the current props from here.
  // Otherwise they would keep those of the first render.
  const latest = useRef({ open, onClose, onClosed, reducedMotion });
  // Runs after each render. It must stay above the effect that slides the sheet, because effects
  // run in order and that one reads `latest`.
  useEffect(() => {
    latest.current = { open, onClose, onClosed, reducedMotion };
  });

  const [{ slideIn, requestClose }] = useState(() => {
    const slideIn = () => {
      isClosing.current = false;
      isLeaving.value = false;
      translateY.value = latest.current.reducedMotion ? 0 : withSpring(0, SPRING);
    };
    const requestClose = () => {
      // Ignores further requests until `slideIn` clears the flag, so a double tap calls `onClose`
      // once.
      if (isClosing.current) return;
      isClosing.current = true;
      latest.current.onClose();
      setTimeout(() => latest.current.open && slideIn(), RETURN_DELAY);
    };
    return { slideIn, requestClose };
  });

  useEffect(() => {
    const reportClosed = () => latest.current.onClosed();
    if (open) return slideIn();
    if (reducedMotion) return reportClosed();
    // Ignore drags while the sheet closes. `open` is already false, so a sheet that is dragged back could never be closed.
    isLeaving.value = true;
    // `finished` is false if another animation takes over, for example when the sheet opens again,
    // and then `onClosed` is not called.
    translateY.value = withTiming(closedY, CLOSE_TIMING, (finished) => {
      if (finished) scheduleOnRN(reportClosed);
    });
  }, [open, closedY, reducedMotion, slideIn, isLeaving, translateY]);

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
        if (isLeaving.value || !dragStartedAtTop.value || scrollY.value > 1) return;
        const travel = absoluteY - dragStart.value;
        // Downwards the sheet follows the finger; upwards it resists. A travel of 100 moves it by
        // 100, but a travel of -100 only by -15.
        translateY.value = travel > 0 ? travel : travel * 0.15;
      })
      .onEnd(({ absoluteY, velocityY }, released) => {
        scheduleOnRN(ignoreClickAfterDrag);
        if (isLeaving.value || !dragStartedAtTop.value) return;
        if (released && isThrown(absoluteY - dragStart.value, velocityY) && scrollY.value <= 1) {
          // The sheet leaves before the owner has answered. If the owner keeps it open, the timer
          // in `requestClose` brings it back.
          translateY.value = withTiming(closedY, THROW_TIMING);
          scheduleOnRN(requestClose);
        } else {
          translateY.value = withSpring(0, SPRING);
        }
      });
    return { scroll, drag };
  }, [closedY, translateY, scrollY, isLeaving, dragStartedAtTop, dragStart, requestClose]);

  return { translateY, scrollY, requestClose, ...gestures };
}
