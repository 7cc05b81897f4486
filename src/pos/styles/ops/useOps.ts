import { useLook } from '@/pos/theme/active';
import { accentText } from './accentText';

/** Returns the current look. `accent` returns a readable text colour. In the classic theme, `accent` returns its argument. */
export function useOps() {
  const { theme, primary } = useLook();
  const classic = theme.id === 'classic';
  return { theme, classic, primary, accent: (colour?: string) => (classic ? colour : accentText(theme, colour || primary)) };
}
