import type { TextStyle } from 'react-native';
import { kitRecipeOf } from '@/pos/theme/readers';
import type { MaybeTheme } from './recipes';

/** The letter spacing of titles, for the recipes that write titles in capitals. */
const CAPITALS: Record<string, { page?: number; sheet: number } | undefined> = {
  neo: { page: 0.3, sheet: 0.3 },
  mono: { sheet: 1.2 },
  paper: { page: 1.5, sheet: 1.5 },
};

export function titleCase(theme: MaybeTheme, place: 'page' | 'sheet'): TextStyle | null {
  const letterSpacing = CAPITALS[kitRecipeOf(theme)]?.[place];
  return letterSpacing ? { textTransform: 'uppercase', letterSpacing } : null;
}
