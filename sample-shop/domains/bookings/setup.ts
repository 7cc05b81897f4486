/*
 * Fills the shops of type BOOKING with sample services, staff, time off and settings, then
 * registers the endpoints for booking settings and service rules. Reads go through settingsOf and
 * configOf, which supply defaults where nothing is stored, and writes first pass managerOf. The
 * endpoints for staff and calendars are added from their own modules on the same shop.
 */
import type { Context } from 'hono';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { matching } from '@/lib/text/search';
import { addDays } from '@/lib/time/dates';
import { todayAt } from '../../books/passRecords';
import { SALON_SETTINGS, SALON_STAFF, SERVICE_RULES } from '../../data/salon';
import { bodyOf, type Domain, ok, Refusal, uncoded } from '../../shop';
import type { Row, Store } from '../../store';
import { addCalendarEndpoints } from './calendars';
import { configOf, managerOf, rulesOf, settingsOf } from './setupRecords';
import { addStaffEndpoints } from './staff';

/** Returns the products that can be booked: all except ingredients, passes and the fees of passes. */
function servicesOf(store: Store, shop_id: number) {
  // A pass refers to its fee products by id, so the ids are collected from all live products
  // before filtering. Products without such fees contribute empty values, which match no id.
  const products = store.live('products', 'shop_id', shop_id);
  const fees = products.flatMap((plan) => [plan.pass_joining_fee_product_id, plan.pass_freeze_fee_product_id]);
  return products.filter((product) => !product.pass_kind && !product.is_ingredient && !fees.includes(product.id));
}

function addSamples(store: Store, { id: shop_id }: Row) {
  const services = servicesOf(store, shop_id);
  for (const { id: product_id, product_name } of services) {
    // A service without an entry in SERVICE_RULES gets no record, so configOf gives it the default
    // rules.
    const config = SERVICE_RULES[product_name];
    if (config) store.add('booking-services', { shop_id, product_id, config });
  }
  // `does` and `login` are taken out because they only select data: `does` is matched against
  // service names, and `login` picks the user whose role becomes the linked login. The third staff
  // member is the one who goes on leave below, so SALON_STAFF needs at least three entries.
  const [, , onLeave] = SALON_STAFF.map(({ does, login, ...staff }) =>
    store.add('booking-staff', {
      shop_id,
      status: 1,
      ...staff,
      product_ids: services.filter((service) => does.test(service.product_name)).map(({ id }) => id),
      login_staff_id: store.where('users', 'shop_id', shop_id).find((user) => login && user.staff_role === login)?.id ?? null,
    }),
  );
  // Both dates count as time off, so days 12 to 14 from today make three whole days.
  const [start_date, end_date] = [12, 14].map((days) => addDays(todayAt(store, shop_id), days));
  const wholeDays = { start_date, end_date, start_minute: null, end_minute: null };
  store.add('booking-time-off', { shop_id, staff_id: onLeave.id, ...wholeDays, reason: 'Pulang kampung' });
  store.change(settingsOf(store, shop_id), SALON_SETTINGS);
}

/** The booking rules of a shop and of its services, with staff and calendars. */
export const bookingSetup: Domain = (shop) => {
  const { api, store } = shop;
  for (const shopRow of store.rows('shops')) if (shopRow.shop_type === 'BOOKING') addSamples(store, shopRow);
  addStaffEndpoints(shop);
  addCalendarEndpoints(shop);

  api.get('/booking-settings', (c) => c.json(ok(settingsOf(store, shop.caller(c).shop.id))));
  api.put('/booking-settings', async (c) => {
    const before = settingsOf(store, managerOf(shop, c).id);
    // Fields that are not sent keep their stored values. `shop_id` comes last so that the body
    // cannot replace it.
    const after: Row = { ...before, ...(await bodyOf(c)), shop_id: before.shop_id };
    // Null switches an automatic rule off, while 0 still counts as on.
    const completes = after.auto_complete_hours !== null;
    if (completes && after.no_show_auto_minutes !== null)
      throw new Refusal(422, 'AUTO_RULES_CONFLICT', 'Pilih salah satu aturan otomatis');
    if (cleanMeetingUrl(after.default_meeting_url) === null) throw new Refusal(422, 'INVALID_MEETING_URL', 'Tautan tidak valid');
    // The starting time survives edits while the rule stays on: going from 24 to 48 hours keeps
    // it. Switching the rule off clears it, and switching it on again stores a new time. A value
    // sent in the body is ignored.
    const auto_complete_since = completes ? (before.auto_complete_since ?? new Date().toISOString()) : null;
    return c.json(ok(store.change(before, { ...after, auto_complete_since })));
  });

  const shown = (product: Row) => ({
    product_id: product.id,
    product_name: product.product_name,
    price: product.price,
    config: configOf(store, product),
    configured: !!rulesOf(store, product),
  });
  const requestedService = (c: Context, shopRow: Row) => shop.rowFor(shopRow, 'products', c.req.param('id'));

  api.get('/booking-services', (c) => {
    const all = servicesOf(store, shop.caller(c).shop.id);
    return c.json(ok(matching(all, c.req.query('search') ?? '', (product) => [product.product_name]).map(shown)));
  });
  api.get('/booking-services/:id', (c) => c.json(ok(shown(requestedService(c, shop.caller(c).shop)))));
  api.put('/booking-services/:id', async (c) => {
    const product = requestedService(c, managerOf(shop, c));
    // The body is laid over the complete rules, so the saved config also contains the defaults of
    // that moment.
    const config = { ...configOf(store, product), ...(await bodyOf(c)) };
    // A missing duration is null, which Number turns into 0, so a DURATION service cannot be saved
    // until a length is given. Text that is no number also fails the comparison.
    if (config.mode === 'DURATION' && !(Number(config.duration_minutes) >= 5 && Number(config.slot_interval_minutes) >= 5))
      throw uncoded('Durasi dan jarak antar slot paling sedikit 5 menit');
    // The first save adds the record, which also turns `configured` to true in the answer. Later
    // saves change that same record.
    const rules = rulesOf(store, product);
    if (rules) store.change(rules, { config });
    else store.add('booking-services', { shop_id: product.shop_id, product_id: product.id, config });
    return c.json(ok(shown(product)));
  });
};
