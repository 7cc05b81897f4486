import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

export const DOUBLE_TAP_MS = 400;

/** Lies over what has just come under the finger, and takes the second tap of a double one. A new `key` lays it again. */
export function SlipGuard() {
  const [lies, setLies] = useState(true);
  useEffect(() => {
    // It counts from when it can be seen: a slow phone is long at drawing what has come.
    let timer: ReturnType<typeof setTimeout>;
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => {
        timer = setTimeout(() => setLies(false), DOUBLE_TAP_MS);
      });
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, []);
  return lies && <Pressable testID="slip-guard" aria-hidden accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} />;
}
