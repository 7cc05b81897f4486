import { useEffect, useState } from 'react';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { useColorModeStore } from '@/core/theme/colorModeStore';
import { useFontThemeStore } from '@/core/theme/fontThemeStore';
import { getFontFamilies } from '@/core/theme/fontThemes';
import { waitAtMost } from '@/lib/net/waitAtMost';
import { loadFonts } from '@/platform/views/fonts';

/** How long to wait for the fonts. Until a font has loaded, texts have the font of the system. */
const FONTS_TIMEOUT = 3_000;

/** How long to wait in total, in case the storage of the device never responds. */
const START_TIMEOUT = 25_000;

async function loadChosenFonts() {
  await useFontThemeStore.getState().hydrate();
  const families = getFontFamilies(useFontThemeStore.getState().fontTheme);
  await waitAtMost(FONTS_TIMEOUT, loadFonts(Object.values(families)));
}

const startUp = () =>
  waitAtMost(
    START_TIMEOUT,
    Promise.all([
      useAuthStore.getState().hydrate(),
      useLocaleStore.getState().hydrate(),
      loadChosenFonts(),
      useColorModeStore.getState().hydrate(),
    ]),
  );

/** Restores the session and the settings of this device. Returns true when the app can be shown. */
export function useStartUp(): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    startUp().then(() => setReady(true));
  }, []);
  return ready;
}
