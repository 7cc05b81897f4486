/** Colours are texts: "#" with 3, 4, 6 or 8 digits, "white", "black", or rgb() and rgba(). */
export type Channels = { r: number; g: number; b: number; a: number };

const NAMED: Record<string, Channels> = { white: { r: 255, g: 255, b: 255, a: 1 }, black: { r: 0, g: 0, b: 0, a: 1 } };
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
  const named = NAMED[text.toLowerCase()];
  if (named) return named;
  const found = RGB.exec(text);
  if (!found) return undefined;
  const [, r, g, b, a, percent] = found;
  const opacity = a === undefined ? 1 : percent ? Number(a) / 100 : Number(a);
  return { r: Number(r), g: Number(g), b: Number(b), a: opacity };
}

/** The colour `amount` of the way between two; the first one, as it was given, when either cannot be read. */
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

/** Relative luminance as WCAG 2 defines it. */
export function luminance({ r, g, b }: Channels): number {
  const linear = (channel: number) => {
    const c = channel / 255;
    return c <= 0.03928 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * linear(r) + 0.7152 * linear(g) + 0.0722 * linear(b);
}

/** From 1 (the same) to 21 (black on white). */
export function contrast(a: string, b: string): number | undefined {
  const [x, y] = [parseColor(a), parseColor(b)];
  if (!x || !y) return undefined;
  const [light, dark] = [luminance(x), luminance(y)].sort((p, q) => q - p);
  return (light + 0.05) / (dark + 0.05);
}

/** White or black, whichever stands out more; white wins a tie. */
export function readableOn(background: string): string {
  const parsed = parseColor(background);
  if (!parsed) return '#FFFFFF';
  const l = luminance(parsed);
  return (l + 0.05) / 0.05 <= 1.05 / (l + 0.05) ? '#FFFFFF' : '#000000';
}

/** Text on a filled button: judged by brightness, so that white stays on strong mid colours. */
export function onPrimary(colour: string): string {
  const parsed = parseColor(colour);
  if (!parsed) return '#FFFFFF';
  return (299 * parsed.r + 587 * parsed.g + 114 * parsed.b) / 1000 >= 128 ? '#000000' : '#FFFFFF';
}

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

/** A colour made readable as text: darkened on light looks, lightened against the surface on dark ones. */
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
