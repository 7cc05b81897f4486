import type { AppLocale } from '@/lib/texts';

/** The app does not use this function, because the app starts in Indonesian. */
export const detectDeviceLocale = (): AppLocale => (/^id/i.test(Intl.DateTimeFormat().resolvedOptions().locale) ? 'id' : 'en');
