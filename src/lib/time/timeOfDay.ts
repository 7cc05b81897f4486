/** Whether the text is a time from "00:00" to "23:59". */
export const isTimeOfDay = (text: string): boolean => /^([01]\d|2[0-3]):[0-5]\d$/.test(text);

/** Converts minutes after midnight to "HH:MM". Returns an empty text if the value is not a number. */
export function minuteToClock(minutes: number | null | undefined): string {
  if (typeof minutes !== 'number' || !Number.isFinite(minutes)) return '';
  return [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');
}

/** Converts "6:30" or "06.30" to minutes after midnight. Returns undefined for an empty text and null for an invalid time. */
export function clockToMinute(text: string): number | null | undefined {
  if (!text.trim()) return undefined;
  const parts = /^([01]?\d|2[0-3])[:.]([0-5]\d)$/.exec(text.trim());
  return parts && Number(parts[1]) * 60 + Number(parts[2]);
}

/** Converts a valid time to minutes after midnight. "24:00" and "09:30:00" are valid too. */
export function hmToMinutes(time: string): number {
  const [hours, minutes] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/** Like `minuteToClock`, but rounds to a whole minute, and returns "00:00" for a negative value. */
export const minutesToHm = (minutes: number | null | undefined): string =>
  typeof minutes === 'number' ? minuteToClock(Math.max(0, Math.round(minutes))) : '';
