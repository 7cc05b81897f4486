import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { withQuery } from '@/core/api/withQuery';
import { isNotOff } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';

type Flag = number | string | boolean | null;

export type BookingCalendar = {
  id: number;
  name: string;
  /** "GLOBAL", "SELLER", "PRODUCT", or "CUSTOM" for a calendar that a user has created. */
  type?: string | null;
  notes?: string | null;
  status?: Flag;
  is_default?: Flag;
};

export const DAY_FLAGS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;

/** A session of a calendar: a time that customers can book on certain weekdays. A capacity of 0 means no limit. */
export type BookingSession = Partial<Record<(typeof DAY_FLAGS)[number] | 'is_all_day' | 'status', Flag>> & {
  id: number;
  session_name?: string | null;
  start_time?: string | null;
  end_time?: string | null;
  capacity?: number | string | null;
};

export type CalendarProduct = { id: number; product_name?: string | null; calendar_id?: number | string | null };

export type TimelineBooking = {
  id: number;
  session_name?: string | null;
  is_all_day?: Flag;
  session_start_time?: string | null;
  session_end_time?: string | null;
  product_name?: string | null;
  qty?: number | string | null;
};
export type TimelineDay = { bookings?: TimelineBooking[]; blocked_dates?: { id: number; notes?: string | null }[] };
export type CalendarTimeline = { dates?: Record<string, TimelineDay | null> | null };

const calendarKeys = {
  all: ['calendars'] as const,
  sessions: (calendarId?: number) => ['calendar-sessions', calendarId] as const,
  products: ['calendar-products'] as const,
};

export async function fetchCalendars() {
  const response = await apiRequest('booking-calendars?booking_calendars.deleted_at:isNull=true&limit=500&orderBy=name');
  return listOf<BookingCalendar>(response, 'Unable to load calendars');
}

export const useCalendarsQuery = (enabled = true) => useQuery({ queryKey: calendarKeys.all, queryFn: fetchCalendars, enabled });

export const calendarRecord = plainRecord('booking-calendars', 'calendar', {
  values: (calendar?: BookingCalendar) => ({
    id: calendar?.id,
    name: calendar?.name ?? '',
    notes: calendar?.notes ?? '',
    active: isNotOff(calendar?.status),
  }),
  payload: ({ name, notes, active }) => ({ name: name.trim(), notes: notes.trim() || null, status: Number(active) }),
  read: async (id) => throwIfDeleted((await fetchCalendars()).find((calendar) => calendar.id === id)),
  stale: [calendarKeys.all],
});
export const useDeleteCalendarMutation = () => useRecordDelete(calendarRecord);

async function fetchCalendarSessions(calendarId: number) {
  const filters = `booking_sessions.calendar_id:eq=${calendarId}&booking_sessions.deleted_at:isNull=true`;
  const response = await apiRequest(`booking-sessions?${filters}&limit=200&orderBy=start_time`);
  return listOf<BookingSession>(response, 'Unable to load sessions');
}

export const useCalendarSessionsQuery = (calendarId?: number) =>
  useQuery({
    queryKey: calendarKeys.sessions(calendarId),
    queryFn: () => fetchCalendarSessions(Number(calendarId)),
    enabled: !!calendarId,
  });

/** `days` contains the weekdays of the session, where 0 is Sunday. */
export const sessionValues = (session?: BookingSession) => ({
  id: session?.id,
  session_name: session?.session_name ?? '',
  start_time: session?.start_time?.slice(0, 5) ?? '',
  end_time: session?.end_time?.slice(0, 5) ?? '',
  allDay: !!num(session?.is_all_day),
  days: DAY_FLAGS.flatMap((flag, weekday) => (num(session?.[flag]) ? [weekday] : [])),
  capacity: String(num(session?.capacity)),
  active: isNotOff(session?.status),
});
export type SessionValues = ReturnType<typeof sessionValues>;

export const sessionRecord = (calendar_id: number) =>
  plainRecord('booking-sessions', 'session', {
    values: sessionValues,
    payload: (session) => ({
      calendar_id,
      product_id: null,
      session_name: session.session_name.trim() || null,
      start_time: session.allDay ? null : session.start_time.trim(),
      end_time: session.allDay ? null : session.end_time.trim(),
      is_all_day: Number(session.allDay),
      ...Object.fromEntries(DAY_FLAGS.map((flag, weekday) => [flag, Number(session.days.includes(weekday))])),
      capacity: Number(session.capacity),
      status: Number(session.active),
    }),
    fieldGroups: [['allDay', 'start_time', 'end_time']],
    read: async (id) => throwIfDeleted((await fetchCalendarSessions(calendar_id)).find((session) => session.id === id)),
    stale: [calendarKeys.sessions(calendar_id)],
  });

async function fetchCalendarProducts() {
  const columns = 'products.id,products.product_name,products.calendar_id';
  const response = await apiRequest(`products?products.deleted_at:isNull=true&limit=500&orderBy=product_name&$select=${columns}`);
  return listOf<CalendarProduct>(response, 'Unable to load products');
}

export const useCalendarProductsQuery = () =>
  useQuery({ queryKey: calendarKeys.products, queryFn: fetchCalendarProducts, meta: containsRowsOf('products') });

async function assignProductCalendar({ id, calendarId }: { id: number; calendarId: number | null }) {
  const response = await apiRequest(`products/${id}`, { method: 'PUT', body: { calendar_id: calendarId } });
  return dataOf(response, 'Unable to update product calendar');
}

export const useAssignProductMutation = () => useWrite(assignProductCalendar, [calendarKeys.products, ['products', 'detail']]);

async function fetchCalendarTimeline(calendarId: number, start_date: string, end_date: string) {
  const response = await apiRequest(withQuery(`booking-calendars/${calendarId}/timeline`, { start_date, end_date }));
  return dataOf<CalendarTimeline | undefined>(response, 'Unable to load calendar timeline') ?? null;
}

export const useCalendarTimelineQuery = (calendarId: number | undefined, startDate: string, endDate: string) =>
  useQuery({
    queryKey: ['calendar-timeline', calendarId, startDate, endDate],
    queryFn: () => fetchCalendarTimeline(Number(calendarId), startDate, endDate),
    enabled: !!(calendarId && startDate && endDate),
  });
