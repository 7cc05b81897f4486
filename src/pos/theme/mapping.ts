/*
 * Converts style values written for the classic theme into those of the current one, with a
 * separate function for each kind of value. The mappings read the active theme at the time of the
 * call and do not subscribe to it, so a result kept from before a theme change stays as it was.
 * `C` sends greys to theme tokens by lightness and changes other colours only in dark themes; `R`
 * goes through pixel buckets to the theme's scale. The only state kept between calls is the colour
 * cache with the look it belongs to.
 */
import { type Channels, fromHsl, toHsl } from '@/lib/look/colour';
import { getActivePrimary, getActiveTheme, useThemeLook } from './active';
import { parseColor } from './kitPalette';
import type { PosTheme, RadiusBucket } from './PosTheme';
import { fs, pageColor } from './readers';

/*
 * Some components contain fixed colours, corners and sizes of the classic theme. These functions replace each value with the
 * matching value of the current theme.
 */

type ColorRole = 'bg' | 'fg' | 'bd';
type Token = keyof PosTheme['colors'];

export const isClassic = () => getActiveTheme().id === 'classic';

/** Returns a colour of the current theme. */
export function T(token: Token): string {
  const theme = getActiveTheme();
  return token === 'pageBg' ? pageColor(theme, getActivePrimary()) : theme.colors[token];
}

/** The theme colours that replace greys, by the role of the colour and the minimum lightness of the grey. */
const GREYS: Record<ColorRole, [minLightness: number, token: Token][]> = {
  fg: [
    [0.95, 'onAccent'],
    [0.62, 'faint'],
    [0.3, 'textMuted'],
    [0, 'text'],
  ],
  bd: [
    [0.75, 'border'],
    [0, 'borderStrong'],
  ],
  bg: [
    [0.985, 'surface'],
    [0.955, 'subtle'],
    [0.9, 'pageBg'],
    [0.75, 'track'],
    [0.4, 'mutedBg'],
    [0, 'ink'],
  ],
};

function mapColour(colour: string, { a, ...rgb }: Channels, role: ColorRole): string {
  // A theme token would lose the transparency, so translucent colours stay as they are.
  if (a < 1) return colour;
  const { h, s, l } = toHsl({ ...rgb, a });
  const chroma = (Math.max(rgb.r, rgb.g, rgb.b) - Math.min(rgb.r, rgb.g, rgb.b)) / 255;
  // Low chroma counts as grey. The second test is for near-whites and near-blacks, whose HSL
  // saturation can be high: #FFFEFA has saturation 1 but chroma 0.02, so as a background with
  // lightness 0.99 it becomes "surface". The last entry of each list starts at 0, so `find` has a
  // match.
  if (chroma <= 0.16 && (s <= 0.5 || chroma <= 0.03)) return T(GREYS[role].find(([minLightness]) => l >= minLightness)![1]);
  if (!getActiveTheme().dark) return colour;
  if (role === 'fg') return l < 0.35 ? fromHsl({ h, s: Math.min(s, 0.85), l: 0.78 }) : colour;
  if (role === 'bd') return l >= 0.75 ? fromHsl({ h, s: Math.min(s, 0.5), l: 0.3 }) : colour;
  // Pale fills become dark ones of the same hue: #FEE2E2 has lightness 0.94, so it gets saturation
  // 0.5 and lightness 0.17.
  return l >= 0.85 ? fromHsl({ h, s: Math.min(s, 0.5), l: 0.17 }) : colour;
}

let colourCache = new Map<string, string>();
let cachedLook = useThemeLook.getState();

/** Maps a colour. `role` tells whether it is a background, a text ("fg") or a border ("bd"). */
export function C(colour: string, role: ColorRole = 'bg'): string {
  if (isClassic() || typeof colour !== 'string') return colour;
  // Cache keys do not contain the theme, so the map is dropped as soon as the store holds another
  // state object.
  if (cachedLook !== useThemeLook.getState()) {
    colourCache = new Map();
    cachedLook = useThemeLook.getState();
  }
  // The same colour can map differently for each role. Roles have two letters each, so two pairs
  // cannot form the same key.
  const key = role + colour;
  let result = colourCache.get(key);
  if (result === undefined) {
    const channels = parseColor(colour);
    result = channels ? mapColour(colour, channels, role) : colour;
    colourCache.set(key, result);
  }
  return result;
}

export const KIT_RADII = { none: 0, xs: 2, sm: 4, md: 6, lg: 8, xl: 12, '2xl': 16, '3xl': 24, full: 9999 };

/**
 * Converts a number, a kit name or text such as "12px" to pixels. Text such as "50%" or "-4" gives
 * undefined, and `R` then keeps the caller's value.
 */
export function radiusPx(radius: unknown): number | undefined {
  if (typeof radius === 'number') return radius;
  if (typeof radius !== 'string') return undefined;
  if (Object.hasOwn(KIT_RADII, radius)) return KIT_RADII[radius as keyof typeof KIT_RADII];
  return /^\d+(\.\d+)?(px)?$/.test(radius) ? Number.parseFloat(radius) : undefined;
}

