/*
 * Maps font names to functions that hand over the matching font file. A theme names a font set,
 * the set in `fontSets.ts` names entries of this table, and `fonts.ts` calls those entries and
 * passes the results to `loadAsync`. The key given there is the family name under which texts
 * later ask for the font, so a key here and the name in a font set must be the same word. Nothing
 * is loaded by importing this table.
 */
import type { FontSource } from 'expo-font';

/** The font files by font name. A file is loaded when a theme first needs it. */
export const FONT_FILES = {
  // The `require` sits inside a function, so it runs when the font is asked for and not on import.
  // The path has to be a literal string because Metro resolves `require` calls while it builds the
  // bundle. Poppins is the one family here with a light and an italic file.
  Poppins_300Light: () => require('@expo-google-fonts/poppins/300Light/Poppins_300Light.ttf'),
  Poppins_400Regular: () => require('@expo-google-fonts/poppins/400Regular/Poppins_400Regular.ttf'),
  Poppins_400Regular_Italic: () => require('@expo-google-fonts/poppins/400Regular_Italic/Poppins_400Regular_Italic.ttf'),
  Poppins_500Medium: () => require('@expo-google-fonts/poppins/500Medium/Poppins_500Medium.ttf'),
  Poppins_700Bold: () => require('@expo-google-fonts/poppins/700Bold/Poppins_700Bold.ttf'),
  Inter_400Regular: () => require('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf'),
  Inter_500Medium: () => require('@expo-google-fonts/inter/500Medium/Inter_500Medium.ttf'),
  // Serves as the bold face of the set `intersemi`, while the set `inter` uses the 700 file.
  Inter_600SemiBold: () => require('@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf'),
  Inter_700Bold: () => require('@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf'),
  Manrope_400Regular: () => require('@expo-google-fonts/manrope/400Regular/Manrope_400Regular.ttf'),
  Manrope_500Medium: () => require('@expo-google-fonts/manrope/500Medium/Manrope_500Medium.ttf'),
  Manrope_700Bold: () => require('@expo-google-fonts/manrope/700Bold/Manrope_700Bold.ttf'),
  WorkSans_400Regular: () => require('@expo-google-fonts/work-sans/400Regular/WorkSans_400Regular.ttf'),
  WorkSans_500Medium: () => require('@expo-google-fonts/work-sans/500Medium/WorkSans_500Medium.ttf'),
  WorkSans_700Bold: () => require('@expo-google-fonts/work-sans/700Bold/WorkSans_700Bold.ttf'),
  SpaceGrotesk_400Regular: () => require('@expo-google-fonts/space-grotesk/400Regular/SpaceGrotesk_400Regular.ttf'),
  SpaceGrotesk_500Medium: () => require('@expo-google-fonts/space-grotesk/500Medium/SpaceGrotesk_500Medium.ttf'),
  SpaceGrotesk_700Bold: () => require('@expo-google-fonts/space-grotesk/700Bold/SpaceGrotesk_700Bold.ttf'),
  // This family has two weights here, so its font set uses the 700 file for medium as well as for
  // bold.
  AtkinsonHyperlegible_400Regular: () =>
    require('@expo-google-fonts/atkinson-hyperlegible/400Regular/AtkinsonHyperlegible_400Regular.ttf'),
  AtkinsonHyperlegible_700Bold: () =>
    require('@expo-google-fonts/atkinson-hyperlegible/700Bold/AtkinsonHyperlegible_700Bold.ttf'),
  Rubik_400Regular: () => require('@expo-google-fonts/rubik/400Regular/Rubik_400Regular.ttf'),
  Rubik_500Medium: () => require('@expo-google-fonts/rubik/500Medium/Rubik_500Medium.ttf'),
  Rubik_700Bold: () => require('@expo-google-fonts/rubik/700Bold/Rubik_700Bold.ttf'),
  Outfit_400Regular: () => require('@expo-google-fonts/outfit/400Regular/Outfit_400Regular.ttf'),
  Outfit_500Medium: () => require('@expo-google-fonts/outfit/500Medium/Outfit_500Medium.ttf'),
  // The heaviest Outfit file in the table, which its font set uses as bold.
  Outfit_600SemiBold: () => require('@expo-google-fonts/outfit/600SemiBold/Outfit_600SemiBold.ttf'),
  IBMPlexMono_400Regular: () => require('@expo-google-fonts/ibm-plex-mono/400Regular/IBMPlexMono_400Regular.ttf'),
  IBMPlexMono_500Medium: () => require('@expo-google-fonts/ibm-plex-mono/500Medium/IBMPlexMono_500Medium.ttf'),
  IBMPlexMono_700Bold: () => require('@expo-google-fonts/ibm-plex-mono/700Bold/IBMPlexMono_700Bold.ttf'),
  Quicksand_400Regular: () => require('@expo-google-fonts/quicksand/400Regular/Quicksand_400Regular.ttf'),
  Quicksand_500Medium: () => require('@expo-google-fonts/quicksand/500Medium/Quicksand_500Medium.ttf'),
  Quicksand_700Bold: () => require('@expo-google-fonts/quicksand/700Bold/Quicksand_700Bold.ttf'),
  PlusJakartaSans_400Regular: () => require('@expo-google-fonts/plus-jakarta-sans/400Regular/PlusJakartaSans_400Regular.ttf'),
  PlusJakartaSans_500Medium: () => require('@expo-google-fonts/plus-jakarta-sans/500Medium/PlusJakartaSans_500Medium.ttf'),
  PlusJakartaSans_700Bold: () => require('@expo-google-fonts/plus-jakarta-sans/700Bold/PlusJakartaSans_700Bold.ttf'),
} satisfies Record<string, () => FontSource>;

/**
 * Because the table is checked with `satisfies`, its exact keys survive and this type is a union
 * of them. A font set that names a font without an entry above therefore fails to compile.
 */
export type FontFile = keyof typeof FONT_FILES;
