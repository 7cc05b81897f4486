import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';

/** `type` is "GLOBAL", "SELLER", "PRODUCT", or "CUSTOM" for one that the shop made to share among products. */
export type BookingCalendar = { id: number; name: string; type?: string | null };

const calendarKeys = { all: ['calendars'] as const };

async function fetchCalendars() {
  const reply = await apiRequest('booking-calendars?booking_calendars.deleted_at:isNull=true&limit=500&orderBy=name');
  return listOf<BookingCalendar>(reply, 'Unable to load calendars');
}

export const useCalendarsQuery = (enabled = true) => useQuery({ queryKey: calendarKeys.all, queryFn: fetchCalendars, enabled });
