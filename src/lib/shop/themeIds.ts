import { trimmedText } from '../net/responseBody';

export const STOREFRONT_THEME_IDS = [
  'classic',
  'boutique',
  'playful',
  'modern',
  'noir',
  'neo',
  'market',
  'natural',
  'bento',
  'swiss',
  'retro',
  'nusantara',
  'aurora',
  'kawaii',
  'terminal',
  'editorial',
  'ramadan',
  'onyx',
  'soft',
  'catalog',
  'feed',
  'dynamic',
  'gallery',
  'spotlight',
  'colorblock',
  'fresh',
  'luxe',
  'anggun',
  'neon',
  'craft',
  'merdeka',
  'megasale',
  'campus',
  'chalkboard',
  'notebook',
  'crayon',
  'playschool',
  'academy',
] as const;
export type StorefrontThemeId = (typeof STOREFRONT_THEME_IDS)[number];
export const DEFAULT_THEME_ID: StorefrontThemeId = 'classic';

export const POS_THEME_IDS = [
  'classic',
  'compact',
  'touch',
  'midnight',
  'mono',
  'neo',
  'contrast',
  'tiles',
  'aurora',
  'receipt',
  'kawaii',
  'soft',
  'catalog',
  'pro',
  'bento',
] as const;
export type PosThemeId = (typeof POS_THEME_IDS)[number];
export const DEFAULT_POS_THEME_ID: PosThemeId = 'bento';

/** Returns a stored theme, or the default if the theme is missing or no longer offered. */
export const normalizeStorefrontTheme = (value: unknown): StorefrontThemeId =>
  STOREFRONT_THEME_IDS.find((id) => id === trimmedText(value)) ?? DEFAULT_THEME_ID;

/** Finds a theme of the till by its id, in upper or lower case. Returns null if there is none. */
export const normalizePosThemeId = (value: unknown): PosThemeId | null =>
  POS_THEME_IDS.find((id) => id === trimmedText(value).toLowerCase()) ?? null;

export const normalizePosTheme = (value: unknown): PosThemeId =>
  POS_THEME_IDS.find((id) => id === trimmedText(value)) ?? DEFAULT_POS_THEME_ID;
