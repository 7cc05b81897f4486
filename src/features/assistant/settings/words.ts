/*
 * Formats a flag as "Yes" or "No" and a check time for the given locale.
 */
import { formatUtcDateTime } from '@/lib/dates';
import { isOn } from '@/lib/flags';
import type { AppLocale } from '@/lib/texts';

export const yesOrNo = (flag: unknown) => (isOn(flag) ? 'Yes' : 'No');

export const checkedAt = (time: string | null | undefined, locale: AppLocale) =>
  time ? formatUtcDateTime(time, locale) : 'Never';
