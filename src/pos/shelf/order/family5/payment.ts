/*
 * Styles the payment keypad with its amount fields and the pay button for family 5. Both functions
 * pick a variant by a theme component setting, not by the kit's recipe, and write into separate
 * parts of the kit. The pay button also picks up the key cap styles already stored in the kit, so
 * these must be set first.
 */
import { alpha } from '@/lib/look/colour';
import { CALM_GREY, DESK_GREY, type Family5, FIELD_BOX } from '@/pos/styles/order/family5/shared';
import {
  boldText,
  CENTRED,
  CLIP,
  caps,
  css,
  DIGITS,
  FULL,
  fill,
  ROW_CENTRED,
  ROW_SPREAD,
  restyle,
  WITHOUT_SHADOW,
} from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { GREEN, RED } from '@/pos/styles/order/tones';
import { FIELD_LINE, WHITE } from '@/pos/styles/themeSets';
import { DEEP_RED } from '../tones';

export function keypad(
  kit: OrderStyleKit,
  { t, themeColors, k, primary, onP, accent, wash, whiteBox, shadowSm, bold, medium }: Family5,
) {
  // Base text style of the amount field, put first in the `input` of all three variants so that
  // they differ in box and font size but not in text colour or digit style.
  const input = boldText(themeColors.text, DIGITS);
  // In 'numpad' the grid draws the top and left lines and the keys draw the right and bottom ones,
  // so neighbours share a single line; this needs `gap: 0` and keys without rounding, with CLIP
  // cutting the grid's corners. Three keys of 33.3333% make 99.9999%, which still fits one row. In
  // 'keycap' a pressed key loses 3 − 1 = 2 of its bottom edge, and `down: 2` matches that loss, so
  // change these numbers together. 'capsule' has no line around the change box and therefore
  // signals enough or too little money by fill alone.
  restyle(kit.keypad, t.components.keypad, {
    common: {
      chipText: bold(12, themeColors.text, DIGITS),
      chipTextActive: { color: accent },
      changeOk: css({ bg: '#F0FDF4', borderColor: '#BBF7D0' }),
      changeShort: css({ bg: '#FEF2F2', borderColor: '#FECACA' }),
      changeOkFg: GREEN,
      changeShortFg: DEEP_RED,
    },
    capsule: {
      panel: css({ bg: WHITE, radius: 20, p: 14 }, shadowSm),
      key: css({ h: 52, radius: FULL, bg: themeColors.subtle }),
      keyPressed: fill(wash(0)),
      keyText: bold(21, themeColors.text, DIGITS),
      gap: 8,
      chip: css({ radius: FULL, h: 40, px: 16, bg: themeColors.subtle }),
      chipActive: fill(primary),
      chipText: bold(13, themeColors.text, DIGITS),
      chipTextActive: { color: onP },
      input: css(input, { radius: 16, line: [0], bg: themeColors.subtle }),
      inputFont: k(26),
      change: css({ radius: 16, line: [0] }),
      changeOk: fill('#ECFDF3'),
      changeShort: fill('#FEF2F2'),
      changeShortFg: RED,
      changeFont: k(24),
    },
    numpad: {
      panel: css(whiteBox, { radius: 8, p: 12 }),
      keys: css({ lineTop: [1], lineLeft: [1], borderColor: themeColors.border, radius: 6, mt: 4, mb: 8 }, CLIP),
      keyOuter: { width: '33.3333%' },
      key: css({ h: 48, radius: 0, bg: WHITE, lineRight: [1], lineBottom: [1], borderColor: themeColors.border }),
      keyPressed: fill(alpha(primary, 0.1)),
      keyText: bold(19, themeColors.text, DIGITS),
      gap: 0,
      chip: css(FIELD_BOX, { radius: 6, h: 32, px: 10 }),
      chipActive: css({ borderColor: primary, bg: alpha(primary, 0.08) }),
      input: css(input, { radius: 6, line: [2, FIELD_LINE], bg: WHITE }),
      inputFont: k(30),
      change: css({ radius: 6, line: [1] }),
      changeFont: k(28),
      title: bold(11.5, themeColors.textMuted, caps(0.7)),
      clear: bold(12, accent),
    },
    keycap: {
      panel: css(whiteBox, { bg: '#FAFAFA', radius: 8, p: 10 }),
      key: css(whiteBox, { h: 42, radius: 8, lineBottom: [3, themeColors.borderStrong] }),
      keyPressed: css({ lineBottom: [1], down: 2, bg: DESK_GREY }),
      keyText: medium(17, themeColors.text, DIGITS),
      gap: 6,
      chip: css(whiteBox, { radius: 6, h: 30, px: 10 }, shadowSm),
      chipActive: css({ borderColor: primary, bg: alpha(primary, 0.06) }),
      input: css(input, whiteBox, { radius: 8 }),
      inputFont: k(22),
      change: css({ radius: 8, line: [1] }),
      changeFont: k(20),
    },
  });
}

export function payButton(kit: OrderStyleKit, { t, themeColors, primary, onP, page, hint, shadowCard, shadowSm, bold }: Family5) {
  // In 'capsule' the 42-high disc in a 58-high button leaves (58 − 42) / 2 = 8 above and below,
  // the same as `pl`, so the disc sits evenly in the rounded end; keep the three numbers in step.
  // The disabled styles of 'capsule' and 'hotkey' add WITHOUT_SHADOW because their buttons carry a
  // shadow, which 'total' does not. `kbd` is null when the kit has no key caps, and 'total' moves
  // the large amount into a row of its own above the button.
  restyle(kit.pay, t.components.payButton, {
    common: {
      icon: onP,
      iconSize: 17,
      amount: bold(14, onP, DIGITS),
      pressed: { opacity: 0.88 },
      kbd: kit.kbd?.onFill ?? null,
    },
    capsule: {
      button: css({ h: 58, radius: FULL, bg: primary, pl: 8, pr: 22 }, shadowCard),
      label: bold(16, onP),
      amount: bold(16, onP, DIGITS),
      iconName: 'shopping-bag',
      iconDisc: css(CENTRED, { square: 42, radius: FULL, bg: alpha(onP, 0.18) }),
      footer: css({ bg: page, px: 14, pt: 10, pb: 14 }),
      disabled: css(fill(CALM_GREY), WITHOUT_SHADOW),
      disabledFg: WHITE,
      pressed: css({ scale: 0.98 }),
    },
    total: {
      button: css({ h: 46, radius: 6, bg: primary, px: 16 }),
      layout: ROW_CENTRED,
      label: bold(14.5, onP),
      totalAbove: {
        row: css(ROW_SPREAD, { alignItems: 'flex-end', mb: 10 }),
        label: bold(11.5, themeColors.textMuted, caps(0.8), { mb: 6 }),
        amount: bold(34, themeColors.text, DIGITS, { tracking: -1 }),
      },
      footer: css({ bg: WHITE, lineTop: [1, themeColors.border], px: 14, pt: 10, pb: 12 }),
      disabled: fill('#E5E7EB'),
      disabledFg: '#6B7280',
    },
    hotkey: {
      button: css({ h: 40, radius: 8, bg: primary, px: 12 }, shadowSm),
      label: bold(14, onP),
      showIcon: false,
      hint: hint('pay'),
      footer: css({ bg: WHITE, lineTop: [1, themeColors.border], p: 12 }),
      disabled: css(fill(DESK_GREY), WITHOUT_SHADOW),
      disabledFg: '#A1A1AA',
    },
  });
}
