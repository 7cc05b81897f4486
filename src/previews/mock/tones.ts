import { mixOver, readableAccent, tintOverWhite } from '../theme/colours';
import type { MockSpec } from '../theme/records';

/** Returns the colour for parts that must look like the page, such as holes. */
export const pageColor = (m: MockSpec) => m.pageBg ?? m.surface;

/** Returns the main colour, or a lighter or darker shade that is readable on the page. */
export const pageAccent = (m: MockSpec, main: string) => readableAccent(main, pageColor(m));

/** Returns a colour that represents a photo. Every second photo contains more of the main colour. */
export function photoTint(m: MockSpec, main: string, index: number): string {
  const strength = index % 2 ? 0.4 : 0.22;
  return m.dark ? mixOver(main, m.surface, strength + 0.12) : tintOverWhite(main, strength);
}

export const WHITE = '#FFFFFF';
export const BLACK = '#000000';
export const CARBON = '#0B0B0B';
export const CRAYON_INK = '#2B2B2B';
export const CHALK = '#F3F1E7';
export const FAINT_CHALK = 'rgba(243, 241, 231, 0.4)';
export const TWINE = '#8B6F4E';
export const SPROUT = '#E6F5E8';
export const NAVY = '#14213D';
export const GOLD = '#B8903A';
export const CREST_GOLD = '#B8913A';
export const LIGHT_GOLD = '#E3C77A';
export const SALE_GOLD = '#F5C542';
export const SALE_RED = '#E11D2E';
export const MARKER = '#FFF07A';
export const NOTEBOOK_RULE = '#DCE7F5';
export const WOOD = '#7A4E2D';
export const WOOD_LIP = '#9A6A42';
