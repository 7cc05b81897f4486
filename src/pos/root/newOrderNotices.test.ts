/*
 * Checks how the notification's text is put together from events of different shapes, and its
 * language and fields.
 */
import { newOrderNotice } from './newOrderNotices';

test.each([
  [{ sales: { id: 57 } }, 'Order #57 created'],
  [{ sales_no: 'INV-9', customers: { fullname: 'Rina' } }, 'Order INV-9 from Rina'],
  [{ id: 3, salesNo: 'A-3', customer_name: 'Budi', sales: { customers: { fullname: 'Rina' } } }, 'Order A-3 from Budi'],
  [{ customer_name: 'Rina' }, undefined],
])('the message for the event %j is %s', (event, message) => {
  expect(newOrderNotice(event)?.message).toBe(message);
});

test('the notification is in the language of the till', () => {
  // The fixed date supplies the 5 at the end of the id.
  expect(newOrderNotice({ id: 57, customer_name: 'Rina' }, 'id', new Date(5))).toMatchObject({
    id: 'order-57-5',
    message: 'Pesanan #57 dari Rina',
    sales_id: 57,
    read: false,
  });
});
