import { darkenTo } from '@/lib/look/colour';
import { kitRecipeOf } from '@/pos/theme/readers';
import { BLACK, onDark } from '../themeSets';
import { type MaybeTheme, r5 } from './recipes';

/** Returns the colour for texts and icons in the accent colour. The accent colour `colour` itself may be hard to read. */
export function accentText(theme: MaybeTheme, colour: string): string {
  const recipe = kitRecipeOf(theme);
  if (!theme || recipe === 'classic') return colour;
  if (recipe === 'mono') return BLACK;
  if (r5(theme)) return darkenTo(colour, 4.5);
  if (theme.paper) return theme.paper.rule;
  if (theme.pastel) return darkenTo(colour, 4.5);
  return theme.dark ? onDark(colour) : darkenTo(colour, theme.accentContrast ?? 0);
}
