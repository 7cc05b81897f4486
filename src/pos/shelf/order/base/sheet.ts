/*
 * Builds the default styles of the sheet, the panel with a header, body, footer and close button.
 * A full set of defaults comes first and the entry for the theme's 'sheet' variant is laid over
 * it, so an entry may leave fields out. The mono and hard flags work beside the variant: they
 * change colours, corners and the title without choosing an entry.
 */
import type { Base } from '@/pos/styles/order/base/look';
import { CENTRED, caps, css, EMPTY_STYLE, entryOf, FULL, fill, ROW_CENTRED } from '@/pos/styles/order/notation';
import type { OrderBlocks } from '@/pos/styles/order/OrderStyleKit';
import { SMALL_SHADOW, SOFT_SHADOW } from '@/pos/styles/shadows';
import { BLACK, FIELD_LINE, NEO_YELLOW, WHITE } from '@/pos/styles/themeSets';
import { variantOf } from '@/pos/theme/readers';

/**
 * Each panelPhone style lists only corners and lines and no background, so it has to be applied on
 * top of panel and cannot replace it.
 */
export function baseSheet({ t, themeColors, k, colors, page, hard, mono, labelIcons, bold }: Base): OrderBlocks['sheet'] {
  // Kept in a constant because it picks the entry, is returned as a field and decides the title
  // size for outline.
  const variant = variantOf(t, 'sheet');
  const { card, button } = t.radius;
  // Used for the lines of the square look only. Its list items do not take this colour under mono
  // but a lighter grey, so the black frame stands out from the rows.
  const lineColour = mono ? BLACK : themeColors.border;
  // On a phone, dark, brutal and outline set the line to 0 all round and then give back a top
  // line, since the other sides would lie against the screen edge. That top line has a width and
  // no colour of its own. Rounded and block have no lines and round the top corners instead. The
  // block entry leaves out body on purpose of the merge below, which supplies the surface fill.
  const variantStyles = entryOf<Partial<OrderBlocks['sheet']>>(variant, {
    square: {
      panel: css({ bg: WHITE, radius: mono ? 0 : card, line: [1, lineColour] }),
      panelPhone: css({ radius: 0, line: [0] }),
      header: css({ bg: WHITE, lineBottom: [1, lineColour] }),
      body: fill(mono ? WHITE : themeColors.pageBg),
      footer: css({ bg: WHITE, lineTop: [1, lineColour] }),
      close: css(CENTRED, { square: 36, radius: mono ? 0 : button, bg: mono ? BLACK : themeColors.subtle }),
      listItem: css({ bg: WHITE, line: [1, mono ? '#E5E5E5' : themeColors.border], radius: card, p: 12 }),
    },
    rounded: {
      panel: css({ bg: WHITE, radius: 28 }, SOFT_SHADOW),
      panelPhone: css({ radius: 0, topRadius: 28 }),
      header: fill(WHITE),
      body: fill(page),
      footer: fill(WHITE),
      close: css(CENTRED, { square: 44, radius: FULL, bg: themeColors.subtle }),
      listItem: css({ bg: WHITE, radius: 20, p: 16 }, SMALL_SHADOW),
      handle: css({ alignSelf: 'center', w: 44, h: 5, radius: FULL, bg: FIELD_LINE, mt: 10 }),
    },
    dark: {
      panel: css({ bg: themeColors.surface, radius: card, line: [1, themeColors.border] }),
      panelPhone: css({ radius: 0, line: [0], lineTop: [1] }),
      header: css({ bg: themeColors.surface, lineBottom: [1, themeColors.divider] }),
      body: fill(page),
      footer: css({ bg: themeColors.surface, lineTop: [1, themeColors.divider] }),
      close: css(CENTRED, { square: 38, radius: button, bg: themeColors.subtle, line: [1, themeColors.border] }),
      listItem: css({ bg: themeColors.subtle, line: [1, themeColors.border], radius: card, p: 14 }),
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
      panel: css({ bg: themeColors.surface, radius: 16 }),
      panelPhone: css({ radius: 0, topRadius: 16 }),
      header: fill(themeColors.track),
      footer: fill(themeColors.surface),
      close: css(CENTRED, { square: 44, radius: button, bg: themeColors.surface }),
      listItem: css({ bg: themeColors.subtle, radius: card, p: 16 }),
    },
  });
  // The variant goes last, so these values count only where the entry is silent: body reaches the
  // block look, and handle stays null except in rounded. The title parts behind && turn into false
  // when their condition fails, and their order matters because mono and outline both set a font
  // size. closeFg is white under mono to show on the black close button of the square look;
  // outline also has a black button and therefore sets closeFg itself.
  return {
    variant,
    ...{ panel: EMPTY_STYLE, panelPhone: EMPTY_STYLE, header: EMPTY_STYLE, footer: EMPTY_STYLE },
    ...{ close: EMPTY_STYLE, listItem: EMPTY_STYLE, handle: null, edge: null, headerEdge: null },
    body: fill(themeColors.surface),
    title: css(
      { fontFamily: 'Lato-Bold', color: themeColors.text },
      mono && { ...caps(1.2), fontSize: k(14) },
      hard && caps(),
      variant === 'outline' && { fontSize: k(20) },
    ),
    closeFg: mono ? WHITE : themeColors.text,
    closeLabel: labelIcons ? bold(14, WHITE, { ml: 6 }) : null,
    overlay: colors.overlay,
    hard,
    ...variantStyles,
  };
}
