/*
 * Builds the default styles for the buttons, top bar, search box, category tabs and toolbar out of
 * one Base of theme values. A single outlined surface is made first and every one of the five
 * blocks extends it somewhere, so a change to its border, background or radius shows in all of
 * them. The tabs and the toolbar also share one pair of selected colours. The test for the "all
 * categories" key stands apart from the builder, and the tab fill uses it to choose a colour.
 */
import { readableOn } from '@/lib/look/colour';
import { type Base, outlineOf } from '@/pos/styles/order/base/look';
import { boldText, CENTRED, CLIP, css, EMPTY_STYLE, FULL, fill, ROW, ROW_CENTRED } from '@/pos/styles/order/notation';
import type { OrderBlocks } from '@/pos/styles/order/OrderStyleKit';
import type { CategoryKey } from '@/pos/styles/order/types';
import { categoryHue, tap, variantOf } from '@/pos/theme/readers';

/**
 * A null or undefined key becomes '' and so counts as "all categories". The key is compared as
 * text: a key of 0 turns into '0', which is not in the list, and stays a real category.
 */
export const isAllCategories = (key: CategoryKey) => ['__all__', ''].includes(String(key ?? ''));

export function baseControls(base: Base): Pick<OrderBlocks, 'button' | 'topBar' | 'search' | 'tabs' | 'toolbar'> {
  const { t, themeColors, colors, primary, onP, sel, labelIcons, shadowSm, bold, medium, regular } = base;
  // The parts that need another radius or background, such as the tab and the small button, list
  // theirs after this one in css, so keep that order.
  const control = css(outlineOf(base), { bg: themeColors.surface, radius: t.radius.button });
  const button = css(ROW_CENTRED, control, { minH: tap(t, 44), px: 16 });
  // Fill and text colour are taken as a pair, either both from sel or both from the theme, so a
  // selected tab never mixes the text colour of one source with the fill of the other.
  const selectedColours = sel ?? { fill: primary, fg: onP };
  return {
    button: {
      primary: css(button, fill(primary), shadowSm),
      primaryText: bold(14, onP),
      subtle: css(button, fill(themeColors.subtle)),
      subtleText: bold(13, themeColors.text),
      danger: css(button, { minH: 34, px: 12 }),
      dangerText: bold(12, colors.danger),
      small: css(ROW_CENTRED, control, { bg: primary, h: 36, px: 14, minW: 64 }),
      smallText: bold(12, onP),
      smallHitSlop: 6,
      pressed: { opacity: 0.85 },
      disabledBg: themeColors.track,
      disabledText: themeColors.faint,
    },
    topBar: {
      bar: css({ bg: themeColors.surface, lineBottom: [t.border.width, themeColors.border] }),
      title: boldText(themeColors.text),
      titleSize: 20,
      subtitle: regular(12, themeColors.textMuted),
      iconButton: css(CENTRED, control, { square: tap(t, 40) }),
      iconButtonPressed: fill(themeColors.subtle),
      iconColor: themeColors.text,
      iconColorPressed: themeColors.text,
      paddingV: 12,
      edge: null,
      labelled: labelIcons,
      buttonLabel: medium(12.5, themeColors.text, { ml: 6 }),
    },
    search: {
      box: css(ROW, control, { h: tap(t, 46), radius: t.radius.input }, shadowSm),
      boxFocused: { borderColor: primary },
      clear: css({ bg: themeColors.subtle, radius: FULL }),
      input: { fontFamily: 'Lato-Regular', color: themeColors.text },
      scan: null,
      hint: null,
    },
    tabs: {
      variant: variantOf(t, 'categoryTabs'),
      height: [tap(t, 40), tap(t, 44)],
      showImage: false,
      hueFill: !!t.palette,
      fill: (key) => {
        // The "all" test comes first, so categoryHue is not asked about a key that names no
        // category. A category without a hue falls back to primary.
        const bg = isAllCategories(key) ? themeColors.ink : (categoryHue(t, key) ?? primary);
        // The text colour is worked out from the fill just chosen, because the fill differs by
        // category and one fixed text colour could not suit them all.
        return { bg, fg: readableOn(bg) };
      },
      strip: EMPTY_STYLE,
      tab: css(ROW_CENTRED, control, { px: 14, mr: 8, radius: t.radius.chip }),
      tabActive: fill(selectedColours.fill),
      label: medium(13, themeColors.text),
      labelActive: boldText(selectedColours.fg),
      inset: 0,
      counts: false,
      ...{ gradient: null, index: null, indexActive: null, softFill: null, ornament: null },
      ...{ tileWidth: null, circle: null, count: null },
    },
    toolbar: {
      group: css({ flexDirection: 'row', mr: 8 }, control, CLIP),
      button: css(ROW, { px: 12, minH: 34 }),
      buttonActive: fill(selectedColours.fill),
      label: bold(11, themeColors.textMuted, { ml: 6 }),
      labelActive: { color: selectedColours.fg },
      iconActive: selectedColours.fg,
      iconIdle: themeColors.textMuted,
      divider: EMPTY_STYLE,
      alwaysLabels: labelIcons,
    },
  };
}
