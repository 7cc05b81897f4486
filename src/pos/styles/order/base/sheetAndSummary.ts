/*
 * Builds the base look of sheets and of the order summary. Both functions choose one entry from a
 * table, the sheet by its variant and the summary by the recipe, and fill the rest with defaults.
 * All entries of a table are built on each call, although only one is used.
 */
import { SMALL_SHADOW, SOFT_SHADOW } from '@/pos/styles/shadows';
import { BLACK, FIELD_LINE, NEO_YELLOW, tinted, WHITE } from '@/pos/styles/themeSets';
import { variantOf } from '@/pos/theme/readers';
import { CENTRED, caps, css, DIGITS, EMPTY_STYLE, entryOf, FULL, fill, ROW_CENTRED } from '../notation';
import type { OrderBlocks } from '../types';
import type { Base } from './look';

export function baseSheet({ t, c, k, colors, page, hard, mono, labelIcons, bold }: Base): OrderBlocks['sheet'] {
  const variant = variantOf(t, 'sheet');
  const { card, button } = t.radius;
  // Only the square variant uses this colour; the other variants name their line colours
  // themselves.
  const rule = mono ? BLACK : c.border;
  // Each entry lists only what differs from the defaults further down. The block variant has no
  // `body`, for example, and so keeps the surface colour there. The `panelPhone` styles set
  // corners and lines but no background, so they need `panel` beneath them. The outline variant,
  // for instance, swaps its line of 3 on all sides for a single top line of 4.
  const look = entryOf<Partial<OrderBlocks['sheet']>>(variant, {
    square: {
      panel: css({ bg: WHITE, radius: mono ? 0 : card, line: [1, rule] }),
      panelPhone: css({ radius: 0, line: [0] }),
      header: css({ bg: WHITE, lineBottom: [1, rule] }),
      body: fill(mono ? WHITE : c.pageBg),
      footer: css({ bg: WHITE, lineTop: [1, rule] }),
      close: css(CENTRED, { square: 36, radius: mono ? 0 : button, bg: mono ? BLACK : c.subtle }),
      listItem: css({ bg: WHITE, line: [1, mono ? '#E5E5E5' : c.border], radius: card, p: 12 }),
    },
    rounded: {
      panel: css({ bg: WHITE, radius: 28 }, SOFT_SHADOW),
      panelPhone: css({ radius: 0, topRadius: 28 }),
      header: fill(WHITE),
      body: fill(page),
      footer: fill(WHITE),
      close: css(CENTRED, { square: 44, radius: FULL, bg: c.subtle }),
      listItem: css({ bg: WHITE, radius: 20, p: 16 }, SMALL_SHADOW),
      handle: css({ alignSelf: 'center', w: 44, h: 5, radius: FULL, bg: FIELD_LINE, mt: 10 }),
    },
    dark: {
      panel: css({ bg: c.surface, radius: card, line: [1, c.border] }),
      panelPhone: css({ radius: 0, line: [0], lineTop: [1] }),
      header: css({ bg: c.surface, lineBottom: [1, c.divider] }),
      body: fill(page),
      footer: css({ bg: c.surface, lineTop: [1, c.divider] }),
      close: css(CENTRED, { square: 38, radius: button, bg: c.subtle, line: [1, c.border] }),
      listItem: css({ bg: c.subtle, line: [1, c.border], radius: card, p: 14 }),
    },
    brutal: {
      panel: css({ bg: WHITE, radius: 0, line: [2, BLACK] }),
      panelPhone: css({ radius: 0, line: [0], lineTop: [3] }),
      header: css({ bg: NEO_YELLOW, lineBottom: [2, BLACK] }),
      body: fill(page),
      footer: css({ bg: WHITE, lineTop: [2, BLACK] }),
      close: css(CENTRED, { square: 38, radius: button, bg: WHITE, line: [2, BLACK] }),
      listItem: css({ bg: WHITE, line: [2, BLACK], radius: card, p: 14 }),
    },
    outline: {
      panel: css({ bg: WHITE, radius: card, line: [3, BLACK] }),
      panelPhone: css({ radius: 0, line: [0], lineTop: [4] }),
      header: css({ bg: WHITE, lineBottom: [3, BLACK] }),
      body: fill(WHITE),
      footer: css({ bg: WHITE, lineTop: [3, BLACK] }),
      close: css(ROW_CENTRED, { h: 48, px: 14, radius: button, bg: BLACK, line: [2, BLACK] }),
      closeFg: WHITE,
      listItem: css({ bg: WHITE, line: [2, BLACK], radius: card, p: 16 }),
    },
    block: {
      panel: css({ bg: c.surface, radius: 16 }),
      panelPhone: css({ radius: 0, topRadius: 16 }),
      header: fill(c.track),
      footer: fill(c.surface),
      close: css(CENTRED, { square: 44, radius: button, bg: c.surface }),
      listItem: css({ bg: c.subtle, radius: card, p: 16 }),
    },
  });
  // The chosen entry is spread last so that it replaces the defaults. The outline variant depends
  // on this: its close button is black, and its white `closeFg` would be lost if the default came
  // later. The default is white for mono too, because the square variant gives mono a black close
  // button. A variant without an entry keeps the empty styles and a plain body.
  return {
    variant,
    ...{ panel: EMPTY_STYLE, panelPhone: EMPTY_STYLE, header: EMPTY_STYLE, footer: EMPTY_STYLE },
    ...{ close: EMPTY_STYLE, listItem: EMPTY_STYLE, handle: null, edge: null, headerEdge: null },
    body: fill(c.surface),
    title: css(
      { fontFamily: 'Lato-Bold', color: c.text },
      mono && { ...caps(1.2), fontSize: k(14) },
      hard && caps(),
      variant === 'outline' && { fontSize: k(20) },
    ),
    closeFg: mono ? WHITE : c.text,
    closeLabel: labelIcons ? bold(14, WHITE, { ml: 6 }) : null,
    overlay: colors.overlay,
    hard,
    ...look,
  };
}

