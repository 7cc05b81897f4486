import { useState } from 'react';
import { View } from 'react-native';

/** Replaces react-native-reanimated and its worklets in tests. Each animation ends as soon as it starts. */

const finishAtOnce = (value: number, _how?: object, done?: (finished: boolean) => void) => {
  done?.(true);
  return value;
};

export default { View, createAnimatedComponent: <T>(component: T) => component };
export const useSharedValue = <T>(value: T) => useState(() => ({ value }))[0];
export const useAnimatedStyle = (style: () => object) => style();
export const useEvent = () => undefined;
export const setGestureState = () => {};
export const withSpring = finishAtOnce;
export const withTiming = finishAtOnce;
export const interpolate = () => 1;
export const Extrapolation = { CLAMP: 'clamp' };
export const ReduceMotion = { Never: 'never' };
export const Easing = { in: () => {}, out: () => {}, quad: () => {} };
export const scheduleOnRN = (run: (...values: unknown[]) => void, ...values: unknown[]) => run(...values);
