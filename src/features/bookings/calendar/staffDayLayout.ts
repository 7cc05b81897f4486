import { weekdayOf } from '@/lib/time/dates';
import { hmToMinutes } from '@/lib/time/timeOfDay';
import type { BookingCalendarEvent, BookingCalendarFeed, BookingCalendarStaff } from '../records/bookingRecord';

/** The sizes of the grid are in points. One minute is one point high. */
export const AXIS_WIDTH = 44;
export const HEADER_HEIGHT = 40;
const LEAST_LANE_WIDTH = 128;
/** The least width of bookings next to each other. At this width, the user can still press a booking and read its time. */
const LEAST_BLOCK_WIDTH = 84;
const LEAST_BLOCK_HEIGHT = 28;
const DAY_MINUTES = 1440;

type Range = { from: number; to: number };
type Strip = { top: number; height: number };
/** The column of a booking in its lane. `columns` is the number of columns of the lane at that time. */
type ColumnPlace = { column: number; columns: number };
export type EventBlock = Strip &
  ColumnPlace & { event: BookingCalendarEvent; color?: string | null; isDone: boolean; isFaded: boolean };

export type Lane = {
  key: string;
  /** The name of the staff member. Null in the lane for bookings without staff. */
  name: string | null;
  color?: string | null;
  /** The working hours on this day, or null if the lane has no fixed working hours. */
  working: Strip[] | null;
  isDayOff: boolean;
  timeOff: (Strip & { reason?: string | null })[];
  blocks: EventBlock[];
};

function spanOf({ start_minute, end_minute, start, end }: BookingCalendarEvent): Range {
  const from = start_minute ?? (start ? hmToMinutes(start) : 0);
  const to = end_minute ?? (end ? hmToMinutes(end) : from + 60);
  return { from, to: Math.max(to, from + 15) };
}

const hoursOn = (staff: BookingCalendarStaff, day: string): Range[] =>
  staff.hours
    .filter(({ weekday }) => weekday === weekdayOf(day))
    .map((shift) => ({ from: shift.start_minute, to: shift.end_minute }));

const HOURS_OF_EMPTY_DAY: Range = { from: 8 * 60, to: 18 * 60 };

/** Returns the full hours from the first working hour or booking to the last. */
function visibleRange({ staff, events }: BookingCalendarFeed, day: string): Range {
  // Ignore bookings that last all day, because the calendar would then show all 24 hours.
  const booked = events.map(spanOf).filter(({ from, to }) => to - from < DAY_MINUTES - 1);
  const spans = [...staff.flatMap((member) => hoursOn(member, day)), ...booked];
  if (spans.length === 0) return HOURS_OF_EMPTY_DAY;
  return {
    from: Math.max(0, Math.floor(Math.min(...spans.map(({ from }) => from)) / 60) * 60),
    to: Math.min(DAY_MINUTES, Math.ceil(Math.max(...spans.map(({ to }) => to)) / 60) * 60),
  };
}

/** Returns the staff members who get a lane: active staff, then inactive staff with bookings. */
function staffWithLane({ staff, events }: BookingCalendarFeed): BookingCalendarStaff[] {
  const people = staff.filter(({ active }) => active);
  for (const { staff: member } of events)
    if (member && !people.some(({ id }) => id === member.id))
      people.push({ ...member, name: member.name ?? `#${member.id}`, active: false, hours: [], time_off: [] });
  return people;
}

/** Puts each booking into the first column that is free at its time. */
function sideBySide<Block extends Strip>(blocks: Block[]): (Block & ColumnPlace)[] {
  const placed: (Block & ColumnPlace)[] = [];
  let overlapping: typeof placed = [];
  for (const block of [...blocks].sort((a, b) => a.top - b.top)) {
    const takenColumns = overlapping.filter(({ top, height }) => top + height > block.top).map(({ column }) => column);
    if (takenColumns.length === 0) overlapping = [];
    let column = 0;
    while (takenColumns.includes(column)) column++;
    overlapping.push({ ...block, column, columns: 1 });
    placed.push(overlapping.at(-1)!);
    const columns = Math.max(...overlapping.map((grouped) => grouped.column)) + 1;
    for (const grouped of overlapping) grouped.columns = columns;
  }
  return placed;
}

/** The positions are measured from the first visible hour. */
export function staffDayLayout(feed: BookingCalendarFeed, day: string, isToday: boolean) {
  const range = visibleRange(feed, day);
  const strip = ({ from, to }: Range): Strip => {
    const top = Math.max(from, range.from) - range.from;
    return { top, height: Math.min(to, range.to) - range.from - top };
  };
  const isVisible = ({ height }: Strip) => height > 0;

  function blockOf(event: BookingCalendarEvent, laneColor?: string | null) {
    const { top, height } = strip(spanOf(event));
    const isDone = event.status === 'COMPLETED' || event.state === 'COMPLETED';
    const appearance = { color: event.staff?.color || laneColor, isDone, isFaded: isDone || event.status !== 'BOOKED' };
    return { event, top, height: Math.max(LEAST_BLOCK_HEIGHT, height - 2), ...appearance };
  }

  function laneOf(person?: BookingCalendarStaff): Lane {
    const hours = person?.hours.length ? hoursOn(person, day) : null;
    return {
      key: String(person?.id ?? 'none'),
      name: person?.name ?? null,
      color: person?.color,
      working: hours?.map(strip).filter(isVisible) ?? null,
      isDayOff: hours?.length === 0,
      timeOff: (person?.time_off ?? [])
        .filter(({ start_date, end_date }) => start_date <= day && day <= end_date)
        .map(({ start_minute, end_minute, reason }) => ({
          ...strip({ from: start_minute ?? 0, to: end_minute ?? DAY_MINUTES }),
          reason,
        }))
        .filter(isVisible),
      blocks: sideBySide(
        feed.events.filter(({ staff }) => staff?.id === person?.id).map((event) => blockOf(event, person?.color)),
      ),
    };
  }

  const lanes = staffWithLane(feed).map((person) => laneOf(person));
  if (lanes.length === 0 || feed.events.some(({ staff }) => !staff)) lanes.push(laneOf());
  const height = range.to - range.from;
  const now = isToday && feed.now ? hmToMinutes(feed.now.slice(11, 16)) - range.from : -1;
  return { ...range, height, lanes, nowTop: now >= 0 && now <= height ? now : null };
}

/** The lanes share the width of the grid. If the lanes would be too narrow, the grid scrolls sideways. */
export function laneWidths(gridWidth: number, lanes: Pick<Lane, 'blocks'>[]) {
  const visibleWidth = Math.max(0, gridWidth - AXIS_WIDTH);
  const leastWidths = lanes.map(({ blocks }) =>
    Math.max(LEAST_LANE_WIDTH, ...blocks.map(({ columns }) => columns * LEAST_BLOCK_WIDTH)),
  );
  const missingWidth = leastWidths.reduce((sum, width) => sum + width, 0) - visibleWidth;
  return {
    visibleWidth,
    widths: leastWidths.map((width) => width + Math.max(0, -missingWidth / lanes.length)),
    scrolls: missingWidth > 1,
  };
}

/** Limits a booking to the width of the screen, because its lane may be wider. */
export const blockWidth = (laneWidth: number, visibleWidth: number, columns: number) =>
  Math.max(LEAST_BLOCK_WIDTH, Math.min(laneWidth, visibleWidth) / columns);
