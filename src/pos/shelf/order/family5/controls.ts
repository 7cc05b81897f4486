/*
 * Writes the family 5 looks of the buttons, the top bar and the search box into the kit. The
 * functions share no state and each fills its own part of the kit from a table of named variants.
 * Buttons and search choose by the kit's recipe, while the top bar follows the theme's own
 * component setting, so the two choices can differ within one theme.
 */
import { CALM_GREY, DESK_GREY, type Family5, FIELD_BOX, TABLE_GREY } from '@/pos/styles/order/family5/shared';
import { boldText, CENTRED, CLIP, css, FULL, fill, ROW, ROW_CENTRED, restyle } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { RED } from '@/pos/styles/order/tones';
import { FIELD_LINE, WHITE } from '@/pos/styles/themeSets';
import { DEEP_RED } from '../tones';

export function buttons(kit: OrderStyleKit, { themeColors, primary, onP, whiteBox, shadowSm, bold }: Family5) {
  const pill = css(ROW_CENTRED, { radius: FULL });
  // Smaller buttons get a larger hit slop, which widens the touch area on both sides: calm gives
  // 36 + 2×4 = 44 in height, table 30 + 2×6 = 42 and desk 28 + 2×8 = 44. Change a height and its
  // slop together. The text colour follows the fill: desk's small button has a white box and so
  // uses the theme text colour, whereas calm and table fill it with `primary` and use `onP`.
  restyle(kit.button, kit.recipe, {
    common: { subtleText: bold(13, themeColors.text), dangerText: bold(12, RED), pressed: { opacity: 0.85 } },
    calm: {
      primary: css(pill, { bg: primary, minH: 48, px: 22 }, shadowSm),
      primaryText: bold(14, onP),
      subtle: css(pill, { bg: WHITE, minH: 48, px: 22 }, shadowSm),
      subtleText: bold(13.5, themeColors.text),
      danger: css(pill, { bg: '#FEF1F1', minH: 34, px: 14 }),
      small: css(pill, { bg: primary, h: 36, px: 16, minW: 72 }),
      smallText: bold(12.5, onP),
      smallHitSlop: 4,
      pressed: css({ opacity: 0.88, scale: 0.98 }),
      disabledBg: CALM_GREY,
      disabledText: WHITE,
    },
    table: {
      primary: css(ROW_CENTRED, { bg: primary, radius: 6, minH: 38, px: 14 }),
      primaryText: bold(13.5, onP),
      subtle: css(ROW_CENTRED, FIELD_BOX, { radius: 6, minH: 38, px: 14 }),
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
      subtle: css(ROW_CENTRED, whiteBox, { radius: 8, minH: 34, px: 12 }, shadowSm),
      danger: css(ROW_CENTRED, whiteBox, { radius: 8, minH: 30, px: 10 }),
      small: css(ROW_CENTRED, whiteBox, { radius: 6, h: 28, px: 12, minW: 60 }, shadowSm),
      smallText: bold(12, themeColors.text),
      smallHitSlop: 8,
      disabledBg: DESK_GREY,
      disabledText: '#A1A1AA',
    },
  });
}

export function topBar(kit: OrderStyleKit, { t, themeColors, page, whiteBox, wash, shadowSm, regular }: Family5) {
  // Shared by 'scan' and 'desk', which spread it first and then add their own title size and icon
  // button. A key placed before the spread would lose to the value here.
  const linedBar = {
    bar: css({ bg: WHITE, lineBottom: [1, themeColors.border] }),
    title: boldText(themeColors.text, { tracking: -0.2 }),
    paddingV: 10,
  };
  // The keys are top bar names, not recipes: 'scan' stands where the recipe tables have 'table'.
  // The icon button shrinks from 44 in calm to 36 in scan and 32 in desk, and `labelled` is set
  // for desk alone.
  restyle(kit.topBar, t.components.topBar, {
    calm: {
      bar: fill(page),
      title: boldText(themeColors.text, { tracking: -0.4 }),
      titleSize: 23,
      subtitle: regular(12.5, themeColors.textMuted),
      iconButton: css(CENTRED, { bg: WHITE, square: 44, radius: FULL }, shadowSm),
      iconButtonPressed: fill(wash(0)),
      paddingV: 16,
    },
    scan: {
      ...linedBar,
      titleSize: 18,
      iconButton: css(CENTRED, FIELD_BOX, { square: 36, radius: 6 }),
      iconButtonPressed: fill(TABLE_GREY),
    },
    desk: {
      ...linedBar,
      titleSize: 16,
      iconButton: css(CENTRED, whiteBox, { square: 32, radius: 8 }, shadowSm),
      iconButtonPressed: fill(DESK_GREY),
      labelled: true,
    },
  });
}

export function search(kit: OrderStyleKit, { themeColors, primary, whiteBox, focusOutline, hint, shadowSm, medium }: Family5) {
  // The calm box has no outline to recolour, so it shows focus with a shadow tinted in `primary`;
  // table and desk give no focus style of their own and rely on the common border colour and
  // outline. The `scan` part exists for table alone. Its well stretches to the full height of the
  // 58-high box, and CLIP on the box keeps the well's square corners inside the rounded outline.
  restyle(kit.search, kit.recipe, {
    common: { boxFocused: css({ borderColor: primary }, focusOutline), hint: hint('search') },
    calm: {
      box: css(ROW, { h: 50, radius: FULL, bg: WHITE }, shadowSm),
      boxFocused: { shadowColor: primary, shadowOpacity: 0.16, shadowRadius: 14 },
      clear: css({ bg: themeColors.subtle, radius: FULL }),
    },
    table: {
      box: css(ROW, { h: 58, radius: 8, bg: WHITE, line: [2, FIELD_LINE] }, CLIP),
      clear: css({ bg: TABLE_GREY, radius: 6 }),
      scan: {
        well: css(CENTRED, { alignSelf: 'stretch', w: 54, bg: TABLE_GREY, lineRight: [1, '#E5E7EB'], mr: 12 }),
        icon: themeColors.text,
        placeholder: 'Scan a barcode or type a SKU / product name',
        enter: {
          box: css(CENTRED, FIELD_BOX, { mr: 10, px: 8, h: 24, radius: 4, lineBottom: [2] }),
          text: medium(11, themeColors.textMuted),
        },
        fontSize: 16,
      },
    },
    desk: { box: css(ROW, whiteBox, { h: 38, radius: 8 }, shadowSm), clear: css({ bg: DESK_GREY, radius: 6 }) },
  });
}
