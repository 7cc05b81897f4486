import { useEffect, useState } from 'react';
import { Animated, type DimensionValue, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { useReducedMotion } from '@/kit/hooks/useReducedMotion';
import { nativeDriver } from '@/platform/views/nativeDriver';

type SkeletonProps = {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  style?: StyleProp<ViewStyle>;
};

export function Skeleton({ width = '100%', height = 16, radius = 8, style }: SkeletonProps) {
  const theme = useTheme();
  const reducedMotion = useReducedMotion();
  const [measuredWidth, setMeasuredWidth] = useState(0);
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setMeasuredWidth(Math.round(nativeEvent.layout.width))}
      style={[styles.block, { width, height, borderRadius: radius, backgroundColor: theme.skeleton }, style]}
    >
      {measuredWidth > 0 && !reducedMotion && <Band key={measuredWidth} blockWidth={measuredWidth} color={theme.shimmer} />}
    </View>
  );
}

/** A band of light that moves over the block from left to right. */
function Band({ blockWidth, color }: { blockWidth: number; color: string }) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const sweep = Animated.timing(progress, {
      toValue: 1,
      duration: 1300,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: nativeDriver,
    });
    const loop = Animated.loop(sweep);
    loop.start();
    return () => loop.stop();
  }, [progress]);
  const width = Math.max(48, blockWidth * 0.45);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, blockWidth + width] });
  return (
    <Animated.View
      testID="shimmer"
      style={[styles.band, { width, backgroundColor: color, boxShadow: `0 0 24px 12px ${color}`, transform: [{ translateX }] }]}
    />
  );
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
  band: { position: 'absolute', left: 0, top: 0, bottom: 0 },
});
