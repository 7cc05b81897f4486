import type { PosThemeId } from './themeIds';

/** The base of a theme of the till. The till and the preview in the theme picker each add their own styles. */
export type PosThemeBase = {
  name: Record<'id' | 'en', string>;
  tagline: Record<'id' | 'en', string>;
  font: string;
  fontScale: number;
  dark?: boolean;
  /** `full` is the radius of round elements, such as chips. */
  radius: { card: number; button: number; input: number; full: number };
  /** If `pageBg` or `border` is missing, the till and the previews each use their own default colour. */
  colors: { pageBg?: string; surface: string; text: string; textMuted: string; border?: string; line: string };
  highlight?: string;
};

/** This radius makes the ends of a button fully round. */
export const PILL = 999;

/** The colours of the categories in the theme "tiles". */
export const CATEGORY_HUES = [
  '#DC2626',
  '#F97316',
  '#FACC15',
  '#16A34A',
  '#0891B2',
  '#2563EB',
  '#7C3AED',
  '#DB2777',
  '#84CC16',
  '#92400E',
];

const COOL_GREYS = {
  pageBg: '#F3F4F6',
  surface: '#FFFFFF',
  text: '#111827',
  textMuted: '#6B7280',
  border: '#E5E7EB',
  line: '#D1D5DB',
};

