/*
 * Reads one customer and a list of variants with `$select`, and checks that exactly the chosen
 * columns and the requested relation come back, with or without a table prefix.
 */
import { createShop } from './createShop';
import { visit } from './visit';

test('a list and a single record contain only the selected columns and relations', async () => {
  const ask = await visit(createShop(), 'owner@melati.test');
  const query = '$select=customers.id, customers.fullname&$relations=[memberships]';
  const { data } = await ask(`customers/1?${query}`);
  expect(Object.keys(data).sort()).toEqual(['fullname', 'id', 'memberships']);
  const products = await ask('product-variants?limit=1&$select=id,price');
  expect(products.data).toEqual([{ id: expect.any(Number), price: expect.any(Number) }]);
});
