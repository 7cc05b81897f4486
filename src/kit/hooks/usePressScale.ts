import { useRef } from 'react';
import { Animated } from 'react-native';
import { nativeDriver } from '@/platform/views/nativeDriver';

/** A piece that shrinks a little under the finger: the style for what scales, and the two actions for its pressable. */
export function usePressScale(target: number) {
  const scale = useRef(new Animated.Value(1)).current;
  const scaleTo = (toValue: number, duration: number) => () =>
    Animated.timing(scale, { toValue, duration, useNativeDriver: nativeDriver }).start();
  return { style: { transform: [{ scale }] }, onPressIn: scaleTo(target, 70), onPressOut: scaleTo(1, 110) };
}
