import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Keyboard, type StyleProp, View, type ViewStyle } from 'react-native';

export type KeyboardRoomProps = { enabled?: boolean; style?: StyleProp<ViewStyle>; children?: ReactNode };

/**
 * A box whose content stays above the keyboard: the app draws to the edges of the display, so Android makes no room by itself.
 * React Native's KeyboardAvoidingView will not do. It counts from its parent's top, not the window's, and when the keyboard
 * has gone it keeps a gap as high as both system bars.
 */
export function KeyboardRoom({ enabled = true, style, children }: KeyboardRoomProps) {
  const box = useRef<View>(null);
  const [covered, setCovered] = useState(0);

  const fit = useCallback(() => {
    const keyboard = Keyboard.metrics();
    if (!keyboard) return setCovered(0);
    box.current?.measure((_x, _y, _width, height = 0, _left, top = 0) =>
      setCovered(Math.max(0, top + height - keyboard.screenY)),
    );
  }, []);

  useEffect(() => {
    const listeners = [Keyboard.addListener('keyboardDidShow', fit), Keyboard.addListener('keyboardDidHide', fit)];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [fit]);

  return (
    // Not collapsable: Android would draw what is raised in here above whatever lies over the box.
    <View ref={box} collapsable={false} onLayout={fit} style={[style, enabled && covered > 0 && { paddingBottom: covered }]}>
      {children}
    </View>
  );
}
