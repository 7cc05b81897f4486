/*
 * Groups font names into the five faces that texts use, one group per font set. `applyThemeFonts`
 * looks a set up by its id, loads its files and then puts the same object into the theme store.
 */
import type { FontFaces } from './active';
import type { FontFile } from './fontFiles';

/**
 * Without a light or italic file, the regular one stands in, so `inter` has 'Inter_400Regular' in
 * three faces. Loading such a set still requests each file once, as the names become object keys.
 */
const fontSet = (regular: FontFile, medium: FontFile, bold: FontFile, light = regular, italic = regular) =>
  ({ regular, medium, bold, light, italic, synthetic: false }) satisfies FontFaces;

export const FONT_SETS = {
  poppins: fontSet('Poppins_400Regular', 'Poppins_500Medium', 'Poppins_700Bold', 'Poppins_300Light', 'Poppins_400Regular_Italic'),
  inter: fontSet('Inter_400Regular', 'Inter_500Medium', 'Inter_700Bold'),
  manrope: fontSet('Manrope_400Regular', 'Manrope_500Medium', 'Manrope_700Bold'),
  worksans: fontSet('WorkSans_400Regular', 'WorkSans_500Medium', 'WorkSans_700Bold'),
  spacegrotesk: fontSet('SpaceGrotesk_400Regular', 'SpaceGrotesk_500Medium', 'SpaceGrotesk_700Bold'),
  atkinson: fontSet('AtkinsonHyperlegible_400Regular', 'AtkinsonHyperlegible_700Bold', 'AtkinsonHyperlegible_700Bold'),
  rubik: fontSet('Rubik_400Regular', 'Rubik_500Medium', 'Rubik_700Bold'),
  outfit: fontSet('Outfit_400Regular', 'Outfit_500Medium', 'Outfit_600SemiBold'),
  plexmono: fontSet('IBMPlexMono_400Regular', 'IBMPlexMono_500Medium', 'IBMPlexMono_700Bold'),
  quicksand: fontSet('Quicksand_400Regular', 'Quicksand_500Medium', 'Quicksand_700Bold'),
  plusjakarta: fontSet('PlusJakartaSans_400Regular', 'PlusJakartaSans_500Medium', 'PlusJakartaSans_700Bold'),
  intersemi: fontSet('Inter_400Regular', 'Inter_500Medium', 'Inter_600SemiBold'),
};

export type FontSetId = keyof typeof FONT_SETS;
/**
 * Also used when a theme names no set or an unknown one.
 */
export const DEFAULT_FONT_SET: FontSetId = 'poppins';
