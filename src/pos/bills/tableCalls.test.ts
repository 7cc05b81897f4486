import { asPromise } from '@/pos/data/request';
import { setPosHost } from '@/pos/host/bridge';
import { hostWith, sessionOf } from '@/pos/testing/till';
import { testShop } from '@/testing/shop';
import { visit } from '../../../sample-shop/visit';
import { type FnbTable, getOpenBills } from './billModel';
import { fnbTable, fnbTableCatalog, fnbTableOperational, updateFnbTable } from './tableCalls';

test('an order occupies its table, and the table stays occupied after the payment until staff clear the table', async () => {
  const session = await sessionOf('owner@kenanga.test');
  setPosHost(hostWith(session));
  const till = { token: session.token, shop_username: 'kenanga' };
  const read = async (call: typeof fnbTable, context: object = till, query?: string) =>
    (await asPromise<FnbTable[]>((done) => call(done, context, null, { query }))).data!;
  const [{ id }] = await read(fnbTableCatalog);
  const readTable = async (context?: object) => (await read(fnbTableOperational, context)).find((table) => table.id === id)!;
  const isFree = async () => (await read(fnbTable)).some((table) => table.id === id);

  const postAsOwner = await visit(testShop(), 'owner@kenanga.test');
  const firstId = (table: string) => testShop().store.where(table, 'shop_id', 2)[0].id;
  const product = testShop()
    .store.rows('products')
    .find((row) => row.product_name === 'Es Teh Manis')!;
  const line = (await postAsOwner('pos/cart', 'POST', { cart_session: 'table', product_id: product.id, qty: 2 })).data;
  const fnb = { order_type: 'DINE_IN', fnb_table_id: id };
  const order = { carts: [{ id: line.id }], payment_id: firstId('payments'), customer_id: firstId('customers'), fnb };
  const { sales_id } = (await postAsOwner('pos/order', 'POST', order)).data;

  expect(await isFree()).toBe(false);
  expect(getOpenBills(await readTable())).toMatchObject([{ id: sales_id, item_count: 2, customer_name: 'Rina Wijaya' }]);
  expect(getOpenBills(await readTable({ shop_username: 'kenanga' }))).toMatchObject([{ id: sales_id, customer_name: null }]);

  await postAsOwner(`sales/${sales_id}`, 'PUT', { status: 'PAID' });
  expect(await readTable()).toMatchObject({ operational_status: 'OCCUPIED', open_sales: [], current_order: { status: 'PAID' } });
  await asPromise((done) => updateFnbTable(done, { ...till, id }, { status: 'AVAILABLE', current_sales_id: null }));
  expect(await readTable()).toMatchObject({ operational_status: 'AVAILABLE', table_number: 'A1' });
  expect(await isFree()).toBe(true);
});
