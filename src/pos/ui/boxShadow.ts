import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { alpha, parseColor } from '@/lib/look/colour';

/** Converts the shadow of a style to `boxShadow`, because Android ignores `shadowOffset` and `shadowRadius`. */
export function withBoxShadow(style: StyleProp<ViewStyle>): ViewStyle {
  const flat = StyleSheet.flatten(style) ?? {};
  if (flat.shadowOpacity === undefined) return flat;
  // Drop `elevation`, which would blur a hard shadow, and show a dark box under a translucent fill.
  const { shadowColor = '#000000', shadowOffset, shadowOpacity, shadowRadius = 0, elevation: _, ...rest } = flat;
  const opacity = Number(shadowOpacity) * (parseColor(shadowColor)?.a ?? 0);
  if (!opacity) return rest;
  const { width = 0, height = 0 } = shadowOffset ?? {};
  return { ...rest, boxShadow: `${width}px ${height}px ${shadowRadius}px ${alpha(String(shadowColor), opacity)}` };
}
