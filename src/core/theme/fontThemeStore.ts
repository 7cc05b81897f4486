/*
 * Keeps the chosen font theme in memory and in storage, and gives components its font families.
 * The store starts at `plusJakarta` until `hydrate` has read the stored id, and `setFontTheme`
 * saves before it changes the memory.
 */
import { create } from 'zustand';
import { readPreference } from '@/core/preference';
import { writeSecure } from '@/platform/storage/secureStore';
import { type FontFamilies, type FontThemeId, fontThemes, getFontFamilies } from './fontThemes';

const KEY = 'korvanta.dashboard.font-theme';

/** Themes that are no longer offered. A user who chose one of them gets the default theme. */
const RETIRED = ['brand', 'clean'] as const;

export async function readStoredFontTheme(): Promise<FontThemeId | undefined> {
  // The retired ids must be among the accepted values, or the next line could not recognize them.
  // A stored `brand` gives `plusJakarta`; this function does not write the new id back.
  const stored = await readPreference(KEY, [...(Object.keys(fontThemes) as FontThemeId[]), ...RETIRED]);
  return stored === 'brand' || stored === 'clean' ? 'plusJakarta' : stored;
}

export const saveStoredFontTheme = (id: FontThemeId) => writeSecure(KEY, id);

type FontThemeState = {
  hydrated: boolean;
  fontTheme: FontThemeId;
  hydrate: () => Promise<void>;
  setFontTheme: (id: FontThemeId) => Promise<void>;
};

export const useFontThemeStore = create<FontThemeState>((set) => ({
  hydrated: false,
  fontTheme: 'plusJakarta',
  hydrate: async () => set({ fontTheme: (await readStoredFontTheme()) ?? 'plusJakarta', hydrated: true }),
  setFontTheme: async (fontTheme) => {
    await saveStoredFontTheme(fontTheme);
    set({ fontTheme });
  },
}));

export const useFontFamilies = (): FontFamilies => getFontFamilies(useFontThemeStore((state) => state.fontTheme));