export function baseSummary(base: Base): OrderBlocks['summary'] {
  const { t, c, k, colors, primary, onP, recipe, sel, hard, mono, ink, bold, medium, regular } = base;
  const radius = t.radius.card;
  // The box and the total are chosen as a pair, since they have to suit each other. The fallback
  // pair is needed for a recipe without an entry, because taking undefined apart as an array would
  // throw. The neo total uses the text colour for primary fills, as it sits on the
  // primary-coloured `totalBlock`.
  const [box, totalValue] = entryOf(recipe, {
    compact: [css({ bg: WHITE, line: [1, c.border], radius, p: 12 }), bold(18, c.text, DIGITS)],
    touch: [css({ bg: tinted(primary, 0.08), radius, p: 20 }), bold(24, primary)],
    midnight: [css({ bg: c.surface, line: [1, c.border], radius, p: 16 }), bold(22, colors.accent, DIGITS)],
    mono: [
      css({ bg: WHITE, lineTop: [2, BLACK], lineBottom: [2, BLACK], radius: 0, py: 14, px: 2 }),
      bold(34, BLACK, DIGITS, { tracking: -1 }),
    ],
    neo: [css({ bg: WHITE, line: [2, BLACK], radius, p: 16 }), bold(18, onP, DIGITS)],
    ink: [css({ bg: WHITE, line: [3, BLACK], radius, p: 16 }), bold(30, BLACK, DIGITS, { tracking: -0.5 })],
    block: [css({ bg: c.subtle, radius, p: 18 }), bold(28, c.text, DIGITS, { tracking: -0.6 })],
  }) ?? [EMPTY_STYLE, EMPTY_STYLE];
  // The title and the label of the total share this style; the title adds a bottom margin and, for
  // hard recipes, capitals.
  const heading = mono ? bold(12, c.text, caps(1.6)) : bold(15, c.text);
  // Negative amounts copy this style and change only the colour, so they keep the same size,
  // weight and digits as the other values.
  const value = (sel ? bold : medium)(13, c.text, DIGITS);
  // Ink gets a black rule of 2, block a rule of 2 in the track colour, and the others a rule of 1
  // in the divider colour. Mono does not use it: its divider has no height and draws a dashed top
  // line instead.
  const rule = ink ? { h: 2, bg: BLACK } : recipe === 'block' ? { h: 2, bg: c.track } : { h: 1, bg: c.divider };
  return {
    box,
    title: css(heading, { mb: 12 }, hard && caps()),
    label: (sel ? bold : regular)(13, c.textMuted, mono && { ...caps(0.8), fontSize: k(11) }),
    value,
    negative: { ...value, color: sel ? '#991B1B' : colors.danger },
    divider: css(mono ? { h: 0, lineTop: [1, BLACK, 'dashed'] } : rule, { my: 4 }),
    totalLabel: heading,
    totalValue,
    totalBlock: hard ? css({ bg: primary, line: [2, BLACK], radius: 4, px: 8, py: 2 }) : null,
    totalStacked: mono,
    doubleRule: null,
    thanks: null,
    hard,
  };
}
