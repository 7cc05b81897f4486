import { type PosSavedOrder, savedOrderFacts, savedOrderPicture } from './savedOrders';

const order = (fields: Partial<PosSavedOrder>): PosSavedOrder => ({ id: 1, cart_session: 'abc', ...fields });
const products = { product_images: [{ url: 'first' }, { url: 'main', is_main: '1' }] };

test.each([
  [{ products, product_varian_id: 3, product_variants: { url: 'variant' } }, 'variant'],
  [{ products, product_varian_id: 3, product_variants: { url: null } }, 'main'],
  [{ products, product_variants: { url: 'variant' } }, 'main'],
  [{ products: { product_images: [{ url: 'first' }, { url: 'second' }] } }, 'first'],
  [{}, undefined],
])('picture %#', (fields, picture) => expect(savedOrderPicture(order(fields))).toBe(picture));

test('names the first product and the time', () => {
  const name = 'Kopi Gayo panggang sedang dalam kemasan 250 g';
  const created_at = new Date(2026, 4, 3, 9, 5).toISOString();
  expect(savedOrderFacts(order({ products: { product_name: name }, created_at }), 'id')).toEqual([
    'Kopi Gayo panggang sedang dalam kemasan ...',
    '03 Mei 2026 · 09:05',
  ]);
  expect(savedOrderFacts(order({}))).toEqual(['-']);
});
