import { create } from 'zustand';
import type { UiFontFaces } from '@/lib/look/uiTokens';
import type { PosTheme } from './PosTheme';
import { CLASSIC, getPosTheme } from './themes';

export type FontFaces = UiFontFaces & { light: string; italic: string };

export const SYSTEM_FACES: FontFaces = {
  regular: 'sans-serif',
  medium: 'sans-serif',
  bold: 'sans-serif',
  light: 'sans-serif',
  italic: 'sans-serif',
  synthetic: true,
};

type ActiveLook = { theme: PosTheme; primary: string; faces: FontFaces; generation: number };

/** The theme, colour and fonts of the till. Components subscribe to this store. The functions in `mapping.ts` only read it. */
export const useThemeLook = create<ActiveLook>(() => ({
  theme: CLASSIC,
  primary: '#4945FF',
  faces: SYSTEM_FACES,
  generation: 0,
}));

export const getActiveTheme = (): PosTheme => useThemeLook.getState().theme;
export const getActivePrimary = (): string => useThemeLook.getState().primary;
export const setActiveFaces = (faces: FontFaces) => useThemeLook.setState({ faces });

/** Returns a key that changes when styles that were built with the functions of `mapping.ts` become outdated. */
export function themeKey(): string {
  const { theme, generation } = useThemeLook.getState();
  return `${theme.id}:${generation}`;
}

export function setActiveTheme(wanted: PosTheme | string, primary?: string | null) {
  const theme = typeof wanted === 'string' ? getPosTheme(wanted) : wanted;
  const current = useThemeLook.getState();
  if (theme === current.theme && !primary) return;
  useThemeLook.setState({ theme, primary: primary || current.primary, generation: current.generation + 1 });
}

export function setActivePrimary(primary?: string | null) {
  const current = useThemeLook.getState();
  if (!primary || primary === current.primary) return;
  // If the theme tints the page with the shop's colour, styles that contain the colour of the page are outdated.
  useThemeLook.setState({ primary, generation: current.generation + (current.theme.pageTint ? 1 : 0) });
}

/** Returns a style sheet that is rebuilt when it is read after `themeKey` has changed. */
export function themedSheet<Sheet extends object>(factory: () => Sheet): Sheet {
  let sheet = factory();
  let key = themeKey();
  const currentSheet = () => {
    if (key !== themeKey()) {
      sheet = factory();
      key = themeKey();
    }
    return sheet;
  };
  const liveSheet = {};
  for (const name of Object.keys(sheet) as (keyof Sheet)[])
    Object.defineProperty(liveSheet, name, { enumerable: true, get: () => currentSheet()[name] });
  return liveSheet as Sheet;
}
