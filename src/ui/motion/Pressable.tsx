/*
 * Wraps the platform's pressable in an animated one, whose scale follows the press events before
 * the caller's own handlers run.
 */
import { type ComponentProps, useState } from 'react';
import { Animated, Pressable as PlatformPressable, type StyleProp, type ViewStyle } from 'react-native';

type Props = Omit<ComponentProps<typeof PlatformPressable>, 'style'> & { style?: StyleProp<ViewStyle> };

const AnimatedPressable = Animated.createAnimatedComponent(PlatformPressable);

/** Shrinks a little while it is pressed. For an element that only dims, use `Tap`. */
export function Pressable({ onPressIn, onPressOut, style, ...rest }: Props) {
  const [scale] = useState(() => new Animated.Value(1));
  const springTo = (toValue: number) =>
    Animated.spring(scale, { toValue, damping: 15, stiffness: 300, mass: 0.5, useNativeDriver: true }).start();
  return (
    <AnimatedPressable
      {...rest}
      onPressIn={(event) => {
        // A disabled element must not shrink. Springing back has no such condition, so an element
        // that becomes disabled during a press can still return to full size.
        if (!rest.disabled) springTo(0.97);
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        springTo(1);
        onPressOut?.(event);
      }}
      style={[{ transform: [{ scale }] }, style]}
    />
  );
}
