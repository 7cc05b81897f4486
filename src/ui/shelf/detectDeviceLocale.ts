import type { AppLocale } from '@/lib/texts';

/**
 * Returns Indonesian if the phone uses this language, and otherwise English. The app does not use this function, because the app
 * starts in Indonesian.
 */
export const detectDeviceLocale = (): AppLocale => (/^id/i.test(Intl.DateTimeFormat().resolvedOptions().locale) ? 'id' : 'en');
