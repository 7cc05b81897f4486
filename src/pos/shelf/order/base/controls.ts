import { readableOn } from '@/lib/look/colour';
import { type Base, outlineOf } from '@/pos/styles/order/base/look';
import { CENTRED, CLIP, css, EMPTY_STYLE, FULL, fill, ROW, ROW_CENTRED, strong } from '@/pos/styles/order/notation';
import type { OrderBlocks } from '@/pos/styles/order/OrderStyleKit';
import type { CategoryKey } from '@/pos/styles/order/types';
import { categoryHue, tap, variantOf } from '@/pos/theme/readers';

export const isAllCategories = (key: CategoryKey) => ['__all__', ''].includes(String(key ?? ''));

export function baseControls(base: Base): Pick<OrderBlocks, 'button' | 'topBar' | 'search' | 'tabs' | 'toolbar'> {
  const { t, c, colors, primary, onP, sel, labelIcons, shadowSm, bold, medium, regular } = base;
  const control = css(outlineOf(base), { bg: c.surface, radius: t.radius.button });
  const button = css(ROW_CENTRED, control, { minH: tap(t, 44), px: 16 });
  const chosen = sel ?? { fill: primary, fg: onP };
  return {
    button: {
      primary: css(button, fill(primary), shadowSm),
      primaryText: bold(14, onP),
      subtle: css(button, fill(c.subtle)),
      subtleText: bold(13, c.text),
      danger: css(button, { minH: 34, px: 12 }),
      dangerText: bold(12, colors.danger),
      small: css(ROW_CENTRED, control, { bg: primary, h: 36, px: 14, minW: 64 }),
      smallText: bold(12, onP),
      smallHitSlop: 6,
      pressed: { opacity: 0.85 },
      disabledBg: c.track,
      disabledText: c.faint,
    },
    topBar: {
      bar: css({ bg: c.surface, lineBottom: [t.border.width, c.border] }),
      title: strong(c.text),
      titleSize: 20,
      subtitle: regular(12, c.textMuted),
      iconButton: css(CENTRED, control, { square: tap(t, 40) }),
      iconButtonPressed: fill(c.subtle),
      iconColor: c.text,
      iconColorPressed: c.text,
      paddingV: 12,
      edge: null,
      labelled: labelIcons,
      buttonLabel: medium(12.5, c.text, { ml: 6 }),
    },
    search: {
      box: css(ROW, control, { h: tap(t, 46), radius: t.radius.input }, shadowSm),
      boxFocused: { borderColor: primary },
      clear: css({ bg: c.subtle, radius: FULL }),
      input: { fontFamily: 'Lato-Regular', color: c.text },
      scan: null,
      hint: null,
    },
    tabs: {
      variant: variantOf(t, 'categoryTabs'),
      height: [tap(t, 40), tap(t, 44)],
      showImage: false,
      hueFill: !!t.palette,
      fill: (key) => {
        const bg = isAllCategories(key) ? c.ink : (categoryHue(t, key) ?? primary);
        return { bg, fg: readableOn(bg) };
      },
      strip: EMPTY_STYLE,
      tab: css(ROW_CENTRED, control, { px: 14, mr: 8, radius: t.radius.chip }),
      tabActive: fill(chosen.fill),
      label: medium(13, c.text),
      labelActive: strong(chosen.fg),
      inset: 0,
      counts: false,
      ...{ gradient: null, index: null, indexActive: null, softFill: null, ornament: null },
      ...{ tileWidth: null, circle: null, count: null },
    },
    toolbar: {
      group: css({ flexDirection: 'row', mr: 8 }, control, CLIP),
      button: css(ROW, { px: 12, minH: 34 }),
      buttonActive: fill(chosen.fill),
      label: bold(11, c.textMuted, { ml: 6 }),
      labelActive: { color: chosen.fg },
      iconActive: chosen.fg,
      iconIdle: c.textMuted,
      divider: EMPTY_STYLE,
      alwaysLabels: labelIcons,
    },
  };
}
