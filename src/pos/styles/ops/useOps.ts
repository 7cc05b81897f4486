import { useThemeLook } from '@/pos/theme/active';
import { accentText } from './accentText';

/** Returns the current look. Its `accent` function returns the text colour that the theme uses for an accent colour. */
export function useOps() {
  const { theme, primary } = useThemeLook();
  const classic = theme.id === 'classic';
  return { theme, classic, primary, accent: (colour?: string) => (classic ? colour : accentText(theme, colour || primary)) };
}
