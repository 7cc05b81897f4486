import { type Family5, FIELD, GREY, STONE, ZINC } from '@/pos/styles/order/family5/shared';
import { CENTRED, CLIP, css, FULL, fill, ROW, ROW_CENTRED, restyle, strong } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { RED } from '@/pos/styles/order/tones';
import { FIELD_LINE, WHITE } from '@/pos/styles/themeSets';
import { DEEP_RED } from '../tones';

export function buttons(kit: OrderStyleKit, { c, primary, onP, pane, shadowSm, bold }: Family5) {
  const pill = css(ROW_CENTRED, { radius: FULL });
  restyle(kit.button, kit.recipe, {
    common: { subtleText: bold(13, c.text), dangerText: bold(12, RED), pressed: { opacity: 0.85 } },
    calm: {
      primary: css(pill, { bg: primary, minH: 48, px: 22 }, shadowSm),
      primaryText: bold(14, onP),
      subtle: css(pill, { bg: WHITE, minH: 48, px: 22 }, shadowSm),
      subtleText: bold(13.5, c.text),
      danger: css(pill, { bg: '#FEF1F1', minH: 34, px: 14 }),
      small: css(pill, { bg: primary, h: 36, px: 16, minW: 72 }),
      smallText: bold(12.5, onP),
      smallHitSlop: 4,
      pressed: css({ opacity: 0.88, scale: 0.98 }),
      disabledBg: STONE,
      disabledText: WHITE,
    },
    table: {
      primary: css(ROW_CENTRED, { bg: primary, radius: 6, minH: 38, px: 14 }),
      primaryText: bold(13.5, onP),
      subtle: css(ROW_CENTRED, FIELD, { radius: 6, minH: 38, px: 14 }),
      danger: css(ROW_CENTRED, { bg: WHITE, radius: 6, minH: 30, px: 10, line: [1, '#FCA5A5'] }),
      dangerText: bold(11.5, DEEP_RED),
      small: css(ROW_CENTRED, { bg: primary, radius: 6, h: 30, px: 12, minW: 60 }),
      smallText: bold(11.5, onP),
      smallHitSlop: 6,
      disabledBg: '#E5E7EB',
      disabledText: '#6B7280',
    },
    desk: {
      primary: css(ROW_CENTRED, { bg: primary, radius: 8, minH: 34, px: 12 }, shadowSm),
      primaryText: bold(13, onP),
      subtle: css(ROW_CENTRED, pane, { radius: 8, minH: 34, px: 12 }, shadowSm),
      danger: css(ROW_CENTRED, pane, { radius: 8, minH: 30, px: 10 }),
      small: css(ROW_CENTRED, pane, { radius: 6, h: 28, px: 12, minW: 60 }, shadowSm),
      smallText: bold(12, c.text),
      smallHitSlop: 8,
      disabledBg: ZINC,
      disabledText: '#A1A1AA',
    },
  });
}

export function topBar(kit: OrderStyleKit, { t, c, page, pane, wash, shadowSm, regular }: Family5) {
  const ruled = { bar: css({ bg: WHITE, lineBottom: [1, c.border] }), title: strong(c.text, { tracking: -0.2 }), paddingV: 10 };
  restyle(kit.topBar, t.components.topBar, {
    calm: {
      bar: fill(page),
      title: strong(c.text, { tracking: -0.4 }),
      titleSize: 23,
      subtitle: regular(12.5, c.textMuted),
      iconButton: css(CENTRED, { bg: WHITE, square: 44, radius: FULL }, shadowSm),
      iconButtonPressed: fill(wash(0)),
      paddingV: 16,
    },
    scan: {
      ...ruled,
      titleSize: 18,
      iconButton: css(CENTRED, FIELD, { square: 36, radius: 6 }),
      iconButtonPressed: fill(GREY),
    },
    desk: {
      ...ruled,
      titleSize: 16,
      iconButton: css(CENTRED, pane, { square: 32, radius: 8 }, shadowSm),
      iconButtonPressed: fill(ZINC),
      labelled: true,
    },
  });
}

export function search(kit: OrderStyleKit, { c, primary, pane, focus, hint, shadowSm, medium }: Family5) {
  restyle(kit.search, kit.recipe, {
    common: { boxFocused: css({ borderColor: primary }, focus), hint: hint('search') },
    calm: {
      box: css(ROW, { h: 50, radius: FULL, bg: WHITE }, shadowSm),
      boxFocused: { shadowColor: primary, shadowOpacity: 0.16, shadowRadius: 14 },
      clear: css({ bg: c.subtle, radius: FULL }),
    },
    table: {
      box: css(ROW, { h: 58, radius: 8, bg: WHITE, line: [2, FIELD_LINE] }, CLIP),
      clear: css({ bg: GREY, radius: 6 }),
      scan: {
        well: css(CENTRED, { alignSelf: 'stretch', w: 54, bg: GREY, lineRight: [1, '#E5E7EB'], mr: 12 }),
        icon: c.text,
        placeholder: 'Scan a barcode or type a SKU / product name',
        enter: {
          box: css(CENTRED, FIELD, { mr: 10, px: 8, h: 24, radius: 4, lineBottom: [2] }),
          text: medium(11, c.textMuted),
        },
        fontSize: 16,
      },
    },
    desk: { box: css(ROW, pane, { h: 38, radius: 8 }, shadowSm), clear: css({ bg: ZINC, radius: 6 }) },
  });
}
