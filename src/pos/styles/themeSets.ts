import { accentOn, mix } from '@/lib/look/colour';
import { getActivePrimary } from '@/pos/theme/active';
import { pastelOf, washOf } from '@/pos/theme/fills';
import type { PosTheme } from '@/pos/theme/PosTheme';

export const WHITE = '#FFFFFF';
export const BLACK = '#000000';
export const CLEAR = 'transparent';
/** The background of most cards on payment pages, in every theme. */
export const PAPER = WHITE;
export const NEO_YELLOW = '#FFD23F';
/** The grey of borders and lines in several themes. */
export const FIELD_LINE = '#D1D5DB';
export const GLASS_EDGE = 'rgba(255,255,255,0.9)';
export const DEFAULT_GLASS = { fill: 'rgba(255,255,255,0.72)', strong: 'rgba(255,255,255,0.9)', edge: 'rgba(255,255,255,0.6)' };

export const glassOf = ({ glass }: PosTheme) => glass ?? DEFAULT_GLASS;

export const paperOf = ({ paper, colors }: PosTheme) =>
  paper ?? { fill: colors.surface, rule: colors.text, ruleSoft: colors.border };

export const tableOf = ({ table, colors }: PosTheme) =>
  table ?? { zebra: colors.subtle, head: colors.subtle, rule: colors.divider };

/** Returns the colours of a selected option in the recipe "ink", which has black lines on white. */
export const selectionOf = ({ selection }: PosTheme) => selection ?? { fill: WHITE, fg: BLACK, ring: 2 };

export const tinted = (colour: string, share: number) => mix(WHITE, colour, share);

/** Returns the colour, made lighter until it is readable on a dark background. */
export const onDark = (colour: string, background = '#171B22') => accentOn(colour, background, true);

export const pastelFill = (theme: PosTheme, colour = getActivePrimary(), index = 0) =>
  pastelOf(theme, colour, index) ?? mix(colour, WHITE, 0.86);

export const washFill = (theme: PosTheme, colour = getActivePrimary(), index = 0) =>
  washOf(theme, colour, index) ?? tinted(colour, 0.1);

export const softLineOf = (colour = getActivePrimary()) => mix(colour, WHITE, 0.62);
