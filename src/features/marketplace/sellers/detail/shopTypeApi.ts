/*
 * Loads the data behind the shop type blocks of a seller's page. The exported hooks go through
 * `useBlockQuery`, which builds the cache key and passes the seller id to a fetch function. The
 * fetch functions build filtered list requests, and `listPage` turns each response into rows and a
 * total. Rentals and licence keys combine several parallel requests into one result, while kitchen
 * stations are filtered by seller on the device.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import type { BookingCalendar } from '@/features/bookings/calendars/api';
import type { RentalRecord } from '@/features/bookings/rentals/api';
import type { KitchenStation } from '@/features/operations/kitchen/api';
import { num } from '@/lib/numbers/number';
import { SELLERS } from '../api';
import type { Amount, SellerRecord } from '../records';

/**
 * The fields match `RENTAL_FIELDS`, apart from `seller_id`. A field that is added only here stays
 * undefined, because the request asks for the listed columns.
 */
export type SellerRentalProduct = {
  id: number;
  product_name?: string | null;
  price?: Amount;
  rental_unit?: string | null;
  rental_stock?: Amount;
  rental_min_duration?: Amount;
  rental_max_duration?: Amount;
  rental_deposit?: Amount;
  rental_late_fee?: Amount;
};
/**
 * The product name comes from the `products` relation that `bySeller` asks for, and it can be
 * missing.
 */
export type SellerRental = RentalRecord & { products?: { product_name?: string | null } | null };

const RENTAL_FIELDS =
  'id,seller_id,product_name,price,rental_unit,rental_stock,rental_min_duration,rental_max_duration,rental_deposit,rental_late_fee';
const DIGITAL_FIELDS = 'id,seller_id,product_name,download_limit,license_key_mode';

/**
 * The total comes from the metadata if it is there, because the rows are only one page. With 57
 * matches and a limit of 20, `rows` has 20 entries and `total` is 57.
 */
async function listPage<Row>(path: string) {
  const response = await apiRequest(path);
  const rows = listOf<Row>(response, 'Unable to load');
  return { rows, total: num(response.metadata?.item_total ?? rows.length) };
}
const fetchRows = async <Row>(path: string) => (await listPage<Row>(path)).rows;

const sellerProducts = <Row>(id: number, fields: string) =>
  fetchRows<Row>(`products?seller_id=${id}&products.deleted_at:isNull=true&limit=100&$select=${fields}`);
/**
 * Filters by the seller of the related product. The join is part of the filter, because
 * `products.seller_id` belongs to the product.
 */
const bySeller = (id: number) => `$relations=[products]&$relations-type=join&products.seller_id:eq=${id}`;

async function fetchRentals(id: number) {
  // Both requests run at the same time. If one fails, the whole query fails, so the block does not
  // show products without their rentals.
  const [products, rentals] = await Promise.all([
    sellerProducts<SellerRentalProduct>(id, RENTAL_FIELDS),
    listPage<SellerRental>(
      `rentals?rental_details.deleted_at:isNull=true&limit=20&orderByDesc=rental_details.end_at&${bySeller(id)}`,
    ),
  ]);
  return { products, rentals: rentals.rows, rentalTotal: rentals.total };
}

const fetchCalendars = (id: number) =>
  fetchRows<BookingCalendar>(
    `booking-calendars?booking_calendars.seller_id:eq=${id}&booking_calendars.deleted_at:isNull=true&limit=100&orderByDesc=id`,
  );

/** Counts the licence keys of a seller. The keys are worth money, so each request loads only one key and the total number. */
async function fetchKeyCounts(id: number) {
  // Uses just the total of the page and drops its row.
  const count = async (status: string) => {
    const filters = `product_license_keys.deleted_at:isNull=true&product_license_keys.status:eq=${status}`;
    return (await listPage(`product-license-keys?${filters}&limit=1&${bySeller(id)}`)).total;
  };
  const [products, available, assigned, revoked] = await Promise.all([
    sellerProducts(id, DIGITAL_FIELDS),
    count('AVAILABLE'),
    count('ASSIGNED'),
    count('REVOKED'),
  ]);
  // The total is the sum of the three counts, such as 5 + 3 + 1 = 9. A key with another status is
  // not part of it.
  return { products: products.length, available, assigned, revoked, total: available + assigned + revoked };
}

/**
 * The request has no seller filter, so the stations are filtered here. The comparison is strict
 * and converts just `seller_id`, so `id` must already be a number.
 */
const fetchStations = async (id: number) =>
  (await fetchRows<KitchenStation>('kitchen-stations?include_inactive=1')).filter(({ seller_id }) => Number(seller_id) === id);

/**
 * `name` keeps the blocks of one seller apart in the cache. The `SELLERS` prefix means that
 * invalidating `SELLERS` also refreshes these blocks.
 */
const useBlockQuery = <Data>(name: string, id: number, read: (id: number) => Promise<Data>) =>
  useQuery({ queryKey: [...SELLERS, 'shop-type', name, id], queryFn: () => read(id) });

export const useSellerRentalQuery = (id: number) => useBlockQuery('rental', id, fetchRentals);
export const useSellerCalendarsQuery = (id: number) => useBlockQuery('calendars', id, fetchCalendars);
export const useSellerLicenseKeysQuery = (id: number) => useBlockQuery('keys', id, fetchKeyCounts);
/**
 * The conversion to a number is needed for the strict comparison in `fetchStations`.
 */
export const useSellerStationQuery = (seller: SellerRecord) => useBlockQuery('station', Number(seller.id), fetchStations);
