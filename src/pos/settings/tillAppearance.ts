import { updateJson } from '@/platform/storage/jsonStore';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { isValidHexColor, TILL_COLOR_KEY, WEB_TILL_COLOR_KEY, withTillColor } from '@/pos/data/tillColor';

/** Applies and stores a colour for this till. Returns this colour, or undefined if the text is not a colour. */
export function applyPrimaryColor(text: string): string | undefined {
  if (!isValidHexColor(text)) return void PosAlerts.info('Use HEX format like #1F2937', 'Theme Color');
  const primary = text.toUpperCase();
  const { state, setState } = useGlobalStore.getState();
  setState(withTillColor(state, primary));
  updateJson(TILL_COLOR_KEY, () => ({ primary })).catch((error) => console.debug('Failed to save theme setting', error));
  if ('localStorage' in globalThis) updateJson(WEB_TILL_COLOR_KEY, () => ({ primary })).catch(() => {});
  return primary;
}
