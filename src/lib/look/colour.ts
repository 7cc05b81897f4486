/** In this file, a colour is a text: "#" with 3, 4, 6 or 8 digits, "white", "black", or rgb() and rgba(). */

export type Channels = { r: number; g: number; b: number; a: number };

const NAMED_COLOURS: Record<string, Channels> = { white: { r: 255, g: 255, b: 255, a: 1 }, black: { r: 0, g: 0, b: 0, a: 1 } };
const RGB = /^rgba?\(\s*([\d.]+)\s*,\s*([\d.]+)\s*,\s*([\d.]+)\s*(?:,\s*([\d.]+)(%?)\s*)?\)$/i;

export function parseColor(value: unknown): Channels | undefined {
  if (typeof value !== 'string') return undefined;
  const text = value.trim();
  if (text.startsWith('#')) {
    let digits = text.slice(1);
    if (digits.length === 3 || digits.length === 4) digits = digits.replace(/./g, '$&$&');
    if (!/^([0-9a-f]{6}|[0-9a-f]{8})$/i.test(digits)) return undefined;
    const pair = (at: number) => Number.parseInt(digits.slice(at, at + 2), 16);
    return { r: pair(0), g: pair(2), b: pair(4), a: digits.length === 8 ? pair(6) / 255 : 1 };
  }
  const namedColour = NAMED_COLOURS[text.toLowerCase()];
  if (namedColour) return namedColour;
  const match = RGB.exec(text);
  if (!match) return undefined;
  const [, r, g, b, a, percent] = match;
  const opacity = a === undefined ? 1 : percent ? Number(a) / 100 : Number(a);
  return { r: Number(r), g: Number(g), b: Number(b), a: opacity };
}

/** `amount` is the share of `to`, from 0 to 1. */
export function mix(from: string, to: string, amount: number): string {
  const [a, b] = [parseColor(from), parseColor(to)];
  if (!a || !b) return from;
  const digits = (x: number, y: number) =>
    Math.round(x + (y - x) * amount)
      .toString(16)
      .padStart(2, '0');
  return `#${digits(a.r, b.r)}${digits(a.g, b.g)}${digits(a.b, b.b)}`.toUpperCase();
}

export function alpha(colour: string, opacity: number): string {
  const parsed = parseColor(colour);
  return parsed ? `rgba(${parsed.r}, ${parsed.g}, ${parsed.b}, ${opacity})` : colour;
}

/** Like `alpha`, but takes hexadecimal digits with or without "#", and writes no spaces. */
export const hexToRgba = (hex: string, opacity: number): string => alpha(`#${hex.replace('#', '')}`, opacity).replaceAll(' ', '');

