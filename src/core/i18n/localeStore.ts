import { create } from 'zustand';
import { readPreference } from '@/core/preference';
import type { AppLocale } from '@/lib/texts';
import { writeSecure } from '@/platform/storage/secureStore';

const KEY = 'korvanta.dashboard.locale';

export const readStoredLocale = () => readPreference<AppLocale>(KEY, ['en', 'id']);
export const saveStoredLocale = (locale: AppLocale) => writeSecure(KEY, locale);

type LocaleState = {
  hydrated: boolean;
  locale: AppLocale;
  hydrate: () => Promise<void>;
  setLocale: (locale: AppLocale) => Promise<void>;
};

export const useLocaleStore = create<LocaleState>((set) => ({
  hydrated: false,
  locale: 'id',
  hydrate: async () => set({ locale: (await readStoredLocale()) ?? 'id', hydrated: true }),
  setLocale: async (locale) => {
    await saveStoredLocale(locale);
    set({ locale });
  },
}));

export const useLocale = (): AppLocale => useLocaleStore((state) => state.locale);
