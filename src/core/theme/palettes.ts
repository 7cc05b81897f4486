/*
 * Holds the input for the design tokens: a light and a dark palette, the primary color and the
 * font faces of each font theme. `uiTokens` combines one of each into the tokens that components
 * use.
 */
import type { UiFontFaces, UiLook } from '@/lib/look/uiTokens';

export const PRIMARY = '#4945FF';

/**
 * Both palettes hold this same object, so a change here affects light and dark alike.
 */
const radius = { card: 22, button: 18, input: 16, chip: 999 };

/**
 * The `id` is part of the cache key in `uiTokens`, so each palette needs its own.
 */
export const BENTO = {
  id: 'bento',
  dark: false,
  radius,
  colors: {
    pageBg: '#F3F4F8',
    surface: '#FFFFFF',
    subtle: '#F1F2F7',
    track: '#E6E8F0',
    text: '#12142B',
    textMuted: '#6B6F86',
    faint: '#9A9DB2',
    border: '#E8E9F0',
    divider: '#EEEFF4',
  },
  border: { width: 0 },
  shadow: { style: 'tinted', color: '#12142B', alpha: 0.06, y: 6, blur: 18 },
  ink: { fill: '#12142B', fg: '#FFFFFF', muted: '#B7B9CC', highlight: '#C8F25A', onHighlight: '#12142B' },
  shimmer: { base: '#E9EAF1', highlight: 'rgba(255,255,255,0.75)' },
} satisfies UiPalette;

/**
 * Leaves out the `ink` group that `BENTO` has, so its ink colors come from `buildUiTokens`. It
 * also has a border in place of a shadow.
 */
export const MIDNIGHT = {
  id: 'midnight',
  dark: true,
  radius,
  colors: {
    pageBg: '#0E1116',
    surface: '#171B22',
    subtle: '#1D222A',
    track: '#262C36',
    text: '#E6EAF2',
    textMuted: '#8A93A3',
    faint: '#5D6676',
    border: '#262C36',
    divider: '#20252E',
  },
  border: { width: 1 },
  shadow: { style: 'none' },
  shimmer: { base: '#1D222A', highlight: 'rgba(255,255,255,0.06)' },
} satisfies UiPalette;

/**
 * `themeColors` reads the shimmer colors straight from the palette, not from the tokens.
 */
export type UiPalette = UiLook & { shimmer: { base: string; highlight: string } };

/** The fonts of each font theme. Each text is the name of a font file in the built app, or of a system font. */
export const UI_FONTS: Record<string, UiFontFaces> = {
  plusJakarta: {
    regular: 'PlusJakartaSans_400Regular',
    medium: 'PlusJakartaSans_500Medium',
    bold: 'PlusJakartaSans_700Bold',
    synthetic: false,
  },
  current: { regular: 'Inter_400Regular', medium: 'Inter_400Regular', bold: 'HankenGrotesk_700Bold', synthetic: false },
  geist: { regular: 'Geist_400Regular', medium: 'Geist_400Regular', bold: 'Geist_700Bold', synthetic: false },
  system: { regular: 'sans-serif', medium: 'sans-serif', bold: 'sans-serif', synthetic: true },
};
