import { useLook } from '@/pos/theme/active';
import { accentText } from './accentText';

/** Returns the current look. `accent` makes a colour readable as text. Its default is the shop's colour. */
export function useOps() {
  const { theme, primary } = useLook();
  const classic = theme.id === 'classic';
  return { theme, classic, primary, accent: (colour?: string) => (classic ? colour : accentText(theme, colour || primary)) };
}
