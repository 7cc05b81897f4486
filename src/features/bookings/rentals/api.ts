/*
 * Loads the rentals together with the products and totals that their screen needs, and sends the
 * three status changes of a rental. The reads run in parallel and end in one cached result. Each
 * change names the shared `RENTALS` key as stale, which by prefix covers the cached lists of all
 * days.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { containsRowsOf } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { rowsOf } from '@/lib/net/responseBody';

/**
 * Amounts can be texts, so convert them before calculating: "5" + 1 would give "51".
 */
type Amount = number | string | null;

export type RentalRecord = {
  id: number;
  product_id?: number | string | null;
  status: string;
  start_at?: string | null;
  end_at?: string | null;
  duration?: Amount;
  rental_unit?: string | null;
  qty?: Amount;
  rent_amount?: Amount;
  deposit_amount?: Amount;
  late_fee?: Amount;
  returned_at?: string | null;
  deposit_refunded?: Amount;
};
export type RentalProductRef = { id: number; product_name?: string | null; seller_id?: number | null };
export type RentalSummary = Record<'overdue' | 'due_today' | 'out' | 'reserved', number>;
export type RentalReturn = { id: number; condition: 'OK' | 'DAMAGED'; condition_notes: string | null };

const RENTALS = ['rentals'];

async function fetchRentals() {
  // A rejected rentals or products request rejects the whole load, because `Promise.all` does.
  const [rentals, products, summary] = await Promise.all([
    apiRequest('rentals?rental_details.deleted_at:isNull=true&limit=0&orderBy=end_at'),
    apiRequest<RentalProductRef[]>('products?select=products.id,products.product_name,products.seller_id&limit=0'),
    // If only the summary fails to load, show the rentals without totals.
    apiRequest<RentalSummary>('rentals/summary').catch(() => null),
  ]);
  // A products response with the status false does not stop the load; the rentals then appear with
  // their product numbers instead of names. A summary with that status becomes null, just like a
  // rejected one.
  return {
    rows: listOf<RentalRecord>(rentals, 'Failed to load rentals'),
    products: products.status === false ? [] : rowsOf(products.data),
    summary: (summary?.status !== false && summary?.data) || null,
  };
}

/** Loads all rentals. The query key contains the date, because the date decides which rentals are due or late. */
export const useRentalsQuery = (today: string) =>
  useQuery({ queryKey: [...RENTALS, today], queryFn: fetchRentals, meta: containsRowsOf('products') });

const changeRental = async (id: number, step: string, failure: string, body?: object) =>
  dataOf<Partial<RentalRecord> | undefined>(await apiRequest(`rentals/${id}/${step}`, { method: 'PUT', body }), failure);

/**
 * `pickUp` and `cancel` send no body. `markReturned` takes the id out for the path and sends only
 * the condition and its notes.
 */
export const useRentalLifecycleMutations = () => ({
  pickUp: useWrite((id: number) => changeRental(id, 'pick-up', 'Failed to mark as picked up'), [RENTALS]),
  cancel: useWrite((id: number) => changeRental(id, 'cancel', 'Failed to cancel'), [RENTALS]),
  markReturned: useWrite(({ id, ...body }: RentalReturn) => changeRental(id, 'return', 'Failed to return', body), [RENTALS]),
});
