import { t } from '@/core/i18n/translate';
import { isRecord } from '@/lib/net/http';
import { isSwitchedOn } from '@/lib/shop/shopModules';
import type { AppLocale } from '@/lib/texts';
import { clockToMinute, minuteToClock } from '@/lib/time/timeOfDay';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import '@/texts/customers/checkins';
import '@/texts/customers/passTerms';

export type CheckinSettings = {
  retention_months: number;
  self_checkin: boolean;
  /** A higher number creates new door codes, and the printed codes stop working. */
  door_code_version: number;
  repeat_minutes: number;
  /** Without a start and an end, customers can check in at any time. */
  access_start_minute?: number;
  /** If the end is before the start, customers can check in past midnight. */
  access_end_minute?: number;
};

export const CHECKIN_SETTING_DEFAULTS = { retention_months: 24, self_checkin: false, door_code_version: 1, repeat_minutes: 10 };
export const LAST_DOOR_CODE_VERSION = 1000;

export function checkinSettingsOf(settings: unknown): CheckinSettings {
  const stored = isRecord(settings) ? settings : {};
  const isSet = (key: string) => stored[key] !== null && stored[key] !== undefined;
  const count = (key: 'retention_months' | 'door_code_version' | 'repeat_minutes') =>
    isSet(key) && stored[key] !== '' && Number.isFinite(Number(stored[key]))
      ? Number(stored[key])
      : CHECKIN_SETTING_DEFAULTS[key];
  const minute = (key: string) => isSet(key) && { [key]: Number(stored[key]) };
  return {
    retention_months: count('retention_months'),
    self_checkin: isSwitchedOn(stored.self_checkin),
    door_code_version: count('door_code_version'),
    repeat_minutes: count('repeat_minutes'),
    ...minute('access_start_minute'),
    ...minute('access_end_minute'),
  };
}

export function settingsValues(stored: unknown) {
  const settings = checkinSettingsOf(stored);
  return {
    retention: String(settings.retention_months),
    repeat: String(settings.repeat_minutes),
    self: settings.self_checkin,
    from: minuteToClock(settings.access_start_minute),
    to: minuteToClock(settings.access_end_minute),
    version: settings.door_code_version,
    bump: false,
  };
}
type Values = ReturnType<typeof settingsValues>;

export function settingsErrors({ retention, repeat, from, to }: Values, locale: AppLocale): FieldErrors {
  const rangeError = (text: string, max: number) => {
    const count = Number(text);
    return Number.isInteger(count) && count >= 1 && count <= max ? undefined : t(locale, 'm1.pt.err.range', { min: 1, max });
  };
  // A start needs an end, and an end needs a start.
  const timeError = (text: string, other: string) => {
    const minute = clockToMinute(text);
    return minute === null || (minute === undefined && other.trim()) ? t(locale, 'm1.ck.set.timeInvalid') : undefined;
  };
  return {
    retention: rangeError(retention, 120),
    repeat: rangeError(repeat, 720),
    from: timeError(from, to),
    to: timeError(to, from),
  };
}

/** Returns the settings to send. Call this only if `settingsErrors` finds no error. */
export const settingsBody = ({ retention, repeat, self, from, to, version, bump }: Values): CheckinSettings => ({
  retention_months: Number(retention),
  repeat_minutes: Number(repeat),
  self_checkin: self,
  door_code_version: Math.min(version + Number(bump), LAST_DOOR_CODE_VERSION),
  access_start_minute: clockToMinute(from) ?? undefined,
  access_end_minute: clockToMinute(to) ?? undefined,
});
