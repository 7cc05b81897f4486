import { isNotOff } from '@/lib/net/flags';
import { rowsOf } from '@/lib/net/reply';
import { num } from '@/lib/numbers/number';
import { monthOf } from '@/lib/time/monthGrid';
import { isTimeOfDay } from '@/lib/time/timeOfDay';
import { type BookingSession, type CalendarTimeline, DAY_FLAGS } from './api';

const clockOf = (time?: string | null) => time?.slice(0, 5) ?? '';

/** "09:00–17:00". */
export const timeSpan = (start?: string | null, end?: string | null) => `${clockOf(start) || '-'}–${clockOf(end) || '-'}`;

/** Without a session, the blank form. `days` holds weekdays, 0 for Sunday. */
export const sessionValues = (session?: BookingSession) => ({
  id: session?.id,
  session_name: session?.session_name ?? '',
  start_time: clockOf(session?.start_time),
  end_time: clockOf(session?.end_time),
  allDay: !!num(session?.is_all_day),
  days: DAY_FLAGS.flatMap((flag, weekday) => (num(session?.[flag]) ? [weekday] : [])),
  capacity: String(num(session?.capacity)),
  active: isNotOff(session?.status),
});
export type SessionValues = ReturnType<typeof sessionValues>;

type Fault = 'daysRequired' | 'required' | 'timeFormat' | 'endAfterStart';

export function validateSession({ days, allDay, start_time, end_time }: SessionValues): Record<string, Fault> {
  const faults: Record<string, Fault> = days.length ? {} : { days: 'daysRequired' };
  if (allDay) return faults;
  const times = { start_time: start_time.trim(), end_time: end_time.trim() };
  for (const [field, time] of Object.entries(times)) if (!isTimeOfDay(time)) faults[field] = time ? 'timeFormat' : 'required';
  if (!faults.start_time && !faults.end_time && times.end_time <= times.start_time) faults.end_time = 'endAfterStart';
  return faults;
}

export const sessionBody = (form: SessionValues, calendar_id: number) => ({
  calendar_id,
  product_id: null,
  session_name: form.session_name.trim() || null,
  start_time: form.allDay ? null : form.start_time.trim(),
  end_time: form.allDay ? null : form.end_time.trim(),
  is_all_day: Number(form.allDay),
  ...Object.fromEntries(DAY_FLAGS.map((flag, weekday) => [flag, Number(form.days.includes(weekday))])),
  capacity: Number(form.capacity),
  status: Number(form.active),
});

type Timeline = CalendarTimeline | null | undefined;

export const activityOn = (timeline: Timeline, day: string) => ({
  bookings: rowsOf(timeline?.dates?.[day]?.bookings),
  blocks: rowsOf(timeline?.dates?.[day]?.blocked_dates),
});

/** The day whose entries show: the one that was picked in this month, else one on which something happens, today first. */
export function chosenDay(timeline: Timeline, month: string, picked: string | undefined, today: string): string | undefined {
  if (picked && monthOf(picked) === month) return picked;
  const days = Object.keys(timeline?.dates ?? {});
  const hasActivity = (day: string) => Object.values(activityOn(timeline, day)).some((entries) => entries.length > 0);
  return [today, ...days].find(hasActivity) ?? days[0];
}
