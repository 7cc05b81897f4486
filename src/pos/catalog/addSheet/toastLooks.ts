/*
 * Chooses the box, text and icon colours of a toast for the current theme. A ready-made `toast`
 * comes first, then the entry for the theme's `recipe`, and last a plain box in the primary
 * colour. The recipes mix fixed colours with those of the theme.
 */
import { css, entryOf, FULL } from '@/pos/styles/order/notation';
import type { DrawnStyles, ToastSpec } from '@/pos/styles/order/types';
import { NEO_YELLOW } from '@/pos/styles/themeSets';

const [BLACK, WHITE] = ['#000000', '#FFFFFF'];
/**
 * The icon takes the text colour unless a second colour is given.
 */
const textColors = (fg: string, icon = fg) => ({ fg, icon });

/** Returns the styles of the toast. The recipes of `family5` and `family6` set `toast`. The other recipes are below. */
export function toastOf({ toast, recipe, colors, shadowCard, edge, ornament }: DrawnStyles): ToastSpec {
  // Also the base of `touch`, which must set its own `box` after the spread to replace this one.
  const plain = { box: css({ bg: colors.primary, radius: 12 }), ...textColors(colors.onPrimary) };
  // Has no `box`, so `glass` and `bubble` each supply their own.
  const floating = { ...textColors(colors.text, colors.primary), row: true, size: 15 };
  const recipes: Record<string, ToastSpec> = {
    compact: { box: css({ bg: '#111827', radius: 4 }), ...textColors(WHITE, '#4ADE80'), row: true },
    touch: { ...plain, box: css({ bg: colors.primary, radius: FULL }, shadowCard), row: true, size: 16 },
    midnight: {
      box: css({ bg: colors.surface, radius: 12, line: [1, colors.border] }),
      ...textColors(colors.text, colors.success),
    },
    mono: { box: css({ bg: BLACK }), ...textColors(WHITE), upper: true },
    neo: { box: css({ bg: NEO_YELLOW, radius: 6, line: [2, BLACK] }), ...textColors(BLACK), hard: true },
    ink: {
      box: css({ bg: colors.selFill ?? WHITE, radius: 8, line: [3, BLACK] }),
      ...textColors(colors.selFg ?? BLACK),
      row: true,
      size: 17,
    },
    block: { ...plain, row: true, size: 17 },
    glass: {
      box: css({ bg: 'rgba(255,255,255,0.92)', radius: 22, line: [1, 'rgba(255,255,255,0.95)'] }, shadowCard),
      ...floating,
    },
    paper: { box: css({ bg: colors.paper ?? colors.surface }), ...textColors(colors.text), upper: true, edge },
    bubble: {
      box: css({ bg: colors.pastel ?? colors.surface, radius: FULL, line: [3, WHITE] }, shadowCard),
      ...floating,
      ornament,
    },
  };
  // A recipe without an entry falls back to `plain`.
  return toast ?? entryOf(recipe, recipes) ?? plain;
}
