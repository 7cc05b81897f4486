import { onPrimary } from '@/lib/look/colour';
import { readValue } from '@/platform/storage/keyValue';
import { softAccentOf } from '@/pos/theme/fills';
import type { PosGlobalState } from './globalState';

export const TILL_COLOR_KEY = 'theme_color_setting';

export const isValidHexColor = (text: string): boolean => /^#[0-9A-F]{6}$/i.test(text);

/** The colour that was chosen for this till alone. */
export async function readTillColor(): Promise<string | undefined> {
  try {
    const color = String(JSON.parse((await readValue(TILL_COLOR_KEY)) ?? '{}').primary).toUpperCase();
    return isValidHexColor(color) ? color : undefined;
  } catch {
    return undefined;
  }
}

/** Texts on a colour, as headers want them. */
export const basicOn = (color: string) => (onPrimary(color) === '#000000' ? 'black' : 'white');

/** A till's own colour takes the place of its shop's, whatever the shop's look brings. */
export function inTillColor(state: PosGlobalState, color?: string): PosGlobalState {
  if (!color) return state;
  const colors = { ...state.color, primary: color, secondary: softAccentOf(color), basic: basicOn(color) };
  return { ...state, main_color: color, color: colors };
}
