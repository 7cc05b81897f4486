/*
 * Builds the base look of a product tile, including its image, texts and add button. The theme's
 * variant picks a partial set of styles, which is laid over a full set of defaults, so a variant
 * states only its differences. Colours that depend on the category are not fixed here; `fill`
 * works them out when it is called.
 */
import { readableOn } from '@/lib/look/colour';
import { BLACK, NEO_YELLOW, WHITE } from '@/pos/styles/themeSets';
import { categoryHue, variantOf } from '@/pos/theme/readers';
import { CENTRED, CLIP, caps, css, DIGITS, entryOf, FULL, fill, ROW_CENTRED } from '../notation';
import { tileMetrics } from '../tileMetrics';
import { ADDED_GREEN } from '../tones';
import type { TileLook } from '../types';
import { type Base, outlineOf, payColours, withAlpha } from './look';

export function baseTile(base: Base): TileLook {
  const { t, themeColors, colors, primary, onP, shadowCard, bold, medium, regular, twoLines } = base;
  const variant = variantOf(t, 'productTile');
  const { imageMode, listImageSize } = tileMetrics(t);
  // The outline comes from `outlineOf` and the shadow from the touch recipe, so a card does not
  // get both. Variants that change the card or the image extend these shared styles instead of
  // starting again.
  const card = css({ bg: themeColors.surface, radius: t.radius.card }, outlineOf(base), CLIP, shadowCard);
  const image = css(fill(themeColors.subtle), CLIP);
  const squareButton = css(CENTRED, { square: 36, radius: t.radius.button, bg: primary });
  // Goes with an `addKind` of "bar". The large, brutal and bold variants set both; a variant that
  // sets only one would combine a bar with the style of a square button, or the reverse.
  const barButton = css(ROW_CENTRED, { radius: t.radius.button, px: 12, bg: primary });
  // Only the bold variant uses the pay colours, so that its add button matches them; the other add
  // buttons start from the primary colour.
  const pay = payColours(base);
  // The large variant takes 6 off the card's corner radius for the image inside its padding. A
  // card radius of 20 gives 14, and a radius of 4 gives 0, because `Math.max` keeps the result
  // from going negative.
  const variantStyles = entryOf<Partial<TileLook>>(variant, {
    flat: {
      body: css({ p: 8 }),
      name: bold(13, themeColors.text, twoLines(17), { mt: 2 }),
      price: bold(14, themeColors.text, DIGITS),
      add: css(squareButton, { square: 32 }),
    },
    large: {
      card: css(card, { p: 8 }),
      image: css(image, { radius: Math.max(0, t.radius.card - 6) }),
      body: css({ px: 6, pt: 10, pb: 4 }),
      price: bold(17, colors.accent, DIGITS),
      addKind: 'bar',
      add: css(barButton, { h: 52, radius: FULL }),
      addText: bold(14, undefined, { ml: 8 }),
    },
    panel: {
      cardHovered: { borderColor: withAlpha(primary, 0.6) },
      dot: css({ square: 6, radius: 3, mr: 6, bg: colors.accent }),
      price: bold(15, colors.accent, DIGITS),
    },
    mono: {
      image: css(image, { lineBottom: [1, BLACK] }),
      category: medium(9.5, themeColors.textMuted, caps(1.2)),
      rule: css({ lineTop: [1, themeColors.divider], mt: 6 }),
      add: css(squareButton, fill(BLACK)),
      addFg: WHITE,
    },
    brutal: {
      // Do not fade the pressed card, because its black shadow would show through.
      cardHovered: fill(themeColors.pageBg),
      cardPressed: fill(themeColors.pageBg),
      image: css(image, { lineBottom: [2, BLACK] }),
      categoryChip: true,
      name: bold(14, themeColors.text, twoLines(18), { mt: 6 }),
      addKind: 'bar',
      add: css(barButton, { h: 38, line: [2, BLACK] }),
      addText: bold(12, undefined, caps(0.6), { ml: 6 }),
      addedBg: '#7EE2A8',
      addedFg: BLACK,
      addedBorder: BLACK,
      addPressed: fill(NEO_YELLOW),
      addPressedFg: BLACK,
    },
    bold: {
      category: bold(11, themeColors.text),
      price: bold(18, themeColors.text, DIGITS),
      addKind: 'bar',
      add: css(barButton, { h: 52, bg: pay.fill, line: [2, BLACK] }),
      addFg: pay.fg,
      addText: bold(15, undefined, { ml: 8 }),
      addedBg: '#14532D',
      addedBorder: BLACK,
    },
    swatch: {
      card: css(card, { p: 12 }),
      image: css({ square: 44, radius: 8, bg: 'rgba(255,255,255,0.24)' }, CLIP),
      body: css({ pt: 4 }),
      hueFill: true,
      name: bold(15, themeColors.text, twoLines(19)),
      add: css(squareButton, { square: 44 }),
      addedBg: WHITE,
      addedFg: themeColors.text,
    },
  });
  // The variant's styles must stay last, or these defaults would undo them. The null and false
  // entries give each optional detail a definite value, so a variant switches one on by naming it,
  // as swatch does with `hueFill`. The add texts pass no colour of their own; the button's colours
  // are in `addFg` and `addedFg`.
  return {
    variant,
    card,
    cardHovered: { opacity: 0.94 },
    cardPressed: { opacity: 0.9 },
    image,
    imageMode,
    imageInset: 0,
    imageInnerRadius: 0,
    listThumb: listImageSize,
    body: css({ p: 10 }),
    category: medium(10.5, themeColors.textMuted),
    meta: regular(11, themeColors.textMuted, DIGITS),
    name: bold(14, themeColors.text, twoLines(18), { mt: 2 }),
    price: bold(15, themeColors.text, DIGITS),
    strike: regular(11, themeColors.textMuted, DIGITS, { textDecorationLine: 'line-through' }),
    addKind: 'square',
    add: squareButton,
    addFg: onP,
    addText: bold(12.5, undefined, { ml: 8 }),
    addedBg: ADDED_GREEN,
    addedFg: WHITE,
    addDisabled: css({ bg: themeColors.track, borderColor: themeColors.faint }),
    addDisabledFg: themeColors.faint,
    addPressed: { opacity: 0.85 },
    // A category without a hue falls back to the primary colour. The well is a tint that stands
    // out from the fill: white at 24% where the readable text is white, otherwise black at 14%.
    // The test compares strings, so `readableOn` has to return exactly the value of `WHITE` for
    // the light well to be chosen.
    fill: (category) => {
      const bg = categoryHue(t, category) ?? primary;
      const fg = readableOn(bg);
      return { bg, fg, well: fg === WHITE ? 'rgba(255,255,255,0.24)' : 'rgba(0,0,0,0.14)' };
    },
    ...{ imageRound: false, hideCategory: false, metaLine: false, hueFill: false, center: false },
    ...{ dot: null, categoryChip: null, priceBlock: null, rule: null, washFill: null, softFill: null, shape: null, table: null },
    ...{ addGradient: null, addIconWrap: null, addedBorder: null, addPressedFg: null },
    ...variantStyles,
  };
}
