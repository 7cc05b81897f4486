/*
 * Holds the motion of a sheet as shared values and creates the gestures that change them. A change
 * of `visible` runs the opening or closing animation, and `onClosed` follows once closing has
 * finished. A drag moves `dragY`; its release either springs back or asks the parent through
 * `onClose`, which then closes the sheet by way of `visible`. The gesture callbacks run on the UI
 * thread, so they reach React code through `scheduleOnRN`.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, ReduceMotion, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { isThrown } from '@/lib/look/sheetDrag';
import { ignoreClickAfterDrag } from '@/platform/input/dragEnd';
import type { SheetProps } from './Sheet';

/** `Never` keeps the library from skipping these animations. Users who prefer reduced motion get shorter ones instead. */
const neverReduce = ReduceMotion.Never;
const OPENING = { duration: 200, dampingRatio: 1, overshootClamping: true, reduceMotion: neverReduce };
const SHEET_BACK = { duration: 220, dampingRatio: 0.9, reduceMotion: neverReduce };
const CLOSING = { duration: 160, easing: Easing.in(Easing.quad), reduceMotion: neverReduce };
const SHORT_OPENING = { duration: 120, reduceMotion: neverReduce };
const SHORT_MOVE = { duration: 100, reduceMotion: neverReduce };

/** A quick pull must be longer than this distance to close the sheet. */
const MIN_QUICK_PULL = 8;

type SheetState = Pick<SheetProps, 'visible' | 'onClose'> & { onClosed: () => void };

/** Animates the opening and closing of a sheet. Set `canDrag` to let the sheet follow the finger. */
export function useSheetMotion({ visible, onClose, onClosed }: SheetState, canDrag: boolean) {
  const reducedMotion = useReducedMotion();
  /** 0 is closed, 1 is open. */
  const progress = useSharedValue(0);
  /** The distance by which the panel is pulled down. */
  const dragY = useSharedValue(0);
  // Written by the scrolling body of the panel, and read here to decide whether a pull belongs to
  // the list or to the sheet.
  const scrollTop = useSharedValue(0);
  /** How far the finger had moved when the list reached its top. */
  const dragBase = useSharedValue(0);
  // Set once a release closes the sheet, so that further drag events cannot move it or call
  // `onClose` again. Opening resets it.
  const dismissing = useSharedValue(false);
  // Lets animations and gestures that were created earlier call the newest callbacks, without
  // being created again on each render.
  const latestCallbacks = useRef({ onClose, onClosed });
  useEffect(() => {
    latestCallbacks.current = { onClose, onClosed };
  });
  const [requestClose] = useState(() => () => latestCallbacks.current.onClose?.());

  useEffect(() => {
    if (visible) {
      dragY.value = 0;
      dismissing.value = false;
      progress.value = reducedMotion ? withTiming(1, SHORT_OPENING) : withSpring(1, OPENING);
      return;
    }
    const closed = () => latestCallbacks.current.onClosed();
    // If the sheet is opened again while it closes, this animation is cut off with `finished`
    // false. `onClosed` is then not called, which would unmount the reopened sheet.
    progress.value = withTiming(0, reducedMotion ? SHORT_MOVE : CLOSING, (finished) => {
      if (finished) scheduleOnRN(closed);
    });
  }, [visible, reducedMotion, progress, dragY, dismissing]);

  const gestures = useMemo(() => {
    const release = (speed: number) => {
      'worklet';
      scheduleOnRN(ignoreClickAfterDrag);
      if (isThrown(dragY.value, speed, MIN_QUICK_PULL)) {
        dismissing.value = true;
        scheduleOnRN(requestClose);
      } else dragY.value = reducedMotion ? withTiming(0, SHORT_MOVE) : withSpring(0, SHEET_BACK);
    };
    const list = Gesture.Native().shouldCancelWhenOutside(false);
    const head = Gesture.Pan()
      .withTestId('sheet-head')
      .enabled(canDrag)
      .activeOffsetY([-6, 6])
      .failOffsetX([-24, 24])
      .onUpdate(({ translationY }) => {
        if (!dismissing.value) dragY.value = Math.max(0, translationY);
      })
      .onEnd(({ velocityY }) => {
        if (!dismissing.value) release(velocityY);
      });
    // Runs together with the list's own scrolling, and needs a longer pull than the head before it
    // starts, 10 points instead of 6.
    const body = Gesture.Pan()
      .withTestId('sheet-body')
      .enabled(canDrag)
      .activeOffsetY([-10, 10])
      .failOffsetX([-16, 16])
      .simultaneousWithExternalGesture(list)
      .onStart(() => {
        dragBase.value = 0;
      })
      .onUpdate(({ translationY }) => {
        if (dismissing.value) return;
        // While the list is scrolled, the base follows the finger and the sheet rests. If the list
        // reaches its top after 150 points, a pull of 250 moves the sheet by 100. Once the sheet
        // has moved, it keeps following the finger, whatever the list reports.
        if (scrollTop.value > 0.5 && dragY.value === 0) dragBase.value = translationY;
        else dragY.value = Math.max(0, translationY - dragBase.value);
      })
      .onEnd(({ velocityY }) => {
        // A drag that only scrolled the list leaves `dragY` at 0 and must not count as a release,
        // however fast it was.
        if (!dismissing.value && dragY.value > 0) release(velocityY);
      });
    return { list, head, body };
  }, [canDrag, reducedMotion, requestClose, dragY, dragBase, scrollTop, dismissing]);

  return { reducedMotion, progress, dragY, scrollTop, ...gestures };
}
