/*
 * Builds the design tokens for a palette, a primary color and a set of fonts, and keeps each
 * result for later calls. It also holds fixed sizes, shadows and durations that do not depend on
 * the theme.
 */
import { buildUiTokens, type UiFontFaces, type UiTokens } from '@/lib/look/uiTokens';
import { PRIMARY, type UiPalette } from './palettes';

const builtTokens = new Map<string, UiTokens>();

/** Returns the same object for equal arguments, so that an unchanged theme does not re-render components. */
export function uiTokens(palette: UiPalette, primary: string = PRIMARY, faces: UiFontFaces): UiTokens {
  // The palette counts only by its id, so a palette with other colors but the same id would get
  // the tokens built first.
  const key = [palette.id, primary, faces.regular, faces.medium, faces.bold].join('|');
  let tokens = builtTokens.get(key);
  if (!tokens) {
    tokens = buildUiTokens(palette, primary, faces);
    builtTokens.set(key, tokens);
  }
  return tokens;
}

export const Radius = { sm: 13, md: 18, lg: 22, xl: 25, sheet: 26, button: 18, input: 16, pill: 999 };
export const Shadows = {
  card: '0px 6px 18px rgba(18, 20, 43, 0.06)',
  floating: '0px 10px 29px rgba(18, 20, 43, 0.06)',
  soft: '0px 3px 9px rgba(18, 20, 43, 0.06)',
};
export const Motion = { fast: 160, base: 220, slow: 320 };
