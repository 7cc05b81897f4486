import { alpha } from '@/lib/look/colour';
import { CLEAR, WHITE } from '@/pos/styles/themeSets';
import { CENTRED, CLIP, caps, css, DIGITS, FULL, fill, RIGHT, ROW, restyle, strong } from '../notation';
import { AMBER, RED } from '../tones';
import type { DrawnStyles, ProductTable } from '../types';
import { type Family5, GREY, STONE, ZINC } from './shared';

const productTable = ({ t, c, primary, table, pane, bold, medium, regular }: Family5): ProductTable => ({
  columns: t.table?.columns,
  wrap: css(pane, { radius: 8 }, CLIP),
  head: css(ROW, { h: 34, px: 12, bg: table.head, lineBottom: [1, c.border] }),
  headText: bold(10.5, c.textMuted, caps(0.6)),
  row: css(ROW, { minH: 46, px: 12, py: 6, bg: WHITE, lineBottom: [1, table.rule] }),
  rowCompact: css({ minH: 36, py: 3 }),
  zebra: fill(table.zebra),
  hovered: fill(alpha(primary, 0.05)),
  pressed: fill(alpha(primary, 0.1)),
  thumb: css({ square: 32, radius: 4, bg: GREY, mr: 10 }, CLIP),
  sku: medium(12, c.textMuted, { w: 96 }),
  name: medium(13.5, c.text),
  sub: regular(11, c.faint, { mt: 1 }),
  stock: medium(12.5, c.text, RIGHT, DIGITS, { w: 64 }),
  stockNarrow: { width: 44 },
  stockLow: { color: AMBER },
  stockOut: strong(RED),
  lowStock: 5,
  price: bold(13.5, c.text, RIGHT, DIGITS, { w: 108 }),
  priceNarrow: { width: 84 },
  add: css(CENTRED, { square: 30, radius: 6, bg: primary, ml: 12 }),
  addCell: 42,
  narrowAt: 560,
});

export function tiles(kit: DrawnStyles, shared: Family5) {
  const { t, c, primary, wash, table, pane, shadowCard, shadowSm, bold, medium, regular, twoLines } = shared;
  const radius = t.radius.card;
  restyle(kit.tile, t.components.productTile, {
    common: {
      price: bold(15, c.text, DIGITS),
      addDisabled: css({ bg: STONE, borderColor: CLEAR }),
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
      category: medium(10.5, c.textMuted),
      name: bold(14.5, c.text, twoLines(19), { mt: 2, tracking: -0.1 }),
      price: bold(15.5, c.text, DIGITS),
      add: css(CENTRED, { square: 38, radius: FULL, bg: primary }, shadowSm),
      addPressed: css({ scale: 0.92 }),
    },
    row: {
      card: css(pane, { radius: 8, p: 10 }),
      cardHovered: { borderColor: alpha(primary, 0.5) },
      cardPressed: fill(table.zebra),
      image: css({ radius: 6, bg: GREY }, CLIP),
      body: css({ pt: 0 }),
      category: medium(9.5, c.textMuted, caps(0.4)),
      name: bold(13, c.text, twoLines(17)),
      add: css(CENTRED, { square: 32, radius: 6, bg: primary }),
      table: t.table ? productTable(shared) : null,
    },
    pane: {
      card: css(pane, { radius, p: 6 }, shadowSm),
      cardHovered: { borderColor: c.borderStrong, shadowOpacity: 0.1 },
      cardPressed: fill('#FAFAFA'),
      image: css({ radius: 6, bg: ZINC }, CLIP),
      body: css({ px: 4, pt: 8, pb: 2 }),
      category: regular(11, c.textMuted, DIGITS),
      metaLine: true,
      name: bold(14, c.text, twoLines(18)),
      add: css(CENTRED, pane, { square: 28, radius: 6 }, shadowSm),
      addFg: c.text,
      addDisabled: css({ bg: ZINC, borderColor: CLEAR }),
    },
  });
}