/** Relative luminance as WCAG 2 defines it. */
export function luminance({ r, g, b }: Channels): number {
  const linear = (channel: number) => {
    const c = channel / 255;
    return c <= 0.03928 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * linear(r) + 0.7152 * linear(g) + 0.0722 * linear(b);
}

/** The contrast of two colours, from 1 (the same) to 21 (black on white). */
export function contrast(a: string, b: string): number | undefined {
  const [x, y] = [parseColor(a), parseColor(b)];
  if (!x || !y) return undefined;
  const [light, dark] = [luminance(x), luminance(y)].sort((p, q) => q - p);
  return (light + 0.05) / (dark + 0.05);
}

/** Returns white or black, whichever has more contrast. If the contrast is equal, returns white. */
export function readableOn(background: string): string {
  const parsed = parseColor(background);
  if (!parsed) return '#FFFFFF';
  const l = luminance(parsed);
  return (l + 0.05) / 0.05 <= 1.05 / (l + 0.05) ? '#FFFFFF' : '#000000';
}

/** Returns white or black, for a text that covers several backgrounds, such as a gradient. */
export function bestOn(backgrounds: string[]): string {
  const lowestContrast = (text: string) => Math.min(...backgrounds.map((background) => contrast(text, background) ?? 1));
  return lowestContrast('#FFFFFF') >= lowestContrast('#000000') ? '#FFFFFF' : '#000000';
}

/** The brightness that people see, from 0 to 255. */
export function brightness(colour: string): number | undefined {
  const parsed = parseColor(colour);
  return parsed && (299 * parsed.r + 587 * parsed.g + 114 * parsed.b) / 1000;
}

/** Uses brightness instead of contrast, because the contrast would choose black text on a bright red button. */
export const onPrimary = (colour: string): string => ((brightness(colour) ?? 0) >= 128 ? '#000000' : '#FFFFFF');

/** Darkens a colour step by step until its contrast with `against` reaches the target. */
export function darkenTo(colour: string, target: number, against = '#FFFFFF'): string {
  if (!target || !parseColor(colour)) return colour;
  if ((contrast(colour, against) ?? 0) >= target) return colour;
  let candidate = colour;
  for (let step = 1; step <= 10; step += 1) {
    candidate = mix(colour, '#000000', step / 10);
    if ((contrast(candidate, against) ?? 0) >= target) break;
  }
  return candidate;
}

/** Makes a colour readable as text: on `surface` in dark themes, and on white in light themes. */
export function accentOn(colour: string, surface: string, dark: boolean): string {
  if (!dark) return darkenTo(colour, 4.5);
  if ((contrast(colour, surface) ?? 0) >= 4.5) return colour;
  let candidate = colour;
  for (let step = 0; step <= 8; step += 1) {
    candidate = mix(colour, '#FFFFFF', step / 10);
    if ((contrast(candidate, surface) ?? 0) >= 4.5) break;
  }
  return candidate;
}

/** Returns the visible colour if a translucent colour covers `background`. */
export function laidOver(background: string, colour: string): string {
  const parsed = parseColor(colour);
  return parsed && parsed.a < 1 ? mix(background, colour, parsed.a) : colour;
}

/** Lightens (if `dark`) or darkens a text colour step by step, until the text is readable on all backgrounds. */
export function legibleOn(backgrounds: string[], colour: string, dark: boolean): string {
  const isReadable = (candidate: string) => backgrounds.every((background) => (contrast(candidate, background) ?? 21) >= 4.5);
  let candidate = colour;
  for (let step = 1; step <= 20 && !isReadable(candidate); step += 1)
    candidate = mix(colour, dark ? '#FFFFFF' : '#000000', step / 20);
  return candidate;
}

type Hsl = { h: number; s: number; l: number };

/** Hue in degrees, saturation and lightness from 0 to 1. */
export function toHsl(colour: Channels): Hsl {
  const [r, g, b] = [colour.r / 255, colour.g / 255, colour.b / 255];
  const [max, min] = [Math.max(r, g, b), Math.min(r, g, b)];
  const l = (max + min) / 2;
  const chroma = max - min;
  if (!chroma) return { h: 0, s: 0, l };
  const s = chroma / (l > 0.5 ? 2 - max - min : max + min);
  if (max === r) return { h: ((g - b) / chroma + (g < b ? 6 : 0)) * 60, s, l };
  return { h: (max === g ? (b - r) / chroma + 2 : (r - g) / chroma + 4) * 60, s, l };
}

export function fromHsl({ h, s, l }: Hsl): string {
  const reach = s * Math.min(l, 1 - l);
  const channel = (n: number) => {
    const k = (n + h / 30) % 12;
    return Math.round((l - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1))) * 255);
  };
  const digits = [0, 8, 4].map((n) => channel(n).toString(16).padStart(2, '0'));
  return `#${digits.join('')}`.toUpperCase();
}

export function shiftHue(colour: string, degrees: number): string {
  const parsed = parseColor(colour);
  if (!parsed) return colour;
  const hsl = toHsl(parsed);
  return fromHsl({ ...hsl, h: (((hsl.h + degrees) % 360) + 360) % 360 });
}
