/*
 * Turns the entries of SALON_BOOKINGS into orders with bookings for the first shop of type
 * BOOKING. Each entry is priced as an order of one service, cut down to its deposit if the service
 * asks for one, and written as a sale. The booking row made from that sale then gets its staff
 * member, deposit and other details. The products, customers, payments and staff must be in the
 * store beforehand, because the lookups assume a match.
 */
import { addDays } from '@/lib/time/dates';
import { hmToMinutes, minuteToClock } from '@/lib/time/timeOfDay';
import { priceOrder } from '../../books/orderPricing';
import { todayAt } from '../../books/passRecords';
import { mainBranchOf, writeSale } from '../../books/saleRecords';
import { SALON_BOOKINGS } from '../../data/salonBookings';
import { hoursAgo } from '../../data/times';
import type { Shop } from '../../shop';
import type { Row } from '../../store';
import { addBookings } from './bookedPlaces';
import { configOf } from './setupRecords';

/**
 * A percentage is rounded down, so 30% of 55,555 gives 16,666. A fixed deposit never exceeds the
 * price: 50,000 on a service of 40,000 gives 40,000. Any other type means no deposit.
 */
function depositOf({ deposit_type, deposit_value }: Omit<Row, 'id'>, price: number): number {
  if (deposit_type === 'PERCENT') return Math.floor((price * deposit_value) / 100);
  return deposit_type === 'FIXED' ? Math.min(deposit_value, price) : 0;
}

/** Adds bookings that customers have made online. */
export function addSalonBookings(shop: Shop) {
  const { store } = shop;
  const shopRow = store.rows('shops').find(({ shop_type }) => shop_type === 'BOOKING')!;
  const named = (table: string, column: string, name: string) =>
    store.where(table, 'shop_id', shopRow.id).find((row) => row[column] === name)!;
  const today = todayAt(store, shopRow.id);
  const payment_id = store.where('payments', 'shop_id', shopRow.id)[1].id;

  for (const [inDays, start, service, staff, customer, { order = 'PAID', notes = null, ...more } = {}] of SALON_BOOKINGS) {
    const product = named('products', 'product_name', service);
    const config = configOf(store, product);
    const booking_end = minuteToClock(hmToMinutes(start) + config.duration_minutes);
    const choices = { booking_date: addDays(today, inDays), booking_start: start, booking_end };
    const customer_id = named('customers', 'fullname', customer).id;
    const priced = priceOrder(store, shopRow, {
      products: [{ id: product.id, qty: 1, notes, choices }],
      customer_id,
      payment_id,
    });
    const full_price = priced.sale.total_price;
    const deposit_amount = depositOf(config, full_price);
    // Customers who book online pay only the deposit at first.
    if (deposit_amount) {
      // `full_price` was read above because this step replaces the totals with the deposit. It
      // must come before writeSale, which receives the changed totals.
      Object.assign(priced.sale, { price: deposit_amount, total_price: deposit_amount, gross_total: deposit_amount });
      priced.lines[0].total_price = deposit_amount;
    }

    const sale = writeSale(shop, priced, { branch_id: mainBranchOf(store, shopRow), status: order, created_at: hoursAgo(72) });
    addBookings(store, sale);
    // Takes the last booking row as the one that addBookings has just added for this sale. `more`
    // is spread last, so an entry can override the fields set here.
    store.change(store.rows('booking_details').at(-1)!, {
      staff_id: named('booking-staff', 'name', staff).id,
      ...(deposit_amount > 0 && { full_price, deposit_amount, deposit_status: order === 'PAID' ? 'HELD' : 'PENDING' }),
      ...more,
    });
    // Points the completion notices at this sale. With several completed entries, the last one
    // wins.
    if (more.status === 'COMPLETED')
      for (const notice of store.where('notifications', 'type', 'BOOKING-COMPLETED'))
        store.change(notice, { reference_id: sale.id });
  }
}
