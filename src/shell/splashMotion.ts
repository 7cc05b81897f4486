import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { nativeDriver } from '@/platform/views/nativeDriver';

const MIN_DURATION = 900;

const animate = (value: Animated.Value, duration: number, easing: (t: number) => number, toValue = 1) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: nativeDriver });

const spring = (value: Animated.Value, toValue: number, options: { damping: number; stiffness: number; mass?: number }) =>
  Animated.spring(value, { toValue, mass: 1, ...options, useNativeDriver: nativeDriver });

const makeValues = () => ({
  intro: new Animated.Value(0),
  ring: new Animated.Value(0),
  drift: new Animated.Value(0),
  tap: new Animated.Value(1),
  exit: new Animated.Value(0),
  progress: new Animated.Value(0),
});

type Values = ReturnType<typeof makeValues>;

/** Animates the splash while the app starts, and then calls `onDone`. If the user prefers reduced motion, nothing moves. */
export function useSplashMotion(ready: boolean, onDone?: () => void) {
  const isMotionReduced = useReducedMotion();
  const [values] = useState(makeValues);
  const [isMinimumOver, setMinimumOver] = useState(false);
  const finish = useEffectEvent(() => onDone?.());

  useEffect(() => {
    const timer = setTimeout(() => setMinimumOver(true), MIN_DURATION);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    const { intro, ring, drift, progress } = values;
    if (isMotionReduced) {
      intro.setValue(1);
      for (const value of [ring, drift, progress]) value.setValue(0);
      return;
    }
    const sway = Easing.inOut(Easing.sin);
    spring(intro, 1, { damping: 14, stiffness: 140, mass: 0.9 }).start();
    Animated.loop(Animated.sequence([animate(drift, 4200, sway), animate(drift, 4200, sway, 0)])).start();
    Animated.loop(animate(progress, 1100, Easing.inOut(Easing.cubic))).start();
    restartRing(values);
    return () => {
      for (const value of [intro, ring, drift, progress]) value.stopAnimation();
    };
  }, [isMotionReduced, values]);

  const isLeaving = ready && isMinimumOver;
  useEffect(() => {
    if (!isLeaving) return;
    if (isMotionReduced) finish();
    else animate(values.exit, 360, Easing.in(Easing.cubic)).start(({ finished }) => finished && finish());
  }, [isLeaving, isMotionReduced, values]);

  return { values, squeeze: () => !isMotionReduced && squeeze(values) };
}

function restartRing({ ring }: Values) {
  ring.setValue(0);
  Animated.loop(animate(ring, 1600, Easing.out(Easing.quad))).start();
}

function squeeze(values: Values) {
  const { tap } = values;
  Animated.sequence([spring(tap, 0.86, { damping: 8, stiffness: 400 }), spring(tap, 1, { damping: 6, stiffness: 220 })]).start();
  restartRing(values);
}
