import type { AppLocale } from '@/lib/texts';

/** The language of the phone itself. The app starts in Indonesian all the same, until its user says otherwise. */
export const detectDeviceLocale = (): AppLocale => (/^id/i.test(Intl.DateTimeFormat().resolvedOptions().locale) ? 'id' : 'en');
