import type { MaybeTheme } from '@/pos/styles/ops/recipes';

const WRAPPING = {
  row: { flexWrap: 'wrap', style: { rowGap: 12 } },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 'auto' },
} as const;

/** Returns props for the row of a page's header and its title. Some themes have wider buttons, so the row may have to wrap. */
export const heroLayout = (theme: MaybeTheme) => (theme && theme.id !== 'classic' ? WRAPPING : { row: null, title: null });