const BUCKETS: [maxPx: number, bucket: RadiusBucket][] = [
  [0, 'none'],
  [3, 'xs'],
  [8, 'sm'],
  [14, 'md'],
  [20, 'lg'],
  [32, 'xl'],
];
/**
 * Limits are inclusive: 8 gives "sm", 9 gives "md", and anything above 32 gives "full".
 */
export const radiusBucket = (px: number): RadiusBucket => BUCKETS.find(([maxPx]) => px <= maxPx)?.[1] ?? 'full';

/** Maps a corner radius. `role` names the element with this radius, such as "card" or "circle". */
export function R<Radius>(radius: Radius, role?: string): Radius | number {
  if (isClassic()) return radius;
  if (role === 'circle') return 9999;
  const { scale, ...roles } = getActiveTheme().radius;
  if (role && Object.hasOwn(roles, role)) return roles[role as keyof typeof roles];
  const px = radiusPx(radius);
  return px === undefined ? radius : scale[radiusBucket(px)];
}

/** Maps a border width. */
export function BW<Width>(width: Width, kind?: 'input'): Width | number {
  const px = Number.parseFloat(String(width));
  // The negated test also catches NaN, which is the result for a width such as undefined.
  if (isClassic() || !(px >= 0)) return width;
  const { style, inputWidth } = getActiveTheme().border;
  // Zero is handled before the input width, so that an input without a border does not get one.
  if (px === 0) return 0;
  if (kind === 'input' && inputWidth !== undefined) return inputWidth;
  if (style === 'none') return px < 2 ? 0 : px;
  if (style === 'thick' || style === 'chunky') return Math.max(2, px);
  return style === 'hairline' && px < 2 ? 1 : px;
}

/** Maps a font size. */
export const F = <Size>(size: Size): Size | number =>
  typeof size === 'number' && !isClassic() ? fs(getActiveTheme(), size) : size;

const offset = (width: number, height: number) => ({ width, height });

/**
 * Callers deal with the style "none" first. Styles other than "hard" and "tinted" get the fixed
 * shadow of the last line.
 */
function themeShadow() {
  const { style, color, offset: distance = 0, y = 0, alpha = 0, blur = 0 } = getActiveTheme().shadow;
  if (style === 'hard')
    return { shadowColor: color ?? '#000000', shadowOffset: offset(distance, distance), shadowOpacity: 1, shadowRadius: 0 };
  if (style === 'tinted')
    return {
      shadowColor: color ?? getActivePrimary(),
      shadowOffset: offset(0, y),
      shadowOpacity: alpha,
      shadowRadius: blur,
    };
  return { shadowColor: '#000000', shadowOffset: offset(0, 8), shadowOpacity: 0.08, shadowRadius: 24 };
}

const NO_SHADOW: Record<string, unknown> = {
  elevation: 0,
  shadowOpacity: 0,
  shadowRadius: 0,
  shadowOffset: offset(0, 0),
  shadowColor: 'transparent',
  boxShadow: 'none',
};

/** Maps the value of one shadow property. Without `property`, maps a shadow level, as in `shadow: S(2)`. */
export function S<Value>(value: Value, property?: string): Value {
  if (isClassic()) return value;
  const { style } = getActiveTheme().shadow;
  if (style === 'none') return (property === undefined ? 'none' : (NO_SHADOW[property] ?? value)) as Value;
  if (property === undefined || property === 'elevation') return value;
  const shadow = themeShadow();
  if (property !== 'boxShadow') return ((shadow as Record<string, unknown>)[property] ?? value) as Value;
  const { r, g, b } = parseColor(shadow.shadowColor) ?? { r: 0, g: 0, b: 0 };
  const colour = style === 'hard' ? shadow.shadowColor : `rgba(${r},${g},${b},${shadow.shadowOpacity})`;
  const { width, height } = shadow.shadowOffset;
  // With the shadow of "aurora" this gives `0px 8px 24px rgba(59,47,143,0.1)`.
  return `${width}px ${height}px ${shadow.shadowRadius}px ${colour}` as Value;
}

/** Returns the shadow of a control in its normal or pressed state. */
export function shadowStyle(state?: 'pressed') {
  const { style } = getActiveTheme().shadow;
  if (isClassic() || style === 'none') return {};
  const normal = { ...themeShadow(), elevation: style === 'hard' ? 3 : 4 };
  if (state !== 'pressed') return normal;
  if (style === 'hard') return { ...normal, shadowOffset: offset(0, 0), elevation: 0 };
  const pressed = { ...normal, shadowOpacity: normal.shadowOpacity / 2, elevation: 1 };
  if (style !== 'tinted') return pressed;
  // For "aurora", y goes from 8 to 3 and the blur from 24 to 12.
  const pressedY = Math.round(normal.shadowOffset.height / 3);
  return { ...pressed, shadowOffset: offset(0, pressedY), shadowRadius: Math.round(normal.shadowRadius / 2) };
}