export const POS_THEME_BASES: Record<PosThemeId, PosThemeBase> = {
  classic: {
    name: { id: 'Klasik', en: 'Classic' },
    tagline: { id: 'Tampilan awal yang sudah akrab', en: 'The familiar original look' },
    font: 'Poppins',
    fontScale: 1,
    radius: { card: 10, button: 10, input: 10, full: PILL },
    colors: {
      pageBg: '#F4F5F7',
      surface: '#FFFFFF',
      text: '#1F2937',
      textMuted: '#9CA3AF',
      border: '#E5E7EB',
      line: '#D1D5DB',
    },
  },
  compact: {
    name: { id: 'Ringkas', en: 'Compact' },
    tagline: { id: 'Lebih banyak produk dalam satu layar', en: 'More products on one screen' },
    font: 'Inter',
    fontScale: 0.92,
    radius: { card: 4, button: 4, input: 4, full: 4 },
    colors: COOL_GREYS,
  },
  touch: {
    name: { id: 'Sentuh', en: 'Touch' },
    tagline: { id: 'Tombol besar untuk jari yang sibuk', en: 'Big buttons for busy fingers' },
    font: 'Poppins',
    fontScale: 1.1,
    radius: { card: 20, button: PILL, input: 16, full: PILL },
    colors: { surface: '#FFFFFF', text: '#111827', textMuted: '#6B7280', line: '#E5E7EB' },
  },
  midnight: {
    name: { id: 'Malam', en: 'Midnight' },
    tagline: { id: 'Gelap dan nyaman di mata', en: 'Dark and easy on the eyes' },
    font: 'Manrope',
    fontScale: 1,
    dark: true,
    radius: { card: 12, button: 10, input: 10, full: PILL },
    colors: {
      pageBg: '#0E1116',
      surface: '#171B22',
      text: '#E6EAF2',
      textMuted: '#8A93A3',
      border: '#262C36',
      line: '#2E3540',
    },
  },
  mono: {
    name: { id: 'Mono', en: 'Mono' },
    tagline: { id: 'Hitam putih, tanpa hiasan', en: 'Black and white, nothing extra' },
    font: 'Work Sans',
    fontScale: 1,
    radius: { card: 0, button: 0, input: 0, full: 0 },
    colors: {
      pageBg: '#FFFFFF',
      surface: '#FFFFFF',
      text: '#000000',
      textMuted: '#6B6B6B',
      border: '#E5E5E5',
      line: '#D4D4D4',
    },
  },
  neo: {
    name: { id: 'Neo', en: 'Neo' },
    tagline: { id: 'Garis tebal dan warna berani', en: 'Thick lines and bold colours' },
    font: 'Space Grotesk',
    fontScale: 1,
    radius: { card: 6, button: 6, input: 6, full: PILL },
    colors: {
      pageBg: '#FFF8E7',
      surface: '#FFFFFF',
      text: '#000000',
      textMuted: '#3F3F46',
      border: '#000000',
      line: '#000000',
    },
  },
  contrast: {
    name: { id: 'Kontras', en: 'Contrast' },
    tagline: { id: 'Paling mudah dibaca, dari jauh pun', en: 'The easiest to read, even from afar' },
    font: 'Atkinson Hyperlegible',
    fontScale: 1.15,
    radius: { card: 8, button: 8, input: 8, full: 8 },
    colors: {
      pageBg: '#FFFFFF',
      surface: '#FFFFFF',
      text: '#000000',
      textMuted: '#333333',
      border: '#000000',
      line: '#000000',
    },
    highlight: '#FFE600',
  },
  tiles: {
    name: { id: 'Ubin', en: 'Tiles' },
    tagline: { id: 'Setiap kategori punya warnanya sendiri', en: 'Every category in its own colour' },
    font: 'Rubik',
    fontScale: 1,
    radius: { card: 12, button: 12, input: 12, full: PILL },
    colors: { pageBg: '#F4F4F5', surface: '#FFFFFF', text: '#18181B', textMuted: '#71717A', line: '#E4E4E7' },
  },
  aurora: {
    name: { id: 'Aurora', en: 'Aurora' },
    tagline: { id: 'Kaca bening dan gradasi lembut', en: 'Clear glass and soft gradients' },
    font: 'Outfit',
    fontScale: 1,
    radius: { card: 18, button: 18, input: 18, full: PILL },
    colors: {
      pageBg: '#FFFFFF',
      surface: 'rgba(255, 255, 255, 0.7)',
      text: '#1B1B2F',
      textMuted: '#5F6075',
      border: 'rgba(255, 255, 255, 0.65)',
      line: '#D6D5E4',
    },
  },
  receipt: {
    name: { id: 'Struk', en: 'Receipt' },
    tagline: { id: 'Serasa menulis di kertas kasir', en: 'Like writing on till paper' },
    font: 'IBM Plex Mono',
    fontScale: 1,
    radius: { card: 0, button: 0, input: 0, full: 0 },
    colors: {
      pageBg: '#EDEBE6',
      surface: '#FFFDF7',
      text: '#1A1A1A',
      textMuted: '#6B6760',
      border: '#1A1A1A',
      line: '#C9C4B8',
    },
  },
  kawaii: {
    name: { id: 'Kawaii', en: 'Kawaii' },
    tagline: { id: 'Merah muda, bulat, dan ceria', en: 'Pink, round and cheerful' },
    font: 'Quicksand Bold',
    fontScale: 1,
    radius: { card: 24, button: PILL, input: PILL, full: PILL },
    colors: {
      pageBg: '#FFF5F9',
      surface: '#FFFFFF',
      text: '#5B3A4E',
      textMuted: '#A07A8E',
      border: '#F9C6DD',
      line: '#F3D9E5',
    },
  },
  soft: {
    name: { id: 'Lembut', en: 'Soft' },
    tagline: { id: 'Tenang, dengan ruang yang lega', en: 'Calm, with room to breathe' },
    font: 'Plus Jakarta Sans',
    fontScale: 1,
    radius: { card: 20, button: PILL, input: PILL, full: PILL },
    colors: { pageBg: '#FAFAF7', surface: '#FFFFFF', text: '#1F2328', textMuted: '#6B7280', line: '#E5E7EB' },
  },
  catalog: {
    name: { id: 'Katalog', en: 'Catalog' },
    tagline: { id: 'Daftar produk rapi, siap pindai', en: 'Tidy product lists, ready to scan' },
    font: 'Inter',
    fontScale: 0.95,
    radius: { card: 6, button: 6, input: 8, full: PILL },
    colors: COOL_GREYS,
  },
  pro: {
    name: { id: 'Pro', en: 'Pro' },
    tagline: { id: 'Padat dan cepat untuk kasir mahir', en: 'Dense and fast for trained cashiers' },
    font: 'Inter',
    fontScale: 0.88,
    radius: { card: 8, button: 8, input: 8, full: 8 },
    colors: {
      pageBg: '#F7F7F8',
      surface: '#FFFFFF',
      text: '#18181B',
      textMuted: '#71717A',
      border: '#E4E4E7',
      line: '#D4D4D8',
    },
  },
  bento: {
    name: { id: 'Bento', en: 'Bento' },
    tagline: { id: 'Kartu-kartu rapi, modern, dan lega', en: 'Tidy, modern cards with room around them' },
    font: 'Plus Jakarta Sans',
    fontScale: 1,
    radius: { card: 22, button: PILL, input: PILL, full: PILL },
    colors: { pageBg: '#F3F4F8', surface: '#FFFFFF', text: '#12142B', textMuted: '#6B6F86', line: '#EEEFF4' },
    highlight: '#C8F25A',
  },
};
