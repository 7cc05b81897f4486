/*
 * Makes placeholders pulse while content is loading. `Shimmer` animates the opacity of a whole
 * group, so the `Bone` bars inside it need no animation and stay in step.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { useUi } from '@/kit/KitProvider';
import { nativeDriver } from '@/platform/views/nativeDriver';

export function Shimmer({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  const reducedMotion = useReducedMotion();
  const [pulse] = useState(() => new Animated.Value(1));
  // One pulse takes 1.5 seconds, 750 ms down to 0.45 and 750 ms back. With reduced motion no loop
  // starts. The cleanup stops the loop, which would otherwise run on after unmounting.
  useEffect(() => {
    if (reducedMotion) return;
    const fadeTo = (toValue: number) => Animated.timing(pulse, { toValue, duration: 750, useNativeDriver: nativeDriver });
    const pulsing = Animated.loop(Animated.sequence([fadeTo(0.45), fadeTo(1)]));
    pulsing.start();
    return () => pulsing.stop();
  }, [pulse, reducedMotion]);
  return <Animated.View style={[{ opacity: pulse }, style]}>{children}</Animated.View>;
}

/**
 * Without `r`, the ends are fully round up to a height of 16: a height of 12 gives 6. Taller bars
 * get 8.
 */
type BoneProps = { w?: DimensionValue; h?: number; r?: number; style?: StyleProp<ViewStyle> };

/** A bar as a placeholder for a text or picture. */
export function Bone({ w = '100%', h = 12, r = Math.min(8, h / 2), style }: BoneProps) {
  const { color } = useUi();
  return <View style={[{ width: w, height: h, borderRadius: r, backgroundColor: color.track }, style]} />;
}
