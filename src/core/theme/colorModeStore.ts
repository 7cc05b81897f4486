/*
 * Keeps the chosen color mode in memory and in storage, and resolves it to light or dark for
 * components. The store starts at `system`, and `hydrate` must run before a stored choice takes
 * effect.
 */
import { useColorScheme as useSystemScheme } from 'react-native';
import { create } from 'zustand';
import { readPreference } from '@/core/preference';
import { writeSecure } from '@/platform/storage/secureStore';

export type ColorMode = 'system' | 'light' | 'dark';

const KEY = 'korvanta.dashboard.color-mode';

export const readStoredColorMode = () => readPreference<ColorMode>(KEY, ['system', 'light', 'dark']);
export const saveStoredColorMode = (mode: ColorMode) => writeSecure(KEY, mode);

type ColorModeState = {
  hydrated: boolean;
  mode: ColorMode;
  hydrate: () => Promise<void>;
  setMode: (mode: ColorMode) => Promise<void>;
};

export const useColorModeStore = create<ColorModeState>((set) => ({
  hydrated: false,
  mode: 'system',
  hydrate: async () => set({ mode: (await readStoredColorMode()) ?? 'system', hydrated: true }),
  setMode: async (mode) => {
    // Saving comes first: if it fails, the mode in memory does not change and the caller gets the
    // error.
    await saveStoredColorMode(mode);
    set({ mode });
  },
}));

export function useColorScheme(): 'light' | 'dark' {
  const mode = useColorModeStore((state) => state.mode);
  const system = useSystemScheme();
  if (mode !== 'system') return mode;
  // The system can also report no scheme, which counts as light.
  return system === 'dark' ? 'dark' : 'light';
}
