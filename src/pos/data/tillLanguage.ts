import type { AppLocale } from '@/lib/texts';
import { readValue, writeValue } from '@/platform/storage/keyValue';
import { hostLanguage } from '@/pos/host/bridge';
import { LANGUAGE_SETTING_KEY, normalizeLanguage, WEB_LANGUAGE_SETTING_KEY } from '@/pos/phrases/translate';
import { useGlobalStore } from './globalState';

function setLanguage(language: unknown) {
  const { state, setState } = useGlobalStore.getState();
  setState({ ...state, language: normalizeLanguage(language) });
}

/** Applies the dashboard's language. If the till runs without the dashboard, applies the language chosen on this device. */
export async function loadTillLanguage() {
  const dashboardLanguage = hostLanguage();
  setLanguage(dashboardLanguage ?? (await readValue(LANGUAGE_SETTING_KEY).catch(() => null)));
}

export function applyLanguage(language: AppLocale) {
  setLanguage(language);
  writeValue(LANGUAGE_SETTING_KEY, language).catch(() => {});
  if ('localStorage' in globalThis) writeValue(WEB_LANGUAGE_SETTING_KEY, language).catch(() => {});
}
