import { orderIdOf, readersOf } from './notifications';

test.each([
  [undefined, []],
  [null, []],
  [{}, []],
  [{ id: 0 }, []],
  [{ id: '7' }, [7]],
  [
    [3, '7', 0, 'x', null],
    [3, 7],
  ],
])('the marker %j means that the shops %j have read the notification', (marker, readers) =>
  expect(readersOf(marker)).toEqual(readers),
);

test.each([
  ['ORDER-NEW', 55, 55],
  ['BOOKING-COMPLETED', '55', 55],
  [undefined, 55, 55],
  ['ORDER-NEW', null, undefined],
  ['review-pending', 55, undefined],
  ['LOW-STOCK-DIGEST', 55, undefined],
  ['SHOP-REPORT', 55, undefined],
])('a notification of the type %s with the reference %j is about the order %j', (type, reference_id, order) =>
  expect(orderIdOf({ type, reference_id })).toBe(order),
);
