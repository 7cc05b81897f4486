/*
 * Fades its children in once, after they first appear, by running an opacity value from 0 to 1.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { Motion } from '@/core/theme/tokens';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';

type Props = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** In milliseconds. */
  delay?: number;
};

export function FadeInContent({ children, style, delay = 0 }: Props) {
  const reducedMotion = useReducedMotion();
  // The state keeps one value for all renders. With reduced motion it must start at 1, because the
  // effect then starts no animation and the content would stay invisible.
  const [opacity] = useState(() => new Animated.Value(reducedMotion ? 1 : 0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first render fades in
  useEffect(() => {
    if (!reducedMotion) Animated.timing(opacity, { toValue: 1, duration: Motion.base, delay, useNativeDriver: true }).start();
  }, []);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}
