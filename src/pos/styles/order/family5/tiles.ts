/*
 * Styles the product tiles for the looks "wash", "row" and "pane", chosen by the theme's
 * productTile component. "Row" can also carry the styles of a whole product table, which are built
 * by a separate helper from the same family values and only for themes that define a table.
 */
import { alpha } from '@/lib/look/colour';
import { CLEAR, WHITE } from '@/pos/styles/themeSets';
import { boldText, CENTRED, CLIP, caps, css, DIGITS, FULL, fill, RIGHT_TEXT, ROW, restyle } from '../notation';
import { AMBER, RED } from '../tones';
import type { DrawnStyles, ProductTable } from '../types';
import { CALM_GREY, DESK_GREY, type Family5, TABLE_GREY } from './shared';

/**
 * The widths belong together. The add button takes 30 plus a left margin of 12, which is the
 * addCell of 42, so change these three as one. The narrow widths save 20 on stock (64 to 44) and
 * 24 on price (108 to 84), together 44. Head and row share the same side padding of 12, without
 * which headings and cells would not line up.
 */
const productTable = ({ t, themeColors, primary, table, whiteBox, bold, medium, regular }: Family5): ProductTable => ({
  columns: t.table?.columns,
  wrap: css(whiteBox, { radius: 8 }, CLIP),
  head: css(ROW, { h: 34, px: 12, bg: table.head, lineBottom: [1, themeColors.border] }),
  headText: bold(10.5, themeColors.textMuted, caps(0.6)),
  row: css(ROW, { minH: 46, px: 12, py: 6, bg: WHITE, lineBottom: [1, table.rule] }),
  rowCompact: css({ minH: 36, py: 3 }),
  zebra: fill(table.zebra),
  hovered: fill(alpha(primary, 0.05)),
  pressed: fill(alpha(primary, 0.1)),
  thumb: css({ square: 32, radius: 4, bg: TABLE_GREY, mr: 10 }, CLIP),
  sku: medium(12, themeColors.textMuted, { w: 96 }),
  name: medium(13.5, themeColors.text),
  sub: regular(11, themeColors.faint, { mt: 1 }),
  stock: medium(12.5, themeColors.text, RIGHT_TEXT, DIGITS, { w: 64 }),
  stockNarrow: { width: 44 },
  stockLow: { color: AMBER },
  stockOut: boldText(RED),
  lowStock: 5,
  price: bold(13.5, themeColors.text, RIGHT_TEXT, DIGITS, { w: 108 }),
  priceNarrow: { width: 84 },
  add: css(CENTRED, { square: 30, radius: 6, bg: primary, ml: 12 }),
  addCell: 42,
  narrowAt: 560,
});

export function tiles(kit: DrawnStyles, family: Family5) {
  const { t, themeColors, primary, wash, table, whiteBox, shadowCard, shadowSm, bold, medium, regular, twoLines } = family;
  const radius = t.radius.card;
  // Hover in "row" and "pane" sets a border colour without a width, because whiteBox already draws
  // a line of 1. "Wash" has no border, so it lifts the card by 2 instead. The washFill entry is
  // the function itself, so a fill can be asked for by place, while the image starts with place 0.
  // In "row" the table is null when the theme defines none. The "pane" add button is a white box,
  // so its sign needs the text colour.
  restyle(kit.tile, t.components.productTile, {
    common: {
      price: bold(15, themeColors.text, DIGITS),
      addDisabled: css({ bg: CALM_GREY, borderColor: CLEAR }),
      addPressed: { opacity: 0.82 },
    },
    wash: {
      card: css({ bg: WHITE, radius, p: 8 }, shadowCard),
      cardHovered: css({ down: -2 }),
      cardPressed: css({ scale: 0.98 }),
      image: css({ radius: 16, bg: wash(0) }, CLIP),
      imageInset: 12,
      imageInnerRadius: 12,
      washFill: wash,
      body: css({ px: 4, pt: 10, pb: 2 }),
      category: medium(10.5, themeColors.textMuted),
      name: bold(14.5, themeColors.text, twoLines(19), { mt: 2, tracking: -0.1 }),
      price: bold(15.5, themeColors.text, DIGITS),
      add: css(CENTRED, { square: 38, radius: FULL, bg: primary }, shadowSm),
      addPressed: css({ scale: 0.92 }),
    },
    row: {
      card: css(whiteBox, { radius: 8, p: 10 }),
      cardHovered: { borderColor: alpha(primary, 0.5) },
      cardPressed: fill(table.zebra),
      image: css({ radius: 6, bg: TABLE_GREY }, CLIP),
      body: css({ pt: 0 }),
      category: medium(9.5, themeColors.textMuted, caps(0.4)),
      name: bold(13, themeColors.text, twoLines(17)),
      add: css(CENTRED, { square: 32, radius: 6, bg: primary }),
      table: t.table ? productTable(family) : null,
    },
    pane: {
      card: css(whiteBox, { radius, p: 6 }, shadowSm),
      cardHovered: { borderColor: themeColors.borderStrong, shadowOpacity: 0.1 },
      cardPressed: fill('#FAFAFA'),
      image: css({ radius: 6, bg: DESK_GREY }, CLIP),
      body: css({ px: 4, pt: 8, pb: 2 }),
      category: regular(11, themeColors.textMuted, DIGITS),
      metaLine: true,
      name: bold(14, themeColors.text, twoLines(18)),
      add: css(CENTRED, whiteBox, { square: 28, radius: 6 }, shadowSm),
      addFg: themeColors.text,
      addDisabled: css({ bg: DESK_GREY, borderColor: CLEAR }),
    },
  });
}
