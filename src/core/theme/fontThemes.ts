/**
 * Lists the font themes, each with texts in two languages and one font name per text role. The id
 * type comes from the keys of the list, so a new entry extends it without another edit.
 * `getFontFamilies` leads from an id to the fonts that the app uses.
 */
const SERIF = "Georgia, 'Times New Roman', serif";
const MONO = 'ui-monospace, SFMono-Regular, Menlo, Monaco, Consolas, monospace';

/**
 * A role names a font with its weight included, such as `Inter_600SemiBold`. Each theme must fill
 * all roles, so one without a separate font for a role repeats another: in `geist`, `medium` is
 * the same as `sans`.
 */
export type FontFamilies = Record<
  'sans' | 'serif' | 'rounded' | 'mono' | 'display' | 'bodyMedium' | 'bodySemibold' | 'medium',
  string
>;

/**
 * Here `id` is the Indonesian text, while the `id` of a `FontTheme` is its key in the list.
 */
type Pair = { en: string; id: string };
type FontTheme = { id: string; bodyLabel: Pair; description: Pair; native: FontFamilies; web: FontFamilies };

const sameInBoth = (text: string): Pair => ({ en: text, id: text });

const plusJakarta: FontFamilies = {
  sans: 'PlusJakartaSans_400Regular',
  serif: 'Times New Roman',
  rounded: 'PlusJakartaSans_700Bold',
  mono: 'monospace',
  display: 'PlusJakartaSans_700Bold',
  bodyMedium: 'PlusJakartaSans_400Regular',
  bodySemibold: 'PlusJakartaSans_700Bold',
  medium: 'PlusJakartaSans_500Medium',
};

/** Returns fonts for a web page. They are not used yet, because the app in a browser uses the `native` fonts too. */
function browserFonts(body: string, heading = body): FontFamilies {
  // Without a second argument the headings share the body fonts: in `geist`, `sans` and `display`
  // get the same list.
  const bodyFonts = { sans: body, bodyMedium: body, bodySemibold: body, medium: body };
  return { ...bodyFonts, rounded: heading, display: heading, serif: SERIF, mono: MONO };
}

/** The font themes, in the order of the settings page. */
export const fontThemes = {
  plusJakarta: {
    id: 'plusJakarta',
    bodyLabel: sameInBoth('Plus Jakarta Sans'),
    description: {
      en: 'Modern minimalist with a softer premium tone',
      id: 'Modern minimalis dengan nuansa premium yang lebih lembut',
    },
    native: plusJakarta,
    web: { ...plusJakarta, serif: SERIF, mono: MONO },
  },
  current: {
    id: 'current',
    bodyLabel: sameInBoth('Hanken + Inter'),
    description: {
      en: 'Your current branded look for comparison',
      id: 'Tampilan brand saat ini untuk perbandingan',
    },
    native: {
      sans: 'Inter_400Regular',
      serif: 'Times New Roman',
      rounded: 'HankenGrotesk_600SemiBold',
      mono: 'monospace',
      display: 'HankenGrotesk_700Bold',
      bodyMedium: 'Inter_400Regular',
      bodySemibold: 'Inter_600SemiBold',
      medium: 'Inter_400Regular',
    },
    web: browserFonts('Inter, ui-sans-serif, system-ui, sans-serif', "'Hanken Grotesk', ui-sans-serif, system-ui, sans-serif"),
  },
  geist: {
    id: 'geist',
    bodyLabel: sameInBoth('Geist'),
    description: {
      en: 'Sharper, cleaner, and more product-tech',
      id: 'Lebih tajam, bersih, dan terasa product-tech',
    },
    native: {
      sans: 'Geist_400Regular',
      serif: 'Times New Roman',
      rounded: 'Geist_600SemiBold',
      mono: 'monospace',
      display: 'Geist_700Bold',
      bodyMedium: 'Geist_400Regular',
      bodySemibold: 'Geist_600SemiBold',
      medium: 'Geist_400Regular',
    },
    web: browserFonts('Geist, ui-sans-serif, system-ui, sans-serif'),
  },
  system: {
    id: 'system',
    bodyLabel: { en: 'System', id: 'Sistem' },
    description: { en: 'Use platform-native fonts', id: 'Gunakan font bawaan platform' },
    native: {
      sans: 'sans-serif',
      serif: 'serif',
      rounded: 'sans-serif',
      mono: 'monospace',
      display: 'sans-serif',
      bodyMedium: 'sans-serif',
      bodySemibold: 'sans-serif',
      medium: 'sans-serif',
    },
    web: browserFonts('ui-sans-serif, system-ui, sans-serif'),
  },
} satisfies Record<string, FontTheme>;

/**
 * This is a union of the four keys only because the list uses `satisfies`. With a type annotation
 * of `Record<string, FontTheme>` it would be plain `string`.
 */
export type FontThemeId = keyof typeof fontThemes;

/**
 * Nothing is checked at run time, and an unknown id would throw at `.native`. Stored ids must
 * therefore be checked first, as `readStoredFontTheme` does.
 */
export const getFontFamilies = (id: FontThemeId): FontFamilies => fontThemes[id].native;
