import type { AppLocale } from '../texts';
import { isTimeOfDay } from './timeOfDay';

/** In this file, a day is a text such as "2024-02-29", and an instant is in milliseconds since 1970. */

/** A `Date` whose UTC fields hold the local time of a time zone. */
type Clock = Date;

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
const WIB_OFFSET = 7 * HOUR;

const TIMESTAMP = /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d)(:\d\d)?(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?$/i;

/** Reads a timestamp of the back end. A timestamp without a time zone is in UTC. */
export function readInstant(text: string | null | undefined): number | undefined {
  const match = TIMESTAMP.exec(text?.trim() ?? '');
  if (!match) return undefined;
  const [, day, time = '00:00', seconds = ':00', fraction = '.', zone = 'Z'] = match;
  const offset = zone.toUpperCase().replace(/(\d\d)(\d\d)$/, '$1:$2');
  const instant = Date.parse(`${day}T${time}${seconds}${fraction.slice(0, 4).padEnd(4, '0')}${offset}`);
  return Number.isNaN(instant) ? undefined : instant;
}

const formatters = new Map<string, Intl.DateTimeFormat>();

function formatterOf(zone: string): Intl.DateTimeFormat {
  let formatter = formatters.get(zone);
  if (!formatter) {
    const numeric = 'numeric';
    formatter = new Intl.DateTimeFormat('en-US', {
      timeZone: zone,
      hourCycle: 'h23',
      year: numeric,
      month: numeric,
      day: numeric,
      hour: numeric,
      minute: numeric,
    });
    formatters.set(zone, formatter);
  }
  return formatter;
}

/** If `zone` is undefined, uses the time zone of the phone. Returns undefined if the phone does not know the zone. */
export function clockIn(zone: string | undefined, instant: number): Clock | undefined {
  if (zone === undefined) return new Date(instant - new Date(instant).getTimezoneOffset() * MINUTE);
  try {
    const parts = formatterOf(zone).formatToParts(instant);
    const [year, month, day, hour, minute] = (['year', 'month', 'day', 'hour', 'minute'] as const).map((type) =>
      Number(parts.find((part) => part.type === type)?.value),
    );
    // Some phones write midnight as 24.
    return new Date(Date.UTC(year, month - 1, day, hour % 24, minute));
  } catch {
    return undefined;
  }
}

/** The clock of western Indonesia, which has no summer time. */
export const wibClock = (instant: number): Clock => new Date(instant + WIB_OFFSET);

export const dayOf = (clock: Clock): string => clock.toISOString().slice(0, 10);
export const timeOf = (clock: Clock): string => clock.toISOString().slice(11, 16);

const splitWords = (text: string) => text.split(' ');
/** These names do not come from `Intl`, because `Intl` may return different names on different phones. */
const MONTHS: Record<AppLocale, string[]> = {
  id: splitWords('Januari Februari Maret April Mei Juni Juli Agustus September Oktober November Desember'),
  en: splitWords('January February March April May June July August September October November December'),
};
const WEEKDAYS: Record<AppLocale, string[]> = {
  id: splitWords('Minggu Senin Selasa Rabu Kamis Jumat Sabtu'),
  en: splitWords('Sunday Monday Tuesday Wednesday Thursday Friday Saturday'),
};

/** Formats a clock with a pattern such as "dddd, D MMMM YYYY HH:mm". MMM and ddd are the first three letters of a name. */
export function formatClock(clock: Clock, pattern: string, locale: AppLocale): string {
  const [day, month] = [clock.getUTCDate(), clock.getUTCMonth()];
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  const fields: Record<string, string> = {
    YYYY: String(clock.getUTCFullYear()),
    MMMM: MONTHS[locale][month],
    MMM: MONTHS[locale][month].slice(0, 3),
    MM: twoDigits(month + 1),
    DD: twoDigits(day),
    D: String(day),
    dddd: WEEKDAYS[locale][clock.getUTCDay()],
    ddd: WEEKDAYS[locale][clock.getUTCDay()].slice(0, 3),
    HH: twoDigits(clock.getUTCHours()),
    mm: twoDigits(clock.getUTCMinutes()),
    ss: twoDigits(clock.getUTCSeconds()),
  };
  return pattern.replace(/YYYY|M{2,4}|DD?|d{3,4}|HH|mm|ss/g, (field) => fields[field]);
}

export const TIME_PATTERN: Record<AppLocale, string> = { id: 'HH.mm', en: 'HH:mm' };

/** Formats a timestamp in western Indonesian time: "5 Jan 2024, 10:00 WIB". */
export function formatWib(value: string | null | undefined, locale: AppLocale): string {
  const instant = readInstant(value);
  if (instant === undefined) return value || '-';
  return `${formatClock(wibClock(instant), `D MMM YYYY, ${TIME_PATTERN[locale]}`, locale)} WIB`;
}

/** Formats a timestamp in a time zone: "5 Jan 2024, 10:00". */
export function formatUtcDateTime(value: string | null | undefined, locale: AppLocale, timeZone?: string): string {
  const instant = readInstant(value);
  const clock = instant === undefined ? undefined : clockIn(timeZone, instant);
  return clock ? formatClock(clock, `D MMM YYYY, ${TIME_PATTERN[locale]}`, locale) : value || '-';
}

/** Like `formatUtcDateTime`, but returns "5 Jan, 10:00". If `withTime` is false, returns "5 Jan 2024". */
export function formatUtcInZone(value: string | null | undefined, locale: AppLocale, timeZone?: string, withTime = true): string {
  const instant = readInstant(value);
  const clock = instant === undefined ? undefined : clockIn(timeZone, instant);
  return clock ? formatClock(clock, withTime ? `D MMM, ${TIME_PATTERN[locale]}` : 'D MMM YYYY', locale) : value || '-';
}

/** Formats a timestamp in a time zone, with two digits for the day so that lists line up: "05 Jan 2024, 10:00". */
export function formatShopDateTime(
  value: string | null | undefined,
  timeZone: string | undefined,
  locale: AppLocale,
  withTime = true,
): string {
  const instant = readInstant(value);
  if (instant === undefined) return '-';
  const clock = clockIn(timeZone, instant);
  if (!clock) return new Date(instant).toISOString();
  return formatClock(clock, withTime ? `DD MMM YYYY, ${TIME_PATTERN[locale]}` : 'DD MMM YYYY', locale);
}

/** Like `formatShopDateTime`, but without the time: "05 Jan 2024". */
export const formatShopDay = (value: string | null | undefined, timeZone: string | undefined, locale: AppLocale): string =>
  formatShopDateTime(value, timeZone, locale, false);

export function toWibParts(instant: number): { date: string; time: string } {
  const clock = wibClock(instant);
  return { date: dayOf(clock), time: timeOf(clock) };
}

/** Converts a day and a time in western Indonesia to a timestamp for the back end. */
export const wibToIso = (day: string, time: string): string | null =>
  isIsoDay(day) && isTimeOfDay(time) ? `${day}T${time}:00+07:00` : null;

/** Whether the text is an existing day, written like "2024-02-01". Returns false for "2024-02-30" and "2024-2-1". */
export function isIsoDay(text: string): boolean {
  const midnight = /^\d{4}-\d\d-\d\d$/.test(text) ? Date.parse(text) : Number.NaN;
  return !Number.isNaN(midnight) && dayOf(new Date(midnight)) === text;
}

/** Whether the user typed something that is not a day. An empty text is allowed. */
export const isBadDay = (typed: string): boolean => typed !== '' && !isIsoDay(typed);

export const addDays = (day: string, count: number): string => dayOf(new Date(Date.parse(day) + count * DAY));

export const daysBetween = (from: string, to: string): number => Math.round((Date.parse(to) - Date.parse(from)) / DAY);

export const shopToday = (timeZone: string | undefined, now = Date.now()): string =>
  dayOf(clockIn(timeZone, now) ?? new Date(now));

/** Today in the time zone of the device. */
export const localDate = (now = Date.now()): string => shopToday(undefined, now);

/** A range of days. `from` and `to` are included. */
export type DayRange = { from: string; to: string };

/** Returns the days of a period filter: "last7", "last30", "thisMonth", and last month for any other value. */
export function presetRange(preset: string, timeZone: string | undefined, now = Date.now()): DayRange {
  const today = shopToday(timeZone, now);
  const firstOfMonth = (day: string) => `${day.slice(0, 8)}01`;
  if (preset === 'last7') return { from: addDays(today, -6), to: today };
  if (preset === 'last30') return { from: addDays(today, -29), to: today };
  if (preset === 'thisMonth') return { from: firstOfMonth(today), to: today };
  const to = addDays(firstOfMonth(today), -1);
  return { from: firstOfMonth(to), to };
}

/** The weekdays in the order of a calendar, Monday first. 0 is Sunday. */
export const WEEKDAY_ORDER = [1, 2, 3, 4, 5, 6, 0] as const;

/** Formats the day at the start of a text, without converting time zones: "5 Jan 2024". */
export function formatDay(value: string | null | undefined, locale: AppLocale): string {
  const day = value?.slice(0, 10) ?? '';
  return isIsoDay(day) ? formatClock(new Date(day), 'D MMM YYYY', locale) : value || '-';
}

/** Like `shopToday`, but if the phone does not know the zone, uses western Indonesian time. */
export const todayInZone = (timeZone: string | undefined, now = Date.now()): string =>
  dayOf(clockIn(timeZone, now) ?? wibClock(now));

/** Formats a timestamp in UTC+7, for stock adjustments and stock-takes. The back end filters adjustments by days in UTC+7. */
export function formatUtcAsWib(value: string | null | undefined, locale: AppLocale, withTime = true): string {
  return formatUtcInZone(value, locale, 'Asia/Jakarta', withTime);
}

/** Returns the weekday from 0 (Sunday) to 6. The time zone of the phone does not matter. */
export const weekdayOf = (day: string): number => new Date(day).getUTCDay();

/** Like `readInstant`, but a time without a zone is in the phone's time zone. A day without a time is still midnight in UTC. */
export function readLocalInstant(text: string | null | undefined): number | undefined {
  const [, day = '', time, seconds = ':00', , zone] = TIMESTAMP.exec(text?.trim() ?? '') ?? [];
  const instant = isIsoDay(day) ? readInstant(text) : undefined;
  return instant !== undefined && time && !zone ? Date.parse(`${day}T${time}${seconds}`) : instant;
}

/** Reads a stored time as a clock in the phone's time zone. A day without a time becomes 0:00 on that day. */
export function readLocalClock(text: string | null | undefined): Clock | undefined {
  const instant = readLocalInstant(text);
  if (instant === undefined) return undefined;
  return isIsoDay(text ?? '') ? new Date(instant) : clockIn(undefined, instant);
}
