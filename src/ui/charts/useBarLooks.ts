import type { ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { alpha } from '@/lib/look/colour';

/**
 * Returns the styles for the highlighted bar and for all other bars. The other bars are pale, so an outline makes them visible in
 * daylight.
 */
export function useBarLooks(): { first: ViewStyle; other: ViewStyle } {
  const { accent, accentSoft } = useTheme();
  return {
    first: { backgroundColor: accent },
    other: { backgroundColor: accentSoft, borderWidth: 1, borderColor: alpha(accent, 0.4) },
  };
}
