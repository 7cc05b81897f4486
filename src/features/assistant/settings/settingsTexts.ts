/*
 * Turns flags and check times into display texts, with "Never" for a missing or empty time.
 */
import { isOn } from '@/lib/net/flags';
import type { AppLocale } from '@/lib/texts';
import { formatUtcDateTime } from '@/lib/time/dates';

export const yesOrNo = (flag: unknown) => (isOn(flag) ? 'Yes' : 'No');

export const checkedAt = (time: string | null | undefined, locale: AppLocale) =>
  time ? formatUtcDateTime(time, locale) : 'Never';
