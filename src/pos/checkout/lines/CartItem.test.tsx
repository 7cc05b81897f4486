import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { fromServerRow } from '@/pos/cart/lines';
import { PosKit } from '@/pos/kit/PosKit';
import { areRowPropsEqual, CartItem } from './CartItem';

type Props = ComponentProps<typeof CartItem>;
const calls = { onChangeQty: jest.fn(), onRemove: jest.fn(), onRetry: jest.fn(), onNoteChange: jest.fn(), onLimit: jest.fn() };
const products = { id: 1, product_name: 'Creambath', flash_sales_limit: 3 };
const rowOf = (line = {}, more: Partial<Props> = {}): Props => ({
  currency: 'Rp',
  line: { ...fromServerRow({ id: 5, qty: 1, unit_price: 100, products }), ...line },
  ...calls,
  ...more,
});
const draw = (props: Props) => render(<CartItem {...props} />, { wrapper: PosKit });

const booked = { booking_date: '2025-03-05', booking_session_id: 7 };
const cheese = {
  1: { addon_details: { 1: { addon_detail_name: 'Keju', qty: 2, price: 10 }, 2: { addon_detail_name: 'Saus', qty: 1 } } },
};
test.each([
  ['Addon: Keju x2, Saus', { addon_data: cheese }, {}],
  ['3 × Rp120', { addon_data: cheese, qty: 3 }, {}],
  ['Booking: 05 Mar 2025 • Session #7', booked, { isBookingShop: true }],
  ['Paket: Starts when paid', {}, { isPass: true, passWord: 'Paket' }],
  ['Add 2 more for Rp90 each (save Rp10 each)', { next_tier: { qty_needed: 2, price: 90, saves_per_unit: 10 } }, {}],
  ['Stok habis!', { _sync_status: 'FAILED', _sync_error: 'Stok habis!' }, {}],
])('a row says "%s"', (text, line, more) => {
  draw(rowOf(line, more));
  expect(screen.getByText(text)).toBeTruthy();
});

test('a line cannot exceed the limit of a flash sale, and a pass has no button to add a second one', () => {
  draw(rowOf({ qty: 3, is_flash_sale: 1 }));
  fireEvent.press(screen.getByLabelText('Increase quantity'));
  expect([calls.onLimit.mock.calls, calls.onChangeQty.mock.calls]).toEqual([[['Max flash sale qty: 3']], []]);
  draw(rowOf({}, { isPass: true }));
  expect(screen.queryByLabelText('Increase quantity')).toBeNull();
  fireEvent.press(screen.getByLabelText('Remove item'));
  expect(calls.onRemove).toHaveBeenCalledWith('srv-5');
});

test('a line shows "Syncing..." only if its request is slow', () => {
  jest.useFakeTimers();
  draw(rowOf({ _sync_status: 'PENDING' }));
  act(() => jest.advanceTimersByTime(1199));
  expect(screen.queryByText('Syncing...')).toBeNull();
  act(() => jest.advanceTimersByTime(1));
  expect(screen.getByText('Syncing...')).toBeTruthy();
  jest.useRealTimers();
});

const next_tier = { qty_needed: 2, price: 90 };
test.each([
  [{}, { _server_qty: 9, _attempt: 2 }, true],
  [{}, { qty: 2 }, false],
  [{ next_tier }, { next_tier, _server_qty: 9 }, false],
])('a row is not redrawn from %j to %j: %s', (before, now, stays) => {
  expect(areRowPropsEqual(rowOf(before), rowOf(now, { initialNote: 'typed' }))).toBe(stays);
});
