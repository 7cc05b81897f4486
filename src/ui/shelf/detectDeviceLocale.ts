import type { AppLocale } from '@/lib/texts';

/**
 * Returns the language of the phone. The app does not use this function: the app starts in Indonesian until the user changes the
 * language.
 */
export const detectDeviceLocale = (): AppLocale => (/^id/i.test(Intl.DateTimeFormat().resolvedOptions().locale) ? 'id' : 'en');
