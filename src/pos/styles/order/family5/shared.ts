import { alpha, darkenTo } from '@/lib/look/colour';
import { floatOf, liftOf } from '@/pos/styles/shadows';
import { FIELD_LINE, tableOf, tinted, WHITE } from '@/pos/styles/themeSets';
import { hintOf, washOf } from '@/pos/theme/fills';
import { css, EMPTY_STYLE, type Style } from '../notation';
import type { OrderKitContext } from '../types';

/** Light greys for fills in the recipes "table" and "desk", such as pressed buttons and the background of pictures. */
export const TABLE_GREY = '#F3F4F6';
export const DESK_GREY = '#F4F4F5';
/** A light grey for disabled buttons, not only in the recipe "calm". */
export const CALM_GREY = '#E7E7E2';

export const FIELD_BOX = css({ bg: WHITE, line: [1, FIELD_LINE] });

export function family5Values(context: OrderKitContext) {
  const { t, themeColors, primary, web } = context;
  const ifTinted = (shadow: Style) => (t.shadow.style === 'tinted' ? shadow : EMPTY_STYLE);
  return {
    ...context,
    accent: darkenTo(primary, 4.5),
    wash: (place: number) => washOf(t, primary, place) ?? tinted(primary, 0.08),
    table: tableOf(t),
    shadowCard: ifTinted(liftOf(t, 1, primary)),
    shadowSm: ifTinted(liftOf(t, 0.5, primary)),
    floatShadow: ifTinted(floatOf(t)),
    focusOutline:
      t.focusRing && web ? css({ outlineWidth: 3, outlineStyle: 'solid', outlineColor: alpha(primary, 0.22) }) : EMPTY_STYLE,
    hint: (action: string) => (web ? hintOf(t, action) : null),
    whiteBox: css({ bg: WHITE, line: [1, themeColors.border] }),
  };
}

export type Family5 = ReturnType<typeof family5Values>;
