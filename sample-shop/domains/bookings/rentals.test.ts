import { createShop } from '../../createShop';
import { visit } from '../../visit';

test('a rental that was sold at the till returns no deposit, because the customer has paid none', async () => {
  const shop = createShop();
  const ask = await visit(shop, 'owner@teratai.test');
  const product = shop.store.rows('products').find(({ product_name }) => product_name === 'Kamera Mirrorless 24 MP')!;
  const payment = shop.store.rows('payments').find(({ shop_id, mst_payment_id }) => shop_id === 5 && mst_payment_id === 1)!;
  const { data: line } = await ask('pos/cart', 'POST', { cart_session: 'a', product_id: product.id });
  const { data: sale } = await ask('pos/order', 'POST', { carts: [{ id: line.id }], payment_id: payment.id });

  const { id } = shop.store.rows('rental_details').find(({ sales_id }) => sales_id === sale.sales_id)!;
  await ask(`rentals/${id}/pick-up`, 'PUT');
  const { data: returned } = await ask(`rentals/${id}/return`, 'PUT', { condition: 'GOOD' });
  expect(returned).toMatchObject({ status: 'RETURNED', deposit_refunded: 0 });
});
