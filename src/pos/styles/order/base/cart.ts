/*
 * Builds the base styles of sections, selectable tiles, cart rows and the quantity stepper. The
 * blocks share one card and one subtle box, so a change to either shows in several of them. The
 * cart row variant also sets the size of the stepper buttons, so that they suit the height of the
 * row.
 */
import { tap, variantOf } from '@/pos/theme/readers';
import { boldText, CENTER_TEXT, CENTRED, caps, css, DIGITS, EMPTY_STYLE, fill, ROW } from '../notation';
import type { DrawnStyles } from '../types';
import { type Base, outlineOf, withAlpha } from './look';

export function baseCart(base: Base): Pick<DrawnStyles, 'section' | 'select' | 'cartRow' | 'stepper'> {
  const { t, themeColors, k, colors, primary, onP, page, sel, hard, mono, shadowSm, bold, medium, regular } = base;
  // A card has an outline or a shadow, not both: `outlineOf` is empty for the touch recipe, the
  // only one with a small shadow. The block recipe has neither.
  const card = css(outlineOf(base), { bg: themeColors.surface, radius: t.radius.card }, shadowSm);
  const subtleBox = css(outlineOf(base), { bg: themeColors.subtle, radius: t.radius.button });
  const variant = variantOf(t, 'cartRow');
  // Flush rows have only a divider line between them, while other rows are separate cards. The
  // ledger variant also has no thumbnail, so its size is 0 instead of 36.
  const flush = variant === 'dense' || variant === 'ledger';
  const size = flush ? 28 : tap(t, 36);
  // Without selection colours in the theme, an active tile gets the primary colour at 12% opacity
  // and a primary border. A primary colour that cannot be parsed leaves that fill transparent.
  return {
    section: {
      card: css(card, { p: 14 }),
      title: mono ? bold(12, themeColors.text, caps(1.6)) : bold(15, themeColors.text),
      inner: subtleBox,
      gap: 12,
      pageBg: page,
      panelBg: page,
      hard,
    },
    select: {
      tile: css(card, { p: 12, radius: t.radius.button }),
      tileActive: css({ bg: sel?.fill ?? withAlpha(primary, 0.12), borderColor: sel?.ringColor ?? primary }),
      label: medium(13, themeColors.text),
      labelActive: boldText(sel?.fg ?? colors.accent),
      sub: regular(11, themeColors.textMuted),
      subActive: EMPTY_STYLE,
      icon: themeColors.textMuted,
      iconActive: sel?.fg ?? colors.accent,
      radioOn: sel?.fg ?? primary,
      hardActive: hard,
      filledActive: !!sel,
      grid: null,
    },
    cartRow: {
      variant,
      box: flush ? css({ py: 8, lineBottom: [1, themeColors.divider] }) : css(card, { p: 12 }),
      thumb: variant === 'ledger' ? 0 : flush ? 36 : 56,
      thumbStyle: css({ radius: t.radius.scale.md }),
      name: bold(14, themeColors.text),
      total: bold(15, themeColors.text, DIGITS),
      unit: regular(11.5, themeColors.textMuted, DIGITS),
      meta: regular(11, themeColors.textMuted),
      metaStrong: medium(11, themeColors.text),
      note: css(subtleBox, { h: flush ? 28 : 40, radius: t.radius.input, px: 10, fontSize: k(12) }),
      noteFocused: { borderColor: primary },
      failed: { borderColor: colors.danger },
      stacked: !flush,
      flush,
      hard,
      ...{ layout: null, stripe: null, leader: null, totalBlock: null },
    },
    stepper: {
      size,
      track: ROW,
      button: css(CENTRED, subtleBox, { square: size }),
      buttonPressed: fill(themeColors.track),
      plus: fill(primary),
      plusFg: onP,
      fg: themeColors.text,
      fgPressed: themeColors.text,
      danger: colors.danger,
      removeGlyph: 'trash-2',
      qty: bold(15, themeColors.text, CENTER_TEXT, DIGITS, { minW: 32 }),
      iconSize: 15,
      hard,
      ...{ plusGradient: null, qtyBox: null },
    },
  };
}
