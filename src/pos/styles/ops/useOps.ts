import { useThemeLook } from '@/pos/theme/active';
import { accentText } from './accentText';

/** Returns the current look. `accent` is `accentText` for the current theme, but returns its argument in the classic theme. */
export function useOps() {
  const { theme, primary } = useThemeLook();
  const classic = theme.id === 'classic';
  return { theme, classic, primary, accent: (colour?: string) => (classic ? colour : accentText(theme, colour || primary)) };
}
