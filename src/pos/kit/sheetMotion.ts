import { useEffect, useMemo, useRef, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, ReduceMotion, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { isThrown } from '@/lib/look/sheetDrag';
import { ignoreClickAfterDrag } from '@/platform/input/dragEnd';
import type { SheetProps } from './Sheet';

/** `Never` keeps the library from skipping these animations. Users who prefer reduced motion get shorter ones instead. */
const reduceMotion = ReduceMotion.Never;
const OPENING = { duration: 200, dampingRatio: 1, overshootClamping: true, reduceMotion };
const SHEET_BACK = { duration: 220, dampingRatio: 0.9, reduceMotion };
const CLOSING = { duration: 160, easing: Easing.in(Easing.quad), reduceMotion };
const CALM_OPENING = { duration: 120, reduceMotion };
const CALM = { duration: 100, reduceMotion };

/** A quick pull closes the sheet only if it is longer than this distance. */
const SHAKE = 8;

type Owner = Pick<SheetProps, 'visible' | 'onClose'> & { onClosed: () => void };

/** Animates the opening and closing of a sheet. Set `drags` to let the sheet follow the finger. */
export function useSheetMotion({ visible, onClose, onClosed }: Owner, drags: boolean) {
  const still = useReducedMotion();
  /** 0 is closed, 1 is open. */
  const progress = useSharedValue(0);
  /** The distance by which the panel is pulled down. */
  const dragY = useSharedValue(0);
  const scrollTop = useSharedValue(0);
  /** How far the finger had moved when the list reached its top. */
  const dragBase = useSharedValue(0);
  const dismissing = useSharedValue(false);
  const latest = useRef({ onClose, onClosed });
  useEffect(() => {
    latest.current = { onClose, onClosed };
  });
  const [requestClose] = useState(() => () => latest.current.onClose?.());

  useEffect(() => {
    if (visible) {
      dragY.value = 0;
      dismissing.value = false;
      progress.value = still ? withTiming(1, CALM_OPENING) : withSpring(1, OPENING);
      return;
    }
    const closed = () => latest.current.onClosed();
    progress.value = withTiming(0, still ? CALM : CLOSING, (finished) => {
      if (finished) scheduleOnRN(closed);
    });
  }, [visible, still, progress, dragY, dismissing]);

  const gestures = useMemo(() => {
    const release = (speed: number) => {
      'worklet';
      scheduleOnRN(ignoreClickAfterDrag);
      if (isThrown(dragY.value, speed, SHAKE)) {
        dismissing.value = true;
        scheduleOnRN(requestClose);
      } else dragY.value = still ? withTiming(0, CALM) : withSpring(0, SHEET_BACK);
    };
    const list = Gesture.Native().shouldCancelWhenOutside(false);
    const head = Gesture.Pan()
      .withTestId('sheet-head')
      .enabled(drags)
      .activeOffsetY([-6, 6])
      .failOffsetX([-24, 24])
      .onUpdate(({ translationY }) => {
        if (!dismissing.value) dragY.value = Math.max(0, translationY);
      })
      .onEnd(({ velocityY }) => {
        if (!dismissing.value) release(velocityY);
      });
    const body = Gesture.Pan()
      .withTestId('sheet-body')
      .enabled(drags)
      .activeOffsetY([-10, 10])
      .failOffsetX([-16, 16])
      .simultaneousWithExternalGesture(list)
      .onStart(() => {
        dragBase.value = 0;
      })
      .onUpdate(({ translationY }) => {
        if (dismissing.value) return;
        if (scrollTop.value > 0.5 && dragY.value === 0) dragBase.value = translationY;
        else dragY.value = Math.max(0, translationY - dragBase.value);
      })
      .onEnd(({ velocityY }) => {
        if (!dismissing.value && dragY.value > 0) release(velocityY);
      });
    return { list, head, body };
  }, [drags, still, requestClose, dragY, dragBase, scrollTop, dismissing]);

  return { still, progress, dragY, scrollTop, ...gestures };
}
