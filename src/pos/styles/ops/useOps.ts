import { useThemeLook } from '@/pos/theme/active';
import { accentText } from './accentText';

/** Returns the current look. Its `accent` function makes an accent colour readable as a text colour. */
export function useOps() {
  const { theme, primary } = useThemeLook();
  const classic = theme.id === 'classic';
  return { theme, classic, primary, accent: (colour?: string) => (classic ? colour : accentText(theme, colour || primary)) };
}
