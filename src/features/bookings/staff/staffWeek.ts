import { WEEKDAY_ORDER } from '@/lib/time/dates';
import { isTimeOfDay } from '@/lib/time/timeOfDay';
import type { WorkingDay } from '../records/setupRecords';

export type Interval = WorkingDay['intervals'][number];

/** The working hours of a week. Index 0 is Sunday. A day without intervals is a day off. */
export type Week = Interval[][];

export const toWeek = (hours: WorkingDay[]): Week =>
  Array.from({ length: 7 }, (_, weekday) =>
    hours
      .filter((day) => Number(day.weekday) === weekday)
      .flatMap((day) => (day.intervals ?? []).map(({ start, end }) => ({ start, end }))),
  );

export const isInterval = ({ start, end }: Interval): boolean => isTimeOfDay(start) && isTimeOfDay(end) && start < end;

/** Whether the intervals of a day are valid. They may touch, but not overlap. */
export const validDay = (day: Interval[]): boolean =>
  [...day]
    .sort((a, b) => a.start.localeCompare(b.start))
    .every((interval, i, ordered) => isInterval(interval) && (i === 0 || interval.start >= ordered[i - 1].end));

export const validWeek = (week: Week): boolean => week.every(validDay);

export const toDays = (week: Week): WorkingDay[] =>
  WEEKDAY_ORDER.map((weekday) => ({ weekday, intervals: week[weekday] })).filter((day) => day.intervals.length > 0);
