import { type LineSession, lineHours } from '@/pos/data/lineTexts';
import type { PosOrderLine } from '@/pos/data/orderRecord';
import { attendeeName } from './bookingStatusTexts';

export type BookingSessionGroup = {
  key: string;
  bookingDate: string;
  /** "09.00 - 10.30" */
  hours: string;
  sessionId?: number | null;
  /** The session's details, combined from all lines of the group. */
  session: LineSession;
  totalQty: number;
  attendees: string[];
};

const compareTexts = (a?: string | null, b?: string | null) => Number((a ?? '') > (b ?? '')) - Number((a ?? '') < (b ?? ''));

/** Groups the booked lines of an order by day and session, the earliest first. */
export function groupBookingSessions(lines: PosOrderLine[]): BookingSessionGroup[] {
  const groups = new Map<string, BookingSessionGroup>();
  for (const line of lines) {
    const { booking_date: bookingDate, booking_session_id: sessionId } = line;
    if (!bookingDate) continue;
    const lineSession = line.booking_sessions ?? {};
    const hours = lineHours(line, ' - ');
    const key = [bookingDate, sessionId, lineSession.session_name, hours].join('|');
    const group = groups.get(key) ?? {
      key,
      bookingDate,
      hours,
      sessionId,
      session: { ...lineSession },
      totalQty: 0,
      attendees: [],
    };
    groups.set(key, group);

    group.totalQty += Number(line.qty) || 0;
    const name = attendeeName(line);
    if (name && !group.attendees.includes(name)) group.attendees.push(name);
    group.session.remaining_capacity ??= lineSession.remaining_capacity;
    group.session.unavailable_reason ||= lineSession.unavailable_reason;
    if (lineSession.is_available === false) group.session.is_available = false;
  }
  return [...groups.values()].sort((a, b) => compareTexts(a.bookingDate, b.bookingDate) || compareTexts(a.hours, b.hours));
}
