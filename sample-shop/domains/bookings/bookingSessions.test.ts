/*
 * Follows one place in a weekly session through cart, order and cancellation, using the shop's
 * requests. It runs on the real clock, so its days are counted from today.
 */
import { addDays } from '@/lib/time/dates';
import { todayAt } from '../../books/passRecords';
import { createShop } from '../../createShop';
import { visit } from '../../visit';

test('orders reduce the free places of a session, and a blocked day has no free places', async () => {
  const shop = createShop();
  const { store } = shop;
  const ask = await visit(shop, 'owner@anggrek.test');
  const [{ id: product_id, shop_id }] = store.where('products', 'product_name', 'Rias Pesta');
  // Nine days ahead is the first day of the sample block. The calendar request ends there, so it
  // reports just that day.
  const [day, blocked] = [2, 9].map((days) => addDays(todayAt(store, shop_id), days));
  const web = async (question: string) => (await ask(`web/products/anggrek/${product_id}/booking-${question}`)).data;
  const morning = async () => (await web(`availability?booking_date=${day}`)).sessions[0];
  const booking_session_id = (await morning()).id;
  const add = (cart_session: string, booking_date = day) =>
    ask('pos/cart', 'POST', { product_id, cart_session, booking_date, booking_session_id });
  const order = (id: number) =>
    ask('pos/order', 'POST', { carts: [{ id }], payment_id: store.where('payments', 'shop_id', shop_id)[0].id });

  expect(await web(`calendar?start_date=${day}&end_date=${blocked}`)).toEqual({ disabled_dates: [blocked] });
  expect((await add('a', blocked)).code).toBe('BOOKING_DATE_UNAVAILABLE');

  // "Rias Pesta" has one place per session. Both carts may hold it, but a second line in cart `a`
  // would want two.
  const [mine, theirs] = [await add('a'), await add('b')];
  expect((await add('a')).code).toBe('BOOKING_SESSION_FULL');
  const { sales_id } = (await order(mine.data.id)).data;
  expect(await morning()).toMatchObject({ remaining_capacity: 0, is_available: false, unavailable_reason: 'session_full' });
  // The first order took the place, so the other cart is refused on ordering.
  expect((await order(theirs.data.id)).code).toBe('BOOKING_SESSION_FULL');

  await ask(`sales/${sales_id}`, 'PUT', { status: 'CANCELED' });
  // Canceled bookings no longer count, so the place is free again.
  expect(await morning()).toMatchObject({ remaining_capacity: 1, is_available: true });
});
