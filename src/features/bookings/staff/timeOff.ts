import { isIsoDay } from '@/lib/time/dates';
import { isInterval } from './staffWeek';

export const NO_TIME_OFF = { startDate: '', endDate: '', start: '', end: '', reason: '' };

/** Returns the body of the request, without empty fields. Returns null if the period is invalid. */
export function toTimeOff(form: typeof NO_TIME_OFF) {
  const [start_date, end_date, start, end, reason] = [form.startDate, form.endDate, form.start, form.end, form.reason].map(
    (text) => text.trim(),
  );
  const isPartOfDay = !!(start || end);
  if (!isIsoDay(start_date) || (end_date && (!isIsoDay(end_date) || end_date < start_date))) return null;
  if (isPartOfDay && !isInterval({ start, end })) return null;
  return { start_date, ...(end_date && { end_date }), ...(isPartOfDay && { start, end }), ...(reason && { reason }) };
}
