/*
 * Draws the styles of the recipe "deck" into a kit in place: accent colour, section fills, option
 * tiles, product tiles and toast. It patches the kit directly, without a map of looks, and does
 * not check the recipe itself. The family must therefore come with its ink colours, which the
 * toast reads straight away.
 */
import { alpha } from '@/lib/look/colour';
import { CLEAR, tinted, WHITE } from '@/pos/styles/themeSets';
import { washOf } from '@/pos/theme/fills';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CENTRED, CLIP, css, DIGITS, patch, ROW } from '../notation';
import type { DrawnStyles } from '../types';
import type { Family6 } from './shared';

/** Returns the theme's `ink` colours for the recipe "deck". Other recipes do not use `ink` in the order styles. */
export function inkOf({ ink, components }: PosTheme) {
  return components.recipe === 'deck' ? ink : undefined;
}

function plates(kit: DrawnStyles, { t, themeColors, primary, onP, accent, shadowCard, bold, twoLines }: Family6) {
  // The tile look is a separate choice of the theme, so any other productTile leaves kit.tile as
  // it was.
  if (t.components.productTile !== 'plate') return;
  // The tint of primary steps in only when washOf gives null or undefined, so each place has a
  // fill.
  const wash = (place: number) => washOf(t, primary, place) ?? tinted(primary, 0.08);
  // The add button starts as a light tint with an accent sign and turns to solid primary with onP
  // once added. Both colours of each pair have to change together to stay readable.
  patch(kit.tile, {
    card: css({ bg: WHITE, radius: t.radius.card, p: 8, line: [2, CLEAR] }, shadowCard),
    cardHovered: css({ down: -2 }),
    cardPressed: css({ scale: 0.98 }),
    image: css({ radius: 16, bg: wash(0) }, CLIP),
    washFill: wash,
    body: css({ px: 4, pt: 10, pb: 2 }),
    hideCategory: true,
    name: bold(14, themeColors.text, twoLines(18.5), { tracking: -0.1 }),
    price: bold(14.5, themeColors.text, DIGITS),
    add: css(CENTRED, { square: 34, radius: 11, bg: alpha(primary, 0.12) }),
    addFg: accent,
    addedBg: primary,
    addedFg: onP,
    addDisabled: css({ bg: themeColors.subtle, borderColor: CLEAR }),
    addPressed: css({ scale: 0.92 }),
  });
}

/** Adds the styles of the recipe "deck", such as floating white cards and a toast in the `ink` colours. */
export function drawR6(kit: DrawnStyles, family: Family6) {
  const { primary, page, ink, accent, shadowCard, shadowSm } = family;
  patch(kit.colors, { accent });
  patch(kit.section, { pageBg: page, panelBg: page });
  // The clear border of 2 reserves the space that the primary border takes when a tile is active,
  // so the tiles in the grid keep their size.
  patch(kit.select, {
    tile: css({ bg: WHITE, radius: 18, p: 12, line: [2, CLEAR] }, shadowSm),
    tileActive: css({ borderColor: primary, bg: tinted(primary, 0.08) }),
    labelActive: { fontFamily: 'Lato-Bold', color: accent },
    iconActive: accent,
    radioOn: primary,
    grid: { columns: 3, gap: 8, minHeight: 96 },
  });
  plates(kit, family);
  const box = css(ROW, { bg: ink.fill, radius: 18, px: 20, py: 13 }, shadowCard);
  kit.toast = { box, fg: ink.fg, icon: ink.highlight, row: true, size: 14.5 };
}
