import { useRef, useState } from 'react';
import type { StyleProps } from './styleProps';

export function usePressStates({ _hover, _focusVisible, _pressed }: StyleProps, disabled?: boolean | null) {
  const [hovered, setHovered] = useState(false);
  const [pressed, setPressed] = useState(false);
  const [focused, setFocused] = useState(false);
  // Touch and mouse move the focus too, but the focus is shown only for the keyboard.
  const usedPointer = useRef(false);
  return {
    // A later style overrides an earlier one.
    stateLooks: disabled ? [] : [hovered && _hover, focused && _focusVisible, pressed && _pressed],
    handlers: {
      onHoverIn: () => setHovered(true),
      onHoverOut: () => setHovered(false),
      onPressIn: () => setPressed(true),
      onPressOut: () => setPressed(false),
      onPointerDown: () => {
        usedPointer.current = true;
      },
      onFocus: () => setFocused(!usedPointer.current),
      onBlur: () => {
        usedPointer.current = false;
        setFocused(false);
      },
    },
  };
}
