import { activityOf } from './activity';

test.each([
  [{ last_order_at: '2024-03-09T13:00:00Z' }, 'Last order · today'],
  [{ last_order_at: '2024-03-09 11:00:00' }, 'Last order · 1 d ago'],
  [{ last_order_at: '2024-03-14T00:00:00Z' }, 'Last order · today'],
  [{ last_order_at: 'soon', total_orders: '3' }, '3 orders'],
  [{ last_order_at: null, total_orders: null }, 'No orders yet'],
])('the last order of the customer %j is described as "%s"', (customer, text) => {
  expect(activityOf({ id: 1, ...customer }, 'en', Date.parse('2024-03-10T12:00:00Z'))).toBe(text);
});
