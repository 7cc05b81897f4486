/*
 * Draws a pressable button with one of two kinds of feedback: a spring that shrinks the content,
 * or a move onto a solid shadow through `HardShadow`. The spring starts from the press events,
 * while the styles and the shadow follow the state that Pressable passes to its render function. A
 * disabled button gets no press or hover styles, no shrinking and no shadow.
 */
import { memo, type ReactNode, useState } from 'react';
import { Animated, Pressable, type PressableProps, type StyleProp, View, type ViewStyle } from 'react-native';
import { nativeDriver } from '@/platform/views/nativeDriver';
import { withBoxShadow } from '@/pos/ui/boxShadow';
import { HardShadow } from './HardShadow';

type PressState = { pressed: boolean; hovered?: boolean };

type Props = Omit<PressableProps, 'style' | 'children'> &
  Partial<Record<'outerStyle' | 'style' | 'hoveredStyle' | 'pressedStyle', StyleProp<ViewStyle>>> & {
    hard?: boolean;
    /** Lets the content fill the height of the button. Also set `flexGrow` in `style`. */
    fill?: boolean;
    /** The corner radius of the hard shadow. */
    radius?: number;
    children?: ReactNode | ((state: PressState) => ReactNode);
  };

/** A button that shrinks a little while pressed. If `hard` is set, the button moves onto its shadow instead. */
export const ThemedPress = memo(function ThemedPress(props: Props) {
  // The press handlers are taken out of `rest` and called by the wrappers below. Left in `rest`,
  // they would be replaced by those wrappers and never run.
  const { hard, fill, radius, outerStyle, style, hoveredStyle, pressedStyle, children, onPressIn, onPressOut, ...rest } = props;
  // State keeps one animated value across renders. A new value on each render would jump back to 1
  // during a press.
  const [scale] = useState(() => new Animated.Value(1));
  const springTo = (toValue: number) =>
    Animated.spring(scale, { toValue, speed: 40, bounciness: 0, useNativeDriver: nativeDriver }).start();
  const enabled = !rest.disabled;
  return (
    <Pressable
      {...rest}
      style={outerStyle}
      onPressIn={(event) => {
        if (enabled && !hard) springTo(0.97);
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        // This has no condition, unlike the press in, so a change of `disabled` or `hard` during a
        // press does not block the return to full size.
        springTo(1);
        onPressOut?.(event);
      }}
    >
      {({ pressed, hovered }: PressState) => {
        const content = (
          <View style={withBoxShadow([style, enabled && hovered && hoveredStyle, enabled && pressed && pressedStyle])}>
            {typeof children === 'function' ? children({ pressed, hovered }) : children}
          </View>
        );
        const growStyle = fill && { flexGrow: 1 };
        return hard ? (
          <HardShadow active={enabled} pressed={pressed} radius={radius} style={growStyle}>
            {content}
          </HardShadow>
        ) : (
          <Animated.View style={[growStyle, { transform: [{ scale }] }]}>{content}</Animated.View>
        );
      }}
    </Pressable>
  );
});
