import type { ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { alpha } from '@/lib/look/colour';

/** `first` is the style of the highlighted bar. */
export function useBarLooks(): { first: ViewStyle; other: ViewStyle } {
  const { accent, accentSoft } = useTheme();
  return {
    first: { backgroundColor: accent },
    // The outline makes the pale bars visible in daylight.
    other: { backgroundColor: accentSoft, borderWidth: 1, borderColor: alpha(accent, 0.4) },
  };
}
