/*
 * Assembles the styles of the cash keypad and the pay button for the base look. Two shared boxes,
 * a raised card and a subtle box, are built first from the theme's colours and radii, and the
 * blocks below add their own sizes and colours to them. Nothing is rendered here; the result is
 * plain style data.
 */
import { type Base, outlineOf, payColours, withAlpha } from '@/pos/styles/order/base/look';
import { boldText, css, DIGITS, EMPTY_STYLE, fill, ROW_SPREAD, WITHOUT_SHADOW } from '@/pos/styles/order/notation';
import type { OrderBlocks } from '@/pos/styles/order/OrderStyleKit';
import { tap } from '@/pos/theme/readers';

export function baseCheckout(base: Base): Pick<OrderBlocks, 'keypad' | 'pay'> {
  const { t, themeColors, k, colors, primary, onP, sel, hard, shadowSm, bold } = base;
  const card = css(outlineOf(base), { bg: themeColors.surface, radius: t.radius.card }, shadowSm);
  // Shared by the keys, the chips, the input, the change box and the pay button, so an edit here
  // alters all of them. Their own radius or fill is passed after it.
  const subtleBox = css(outlineOf(base), { bg: themeColors.subtle, radius: t.radius.button });
  const pay = payColours(base);
  // The active chip uses the selection colours if the theme has them, and otherwise the pair
  // `primary` and `onP`, so fill and text should be changed together. The spread objects with null
  // values name the optional parts that this look leaves out.
  return {
    keypad: {
      panel: css(card, { p: 12 }),
      key: css(subtleBox, { h: tap(t, 48) }),
      keyPressed: fill(themeColors.track),
      keyText: bold(20, themeColors.text, DIGITS),
      keyTextPressed: EMPTY_STYLE,
      gap: 8,
      chip: css(subtleBox, { h: tap(t, 36), px: 12, radius: t.radius.chip }),
      chipActive: fill(sel?.fill ?? primary),
      chipText: bold(13, themeColors.text, DIGITS),
      chipTextActive: { color: sel?.fg ?? onP },
      input: boldText(themeColors.text, DIGITS, subtleBox, { radius: t.radius.input }),
      inputFont: k(26),
      change: subtleBox,
      changeOk: fill(withAlpha(colors.success, 0.12)),
      changeShort: fill(withAlpha(colors.danger, 0.12)),
      changeOkFg: colors.success,
      changeShortFg: colors.danger,
      changeFont: k(24),
      title: bold(14, themeColors.text),
      clear: bold(12, themeColors.textMuted),
      hard,
      ...{ inputFocused: null, keys: null, keyOuter: null, keyFor: null },
    },
    pay: {
      button: css(subtleBox, { h: 56, px: 18, bg: pay.fill }),
      layout: ROW_SPREAD,
      label: bold(16, pay.fg),
      amount: bold(18, pay.fg, DIGITS),
      icon: pay.fg,
      showIcon: true,
      iconSize: 18,
      footer: css({ bg: themeColors.surface, p: 12 }),
      disabled: css(fill(themeColors.track), WITHOUT_SHADOW),
      disabledFg: themeColors.faint,
      pressed: { opacity: 0.88 },
      hard,
      ...{ iconName: null, iconDisc: null, gradient: null, text: null, joiner: null, joinerStyle: null, edgeAbove: null },
      ...{ ornament: null, ornamentStyle: null, totalAbove: null, hint: null, kbd: null, pressedFg: null },
    },
  };
}
