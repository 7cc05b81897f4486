/*
 * Extends the colour parser with grey names such as "coolGray.200", which becomes '#e5e7eb'. The
 * values are fixed and do not follow the theme.
 */
import { type Channels, parseColor as parse } from '@/lib/look/colour';

/**
 * A shade's position here is the position of its colour in each list below.
 */
const SHADES = ['50', '100', '200', '300', '400', '500', '600', '700', '800', '900'];
const WARM_GREYS = '#fafaf9 #f5f5f4 #e7e5e4 #d6d3d1 #a8a29e #78716c #57534e #44403c #292524 #1c1917';
const TRUE_GREYS = '#fafafa #f5f5f5 #e5e5e5 #d4d4d4 #a3a3a3 #737373 #525252 #404040 #262626 #171717';

/** The greys that a colour prop of `pos/ui` accepts by name, such as "coolGray.200". */
const PALETTES: Record<string, string> = {
  warmGray: WARM_GREYS,
  light: WARM_GREYS,
  trueGray: TRUE_GREYS,
  muted: TRUE_GREYS,
  text: TRUE_GREYS,
  gray: '#fafafa #f4f4f5 #e4e4e7 #d4d4d8 #a1a1aa #71717a #52525b #3f3f46 #27272a #18181b',
  coolGray: '#f9fafb #f3f4f6 #e5e7eb #d1d5db #9ca3af #6b7280 #4b5563 #374151 #1f2937 #111827',
  blueGray: '#f8fafc #f1f5f9 #e2e8f0 #cbd5e1 #94a3b8 #64748b #475569 #334155 #1e293b #0f172a',
};

/**
 * Returns undefined for other types, unknown names and unknown shades. For "coolGray.250",
 * `indexOf` gives -1, and no colour is there.
 */
export function namedGrey(value: unknown): string | undefined {
  const [name, shade] = typeof value === 'string' ? value.trim().split('.') : [];
  return Object.hasOwn(PALETTES, name) ? PALETTES[name].split(' ')[SHADES.indexOf(shade)] : undefined;
}

/**
 * What is not a named grey goes to the general parser unchanged.
 */
export const parseColor = (value: unknown): Channels | undefined => parse(namedGrey(value) ?? value);
