/*
 * Styles the product tiles for the looks "glass", "tag" and "bubble". The key is the theme's
 * productTile component and not the recipe, which is why the second look is called "tag" here and
 * not "paper". Most values arrive ready from the family object; the look decides how they are
 * combined into card, image, texts and add button.
 */
import { alpha } from '@/lib/look/colour';
import { CLEAR, GLASS_EDGE, WHITE } from '@/pos/styles/themeSets';
import { placeOf } from '@/pos/theme/readers';
import { CENTER_TEXT, CENTRED, CLIP, caps, css, DIGITS, FULL, fill, ROW_CENTRED, restyle } from '../notation';
import type { DrawnStyles } from '../types';
import { type Family4, GLASS_BORDER } from './shared';

export function tiles(kit: DrawnStyles, family: Family4) {
  const { t, themeColors, primary, onP, page, glass, paper, rule, solidPaper, pastel, deep, gradient, onGradient } = family;
  const { shadowCard, shadowSm, bold, medium, regular, twoLines } = family;
  const radius = t.radius.card;
  // In glass the image radius is the card radius less 4 and never below 0: a card radius of 20
  // gives 16, and a radius of 3 gives 0, not -1. The glass add button passes on a gradient that
  // may be null, so it also has a plain primary fill. "Tag" replaces both disabled and pressed
  // styles from "common", because its button is an outlined paper box and not a filled one.
  restyle(kit.tile, t.components.productTile, {
    common: {
      addDisabled: css({ bg: '#E9E5EF', borderColor: CLEAR }),
      addPressed: css({ opacity: 0.85, scale: 0.95 }),
    },
    glass: {
      card: css({ bg: glass.fill, radius, p: 8 }, GLASS_BORDER, shadowCard),
      cardHovered: fill(glass.strong),
      cardPressed: css({ scale: 0.98 }),
      image: css({ bg: alpha(primary, 0.1), radius: Math.max(0, radius - 4) }, CLIP),
      body: css({ px: 6, pt: 10, pb: 4 }),
      category: medium(9.5, themeColors.textMuted, caps(0.8)),
      name: bold(15, themeColors.text, twoLines(20), { mt: 2 }),
      price: bold(17, themeColors.text, DIGITS),
      add: css(CENTRED, { square: 42, radius: FULL, bg: primary }, CLIP, shadowSm),
      addFg: onGradient,
      addGradient: gradient,
    },
    tag: {
      card: css({ bg: CLEAR, pt: 30, px: 10, pb: 10 }),
      cardHovered: { opacity: 0.94 },
      cardPressed: css({ down: 1 }),
      shape: { fill: paper, line: rule, hole: page, string: primary },
      image: css({ bg: themeColors.subtle, line: [1, rule] }, CLIP),
      body: css({ pt: 8 }),
      category: regular(9, themeColors.textMuted, caps(1.4)),
      name: bold(13, rule, twoLines(17), caps(), { mt: 2 }),
      rule: css({ lineTop: [1], borderColor: rule, borderStyle: 'dashed', mt: 6 }),
      price: bold(18, rule, DIGITS),
      add: css(CENTRED, solidPaper, { square: 36 }),
      addFg: rule,
      addedBg: rule,
      addedFg: paper,
      addedBorder: rule,
      addDisabled: css({ bg: themeColors.track, borderColor: themeColors.faint }),
      addPressed: fill(themeColors.track),
    },
    bubble: {
      card: css({ radius, p: 10, line: [2, GLASS_EDGE], bg: pastel(0), alignItems: 'stretch' }, shadowSm),
      cardHovered: css({ down: -2 }),
      cardPressed: css({ scale: 0.97 }),
      // The card starts with the pastel of place 0, and this function gives the fill for a given
      // key instead. A missing key is turned into an empty string first, so placeOf is handed a
      // string in every case.
      softFill: (key) => pastel(placeOf(key ?? '')),
      center: true,
      image: css({ radius: FULL, line: [3, WHITE], bg: WHITE, alignSelf: 'center' }, CLIP),
      imageRound: true,
      body: css({ pt: 8, alignItems: 'center' }),
      category: bold(10, deep, { opacity: 0.85 }),
      name: bold(15, themeColors.text, twoLines(19), CENTER_TEXT, { mt: 2 }),
      price: bold(15, deep, DIGITS),
      priceBlock: css({ alignSelf: 'center', bg: WHITE, radius: FULL, px: 12, py: 3 }),
      addKind: 'bar',
      add: css(ROW_CENTRED, { h: 44, radius: FULL, bg: primary, px: 12, alignSelf: 'stretch' }, shadowSm),
      addFg: onP,
      addText: bold(14, undefined, { ml: 8 }),
    },
  });
}
