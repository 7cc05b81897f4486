/*
 * Checks that a saved order is summed up by a shortened product name and the time it was saved, or
 * by a lone dash.
 */
import { type PosSavedOrder, savedOrderFacts } from './savedOrders';

const order = (fields: Partial<PosSavedOrder>): PosSavedOrder => ({ id: 1, cart_session: 'abc', ...fields });

test('a saved order is described by its first product and the time of saving', () => {
  const name = 'Kopi Gayo panggang sedang dalam kemasan 250 g';
  const created_at = new Date(2026, 4, 3, 9, 5).toISOString();
  // The cut keeps the default 40 letters, which here end with the space after "kemasan".
  expect(savedOrderFacts(order({ products: { product_name: name }, created_at }), 'id')).toEqual([
    'Kopi Gayo panggang sedang dalam kemasan ...',
    '03 Mei 2026 · 09:05',
  ]);
  expect(savedOrderFacts(order({}))).toEqual(['-']);
});
