import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { useUi } from '@/kit/KitProvider';
import { nativeDriver } from '@/platform/views/nativeDriver';

/** Makes placeholders pulse while the data is loading. */
export function Shimmer({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  const still = useReducedMotion();
  const [pulse] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (still) return;
    const to = (toValue: number) => Animated.timing(pulse, { toValue, duration: 750, useNativeDriver: nativeDriver });
    const breath = Animated.loop(Animated.sequence([to(0.45), to(1)]));
    breath.start();
    return () => breath.stop();
  }, [pulse, still]);
  return <Animated.View style={[{ opacity: pulse }, style]}>{children}</Animated.View>;
}

type BoneProps = { w?: DimensionValue; h?: number; r?: number; style?: StyleProp<ViewStyle> };

/** A bar as a placeholder for a text or picture. */
export function Bone({ w = '100%', h = 12, r = Math.min(8, h / 2), style }: BoneProps) {
  const { color } = useUi();
  return <View style={[{ width: w, height: h, borderRadius: r, backgroundColor: color.track }, style]} />;
}
