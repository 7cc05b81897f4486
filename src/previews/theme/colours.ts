import { alpha, contrast, luminance, mix, parseColor, shiftHue as turnHue } from '@/lib/look/colour';

/** These functions read only hexadecimal colours, and replace other colours with a default. */

export const FALLBACK_MAIN_COLOR = '#4945FF';
const WHITE = '#FFFFFF';
const BLACK = '#000000';

/** Returns "#rrggbb" for 3, 4, 6 or 8 digits, with or without "#". Drops the transparency. */
function toHex(colour: string): string | undefined {
  const digits = /^#?([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})$/.exec(colour.trim().toLowerCase())?.[1];
  return digits && `#${(digits.length < 6 ? digits.replace(/./g, '$&$&') : digits).slice(0, 6)}`;
}

function relativeLuminance(colour: string): number | undefined {
  const channels = parseColor(toHex(colour));
  return channels && luminance(channels);
}

export const resolveMainColor = (colour?: string | null): string => toHex(colour ?? '') ?? FALLBACK_MAIN_COLOR;

export const mixOver = (colour: string, base: string, opacity: number): string =>
  mix(toHex(base) ?? WHITE, resolveMainColor(colour), opacity).toLowerCase();

export const tintOverWhite = (colour: string, opacity: number): string => mixOver(colour, WHITE, opacity);

export const withAlpha = (colour: string, opacity: number): string => alpha(resolveMainColor(colour), opacity);

export const shiftHue = (colour: string, degrees: number): string => turnHue(resolveMainColor(colour), degrees).toLowerCase();

export const contrastRatio = (first: string, second: string): number => contrast(toHex(first) ?? BLACK, toHex(second) ?? WHITE)!;

/** Mixes the accent with white or black, in steps of a tenth, until it is readable on the background. */
export function readableAccent(accent: string, background: string, minimum = 4.5): string {
  const ink = (relativeLuminance(background) ?? 1) < 0.4 ? WHITE : BLACK;
  for (let tenths = 0; tenths <= 10; tenths += 1) {
    const candidate = mixOver(ink, accent, tenths / 10);
    if (contrastRatio(candidate, background) >= minimum) return candidate;
  }
  return ink;
}

export const readableOn = (background: string): string => ((relativeLuminance(background) ?? 0) > 0.18 ? '#111827' : WHITE);

export const inkOnPrimary = (primary: string, ink = BLACK): string => (contrastRatio(primary, BLACK) >= 4.5 ? ink : WHITE);
