import { useRef } from 'react';
import { Animated } from 'react-native';
import { nativeDriver } from '@/platform/views/nativeDriver';

/** Makes a component shrink a little while it is pressed. */
export function usePressScale(target: number) {
  const scale = useRef(new Animated.Value(1)).current;
  const scaleTo = (toValue: number, duration: number) => () =>
    Animated.timing(scale, { toValue, duration, useNativeDriver: nativeDriver }).start();
  return { style: { transform: [{ scale }] }, onPressIn: scaleTo(target, 70), onPressOut: scaleTo(1, 110) };
}
