import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Keyboard, type StyleProp, View, type ViewStyle } from 'react-native';

export type KeyboardRoomProps = { enabled?: boolean; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Replaces React Native's `KeyboardAvoidingView`, which leaves a gap after the keyboard has closed. */
export function KeyboardRoom({ enabled = true, style, children }: KeyboardRoomProps) {
  const box = useRef<View>(null);
  const [coveredHeight, setCoveredHeight] = useState(0);

  const updateCoveredHeight = useCallback(() => {
    const keyboard = Keyboard.metrics();
    if (!keyboard) return setCoveredHeight(0);
    box.current?.measure((_x, _y, _width, height = 0, _left, top = 0) =>
      setCoveredHeight(Math.max(0, top + height - keyboard.screenY)),
    );
  }, []);

  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', updateCoveredHeight),
      Keyboard.addListener('keyboardDidHide', updateCoveredHeight),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [updateCoveredHeight]);

  return (
    // Without `collapsable={false}`, Android could draw a card with a shadow in front of an overlay that covers this view.
    <View
      ref={box}
      collapsable={false}
      onLayout={updateCoveredHeight}
      // Android itself makes no room for the keyboard, because the app draws up to the edges of the display.
      style={[style, enabled && coveredHeight > 0 && { paddingBottom: coveredHeight }]}
    >
      {children}
    </View>
  );
}
