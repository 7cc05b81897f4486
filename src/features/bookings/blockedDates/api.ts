import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import type { BLOCKED_DATE_SCOPE } from '@/core/shop/codes';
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

const BLOCKED_DATES_KEY = ['blocked-dates'];

const fetchList = async <Row>(path: string, name: string) => listOf<Row>(await apiRequest(path), `Unable to load ${name}`);

const fetchBlocks = () =>
  fetchList<BlockedDate>(
    'booking-blocked-dates?booking_blocked_dates.deleted_at:isNull=true&limit=0&orderByDesc=id',
    'blocked dates',
  );

/** Loads the blocked dates, and the sellers, products and calendars that a blocked date can apply to. */
async function fetchBlockedDates() {
  const [rows, sellers, products, calendars] = await Promise.all([
    fetchBlocks(),
    fetchList<{ id: number; display_name?: string | null }>(
      'sellers?sellers.deleted_at:isNull=true&sellers.status:eq=ACTIVE&limit=0&orderBy=display_name',
      'sellers',
    ),
    fetchList<{ id: number; product_name?: string | null; seller_id?: number | null }>(
      'products?products.deleted_at:isNull=true&limit=0&orderBy=product_name&$relations=[sellers]&$relations-type=join',
      'products',
    ),
    fetchCalendars(),
  ]);
  return { rows, sellers, products, calendars };
}
export type BlockedDateLists = Awaited<ReturnType<typeof fetchBlockedDates>>;

export const useBlockedDatesQuery = () =>
  useQuery({ queryKey: BLOCKED_DATES_KEY, queryFn: fetchBlockedDates, meta: containsRowsOf('sellers', 'products', 'calendars') });

type Scope = (typeof BLOCKED_DATE_SCOPE)[keyof typeof BLOCKED_DATE_SCOPE];

export const scopeOf = (block?: BlockedDate): Scope =>
  block?.product_id ? 'product' : block?.calendar_id ? 'calendar' : block?.seller_id ? 'seller' : 'global';

const blockValues = (block?: BlockedDate) => ({
  id: block?.id,
  scope: scopeOf(block),
  seller_id: block?.seller_id || null,
  product_id: block?.product_id || null,
  calendar_id: block?.calendar_id || null,
  date_start: block?.date_start?.slice(0, 10) ?? '',
  date_end: block?.date_end?.slice(0, 10) ?? '',
  notes: block?.notes ?? '',
});
export type BlockValues = ReturnType<typeof blockValues>;

export const blockRecord = (products: BlockedDateLists['products'] = []) =>
  plainRecord('booking-blocked-dates', 'blocked date', {
    values: blockValues,
    payload(form) {
      // Do not send the id for a previous scope, which stays in the form if the user changes the scope.
      const idOf = (scope: Exclude<Scope, 'global'>) => (form.scope === scope ? Number(form[`${scope}_id`]) : null);
      const product = products.find(({ id }) => Number(id) === idOf('product'));
      return {
        seller_id: form.scope === 'product' ? Number(product?.seller_id) || null : idOf('seller'),
        product_id: idOf('product'),
        calendar_id: idOf('calendar'),
        date_start: form.date_start.trim() || null,
        date_end: form.date_end.trim() || null,
        notes: form.notes.trim() || null,
      };
    },
    fieldGroups: [
      ['scope', 'seller_id', 'product_id', 'calendar_id'],
      ['date_start', 'date_end'],
    ],
    read: async (id) => throwIfDeleted((await fetchBlocks()).find((block) => block.id === id)),
    stale: [BLOCKED_DATES_KEY],
  });
