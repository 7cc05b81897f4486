import { rowsOf } from '@/lib/net/responseBody';
import { monthOf } from '@/lib/time/monthGrid';
import { isTimeOfDay } from '@/lib/time/timeOfDay';
import type { CalendarTimeline, SessionValues } from './api';

const clockOf = (time?: string | null) => time?.slice(0, 5) ?? '';

/** Returns a text such as "09:00–17:00". */
export const timeSpan = (start?: string | null, end?: string | null) => `${clockOf(start) || '-'}–${clockOf(end) || '-'}`;

type SessionError = 'daysRequired' | 'required' | 'timeFormat' | 'endAfterStart';

export function validateSession({ days, allDay, start_time, end_time }: SessionValues): Record<string, SessionError> {
  const errors: Record<string, SessionError> = days.length ? {} : { days: 'daysRequired' };
  if (allDay) return errors;
  const times = { start_time: start_time.trim(), end_time: end_time.trim() };
  for (const [field, time] of Object.entries(times)) if (!isTimeOfDay(time)) errors[field] = time ? 'timeFormat' : 'required';
  if (!errors.start_time && !errors.end_time && times.end_time <= times.start_time) errors.end_time = 'endAfterStart';
  return errors;
}

type Timeline = CalendarTimeline | null | undefined;

export const activityOn = (timeline: Timeline, day: string) => ({
  bookings: rowsOf(timeline?.dates?.[day]?.bookings),
  blocks: rowsOf(timeline?.dates?.[day]?.blocked_dates),
});

/** Returns the day whose bookings and blocked dates are listed below the calendar. */
export function chosenDay(timeline: Timeline, month: string, pickedDay: string | undefined, today: string): string | undefined {
  if (pickedDay && monthOf(pickedDay) === month) return pickedDay;
  const days = Object.keys(timeline?.dates ?? {});
  const hasActivity = (day: string) => Object.values(activityOn(timeline, day)).some((entries) => entries.length > 0);
  return [today, ...days].find(hasActivity) ?? days[0];
}
