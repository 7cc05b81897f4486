import { hexToRgba, onPrimary } from '@/lib/look/colour';
import { readValue } from '@/platform/storage/keyValue';
import { softAccentOf } from '@/pos/theme/fills';
import type { PosGlobalState } from './globalState';

export const TILL_COLOR_KEY = 'theme_color_setting';
/** The storage key of a second copy of the colour, which only a browser has. */
export const WEB_TILL_COLOR_KEY = 'themeColorSetting';

export const isValidHexColor = (text: string): boolean => /^#[0-9A-F]{6}$/i.test(text);

/** Returns the colour that was chosen on this device, if any. */
export async function readTillColor(): Promise<string | undefined> {
  try {
    const stored = (await readValue(TILL_COLOR_KEY)) ?? (await readValue(WEB_TILL_COLOR_KEY)) ?? '{}';
    const color = String(JSON.parse(stored).primary).toUpperCase();
    return isValidHexColor(color) ? color : undefined;
  } catch {
    return undefined;
  }
}

export const textColorOn = (color: string) => (onPrimary(color) === '#000000' ? 'black' : 'white');

/** Replaces the shop's colours if a colour was chosen for this till. */
export function withTillColor(state: PosGlobalState, color?: string): PosGlobalState {
  if (!color) return state;
  const derivedColors = { secondary: softAccentOf(color), basic: textColorOn(color), primary_rgb: hexToRgba(color, 0) };
  const colors = { ...state.color, primary: color, ...derivedColors };
  return { ...state, main_color: color, color: colors };
}
