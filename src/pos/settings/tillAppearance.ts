import { updateJson } from '@/platform/storage/jsonStore';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { inTillColor, isValidHexColor, TILL_COLOR_KEY } from '@/pos/data/tillColor';

/** Gives this till a colour of its own, at once and for its next start. Answers it as it is kept, or none for what is no colour. */
export function applyPrimaryColor(text: string): string | undefined {
  if (!isValidHexColor(text)) return void PosAlerts.info('Use HEX format like #1F2937', 'Theme Color');
  const primary = text.toUpperCase();
  const { state, setState } = useGlobalStore.getState();
  setState(inTillColor(state, primary));
  updateJson(TILL_COLOR_KEY, () => ({ primary })).catch((error) => console.debug('Failed to save theme setting', error));
  return primary;
}
