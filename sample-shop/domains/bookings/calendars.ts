import { addDays, daysBetween, isIsoDay } from '@/lib/time/dates';
import { resource } from '../../resource';
import { ok, type Shop, uncoded } from '../../shop';
import type { Row, Store } from '../../store';
import { blocksOn, WEEKDAYS } from './bookingAvailability';

const LONGEST_TIMELINE = 366;

function addSamples(store: Store, { id: shop_id }: Row) {
  const calendar = { shop_id, name: 'Ruang perawatan', notes: 'Dua ranjang di lantai 2', type: 'CUSTOM', status: 1 };
  const { id: calendar_id } = store.add('booking-calendars', calendar);
  const sessions = [
    { session_name: 'Pagi', start_time: '10:00:00', end_time: '12:00:00', days: WEEKDAYS },
    { session_name: 'Sore', start_time: '15:00:00', end_time: '17:00:00', days: ['friday', 'saturday', 'sunday'] },
  ];
  for (const { days, ...session } of sessions) {
    const flags = Object.fromEntries(WEEKDAYS.map((day) => [day, Number(days.includes(day))]));
    store.add('booking-sessions', {
      shop_id,
      calendar_id,
      product_id: null,
      ...session,
      is_all_day: 0,
      ...flags,
      capacity: 2,
      status: 1,
    });
  }
  for (const product of store.where('products', 'shop_id', shop_id))
    if (product.product_name === 'Totok Wajah') store.change(product, { calendar_id });
}

/** Shared calendars with their weekly sessions, their bookings and blocked days. */
export function addCalendarEndpoints(shop: Shop) {
  const { api, store } = shop;
  for (const shopRow of store.rows('shops')) if (shopRow.shop_type === 'BOOKING') addSamples(store, shopRow);

  api.get('/booking-calendars/:id/timeline', (c) => {
    const { id: calendar_id, shop_id, seller_id } = shop.rowFor(shop.caller(c).shop, 'booking-calendars', c.req.param('id'));
    const { start_date = '', end_date = '' } = c.req.query();
    if (!isIsoDay(start_date) || !isIsoDay(end_date)) throw uncoded('Tanggal tidak valid');
    const length = Math.min(daysBetween(start_date, end_date) + 1, LONGEST_TIMELINE);

    const activityOn = (day: string) => ({
      bookings: store
        .where('booking_details', 'booking_date', day)
        .map((booking) => ({ booking, product: store.find('products', booking.product_id) }))
        .filter(({ booking, product }) => product?.calendar_id === calendar_id && booking.status !== 'CANCELED')
        .map(({ booking, product }) => ({
          id: booking.id,
          session_name: booking.session_name,
          is_all_day: Number(!booking.start),
          session_start_time: booking.start,
          session_end_time: booking.end,
          product_name: product?.product_name,
          qty: store.find('sales_detail', booking.sales_detail_id)?.qty ?? 1,
        })),
      blocked_dates: blocksOn(store, { shop_id, calendar_id, seller_id }, day),
    });
    const days = Array.from({ length }, (_, i) => addDays(start_date, i));
    return c.json(ok({ dates: Object.fromEntries(days.map((day) => [day, activityOn(day)])) }));
  });

  resource(shop, 'booking-calendars', {
    defaults: { type: 'CUSTOM', is_default: 0, seller_id: null },
    check({ name }) {
      if (!String(name ?? '').trim()) throw uncoded('Nama kalender wajib diisi');
    },
    beforeDelete({ id }) {
      if (store.live('products', 'calendar_id', id).length) throw uncoded('Lepas dulu produk dari kalender ini');
    },
  });
  resource(shop, 'booking-sessions', {
    check(session) {
      if (!WEEKDAYS.some((day) => session[day])) throw uncoded('Pilih minimal satu hari');
    },
  });
  resource(shop, 'booking-blocked-dates', {
    check({ date_start }) {
      if (!isIsoDay(String(date_start))) throw uncoded('Tanggal tidak valid');
    },
  });
}
