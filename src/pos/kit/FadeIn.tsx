import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';

/** In a list, each item starts this long after the previous item. From index `LAST_STAGGERED` on, all items start together. */
const STAGGER_MS = 28;
const LAST_STAGGERED = 8;

type Props = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The position in a list. */
  index?: number;
  delay?: number;
  duration?: number;
  /** The distance from which the content moves up. */
  rise?: number;
  /** Set this to make the content grow from this scale, instead of moving up. */
  scaleFrom?: number;
  replayKey?: unknown;
};

export function FadeIn({ children, style, index = 0, delay = 0, duration = 220, rise = 8, scaleFrom, replayKey }: Props) {
  const reducedMotion = useReducedMotion();
  const [progress] = useState(() => new Animated.Value(reducedMotion ? 1 : 0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: other props must not restart the animation
  useEffect(() => {
    if (reducedMotion) return progress.setValue(1);
    progress.setValue(0);
    const fade = Animated.timing(progress, {
      toValue: 1,
      duration,
      delay: delay + Math.min(index, LAST_STAGGERED) * STAGGER_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    });
    fade.start();
    return () => fade.stop();
  }, [replayKey, reducedMotion]);

  // Keep this object stable, or the native animation is connected again after each change of the content.
  const motion = useMemo(() => {
    const between = (start: number, end: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
    return scaleFrom === undefined ? { translateY: between(rise, 0) } : { scale: between(scaleFrom, 1) };
  }, [progress, rise, scaleFrom]);
  return <Animated.View style={[style, { opacity: progress, transform: [motion] }]}>{children}</Animated.View>;
}
