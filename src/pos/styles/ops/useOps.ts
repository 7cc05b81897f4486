import { useLook } from '@/pos/theme/active';
import { accentText } from './cardsAndTotals';
import type { MaybeTheme } from './recipes';

/** The look of the moment. `accent` gives a colour, or the shop's, as it can be read in a text. */
export function useOps() {
  const { theme, primary } = useLook();
  const classic = theme.id === 'classic';
  return { theme, classic, primary, accent: (colour?: string) => (classic ? colour : accentText(theme, colour || primary)) };
}

const WRAPPING = {
  row: { flexWrap: 'wrap', style: { rowGap: 12 } },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 'auto' },
} as const;

/** Props for the row of a page's header and for its title: themed buttons are wider, and may need a line of their own. */
export const heroLayout = (theme: MaybeTheme) => (theme && theme.id !== 'classic' ? WRAPPING : { row: null, title: null });
