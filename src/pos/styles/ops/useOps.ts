import { useLook } from '@/pos/theme/active';
import { accentText } from './accentText';

/** The look of the moment. `accent` gives a colour, or the shop's, as it can be read in a text. */
export function useOps() {
  const { theme, primary } = useLook();
  const classic = theme.id === 'classic';
  return { theme, classic, primary, accent: (colour?: string) => (classic ? colour : accentText(theme, colour || primary)) };
}
