import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

export const DOUBLE_TAP_MS = 400;

/** Covers a new or changed button, so that a double tap does not press it. Change `key` to show the guard again. */
export function SlipGuard() {
  const [isCovering, setCovering] = useState(true);
  useEffect(() => {
    // Start the timer only when the content is visible, because a slow phone takes long to draw it.
    let timer: ReturnType<typeof setTimeout>;
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => {
        timer = setTimeout(() => setCovering(false), DOUBLE_TAP_MS);
      });
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, []);
  return (
    isCovering && <Pressable testID="slip-guard" aria-hidden accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} />
  );
}
