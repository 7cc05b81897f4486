import type { MaybeTheme } from '@/pos/styles/ops/recipes';

const WRAPPING = {
  row: { flexWrap: 'wrap', style: { rowGap: 12 } },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 'auto' },
} as const;

/** Returns props for a page's header row and for its title. The row may wrap, because some themes have wider buttons. */
export const heroLayout = (theme: MaybeTheme) => (theme && theme.id !== 'classic' ? WRAPPING : { row: null, title: null });
