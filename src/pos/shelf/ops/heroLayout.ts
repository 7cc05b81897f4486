import type { MaybeTheme } from '@/pos/styles/ops/recipes';

const WRAPPING = {
  row: { flexWrap: 'wrap', style: { rowGap: 12 } },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 'auto' },
} as const;

/** Props for the row of a page's header and for its title: themed buttons are wider, and may need a line of their own. */
export const heroLayout = (theme: MaybeTheme) => (theme && theme.id !== 'classic' ? WRAPPING : { row: null, title: null });
