import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { fetchCalendars } from '../calendars/api';

export type BlockedDate = {
  id: number;
  seller_id?: number | null;
  product_id?: number | null;
  calendar_id?: number | null;
  date_start?: string | null;
  date_end?: string | null;
  notes?: string | null;
};

const KEY = ['blocked-dates'];

const list = async <Row>(path: string, name: string) => listOf<Row>(await apiRequest(path), `Unable to load ${name}`);

/** The blocks, with all that one of them could close. */
async function fetchBlockedDates() {
  const [rows, sellers, products, calendars] = await Promise.all([
    list<BlockedDate>(
      'booking-blocked-dates?booking_blocked_dates.deleted_at:isNull=true&limit=0&orderByDesc=id',
      'blocked dates',
    ),
    list<{ id: number; display_name?: string | null }>(
      'sellers?sellers.deleted_at:isNull=true&sellers.status:eq=ACTIVE&limit=0&orderBy=display_name',
      'sellers',
    ),
    list<{ id: number; product_name?: string | null; seller_id?: number | null }>(
      'products?products.deleted_at:isNull=true&limit=0&orderBy=product_name&$relations=[sellers]&$relations-type=join',
      'products',
    ),
    fetchCalendars(),
  ]);
  return { rows, sellers, products, calendars };
}
export type BlockedDateLists = Awaited<ReturnType<typeof fetchBlockedDates>>;

export const useBlockedDatesQuery = () => useQuery({ queryKey: KEY, queryFn: fetchBlockedDates });

const writes = writesOf('booking-blocked-dates', 'blocked date');
export const useCreateBlockedDateMutation = () => useWrite(writes.create, [KEY]);
export const useUpdateBlockedDateMutation = () => useWrite(writes.update, [KEY]);
export const useDeleteBlockedDateMutation = () => useWrite(writes.remove, [KEY]);
