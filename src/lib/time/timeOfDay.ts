/** "00:00" to "23:59", as times of day travel. */
export const isTimeOfDay = (text: string): boolean => /^([01]\d|2[0-3]):[0-5]\d$/.test(text);

/** Minutes after midnight as "HH:MM"; empty for what is no number. */
export function minuteToClock(minutes: number | null | undefined): string {
  if (typeof minutes !== 'number' || !Number.isFinite(minutes)) return '';
  return [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');
}

/** The way back from what someone typed, "6:30" or "06.30": nothing for a blank text, null for one that is no time of day. */
export function clockToMinute(text: string): number | null | undefined {
  if (!text.trim()) return undefined;
  const parts = /^([01]?\d|2[0-3])[:.]([0-5]\d)$/.exec(text.trim());
  return parts && Number(parts[1]) * 60 + Number(parts[2]);
}

/** A time that is known to be one, "24:00" and "09:30:00" too, as minutes after midnight. */
export function hmToMinutes(time: string): number {
  const [hours, minutes] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/** `minuteToClock` for any figure: to the nearest minute, and never before midnight. */
export const minutesToHm = (minutes: number | null | undefined): string =>
  typeof minutes === 'number' ? minuteToClock(Math.max(0, Math.round(minutes))) : '';
