import type { ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { alpha } from '@/lib/look/colour';

/** The first bar stands out. The others are so pale that they need an outline to be seen in daylight. */
export function useBarLooks(): { first: ViewStyle; other: ViewStyle } {
  const { accent, accentSoft } = useTheme();
  return {
    first: { backgroundColor: accent },
    other: { backgroundColor: accentSoft, borderWidth: 1, borderColor: alpha(accent, 0.4) },
  };
}
