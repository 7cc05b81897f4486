import { TIME_PATTERN } from '@/lib/dates';
import { isOn } from '@/lib/flags';
import type { AppLocale } from '@/lib/texts';
import { deviceTime } from '../deviceTime';

export const yesOrNo = (flag: unknown) => (isOn(flag) ? 'Yes' : 'No');

export const checkedAt = (time: string | null | undefined, locale: AppLocale) =>
  deviceTime(time, `D MMM YYYY, ${TIME_PATTERN[locale]}`, locale) || 'Never';
