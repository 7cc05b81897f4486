import { useRef, useState } from 'react';
import type { StyleProps } from './styleProps';

/** The looks that hold now, the strongest last, and the handlers that keep track of them. */
export function usePressStates({ _hover, _focusVisible, _pressed }: StyleProps, disabled?: boolean | null) {
  const [hovered, setHovered] = useState(false);
  const [pressed, setPressed] = useState(false);
  const [focused, setFocused] = useState(false);
  // A finger or a mouse gives focus too, but only the keyboard needs to be shown where it is.
  const pointed = useRef(false);
  return {
    looks: disabled ? [] : [hovered && _hover, focused && _focusVisible, pressed && _pressed],
    handlers: {
      onHoverIn: () => setHovered(true),
      onHoverOut: () => setHovered(false),
      onPressIn: () => setPressed(true),
      onPressOut: () => setPressed(false),
      onPointerDown: () => {
        pointed.current = true;
      },
      onFocus: () => setFocused(!pointed.current),
      onBlur: () => {
        pointed.current = false;
        setFocused(false);
      },
    },
  };
}
