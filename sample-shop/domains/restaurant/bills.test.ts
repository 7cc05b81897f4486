/*
 * Runs the table, bill and kitchen routes against a new sample shop in each test. `restaurant`
 * signs in as the owner and returns helpers that look up tables, tickets and open bills afresh at
 * each call, so a test can compare the state before and after a request. The expected amounts and
 * table numbers depend on the sample guests, so changing those guests can break these tests.
 */
import { linesOf } from '../../books/saleRecords';
import { createShop } from '../../createShop';
import type { Row } from '../../store';
import { visit } from '../../visit';
import { openSalesOf } from './tables';

async function restaurant() {
  const shop = createShop();
  const { store } = shop;
  const ask = await visit(shop, 'owner@kenanga.test');
  const table = (number: string) => store.rows('fnb-tables').find((row) => row.table_number === number)!;
  const tickets = async (): Promise<Row[]> => (await ask('kitchen/tickets')).data;
  return { store, ask, table, tickets, billsAt: (number: string) => openSalesOf(store, table(number)) };
}

test('merged and split bills have the right tax and service charge, and keep all dishes', async () => {
  const { store, ask, table, billsAt, tickets } = await restaurant();
  // With tax on top and 5% service, 175,000 gives 8,750 service. The tax of 18,375 is 10% of the
  // sum of both, 183,750, and the total is 202,125.
  store.change(store.find('shops', 2)!, { tax_inclusive: 0, service_charge_rate: 5 });
  const stock = () => store.rows('products').map((product) => product.stock);
  const before = stock();

  await ask(`fnb-tables/${table('A3').id}/merge`, 'POST', { from_table_id: table('T2').id });
  const [bill] = billsAt('A3');
  expect(bill).toMatchObject({ price: 175_000, service_charge_amount: 8750, tax_amount: 18_375, total_price: 202_125 });
  expect([billsAt('T2'), table('T2').status]).toEqual([[], 'AVAILABLE']);
  // A ticket that joins gets its round added to the highest round already on A3, so 1 + 1 = 2.
  expect((await tickets()).filter((ticket) => ticket.table_number === 'A3').map((ticket) => ticket.round_no)).toEqual([1, 2, 2]);

  const [rice, , , chicken] = linesOf(store, bill);
  const items = [rice, chicken].map(({ id }, i) => ({ sales_detail_id: id, qty: i + 1 }));
  // Sends the same request twice. The second one must find the first by its `request_id`, or else
  // there would be a third bill.
  for (const _ of [1, 2]) await ask(`sales/${bill.id}/split`, 'POST', { items, request_id: 'split-1' });
  // The moved dishes cost 74,000 and 101,000 stay behind. With service and tax, a factor of 1.155,
  // this makes 85,470 and 116,655, together the 202,125 from before.
  expect(billsAt('A3').map(({ total_price }) => total_price)).toEqual([116_655, 85_470]);

  // 116,655 / 4 leaves a remainder of 3, so three bills get 29,163 and the last 29,166. The bill
  // of 85,470 from the earlier split is not touched.
  await ask(`sales/${bill.id}/split-even`, 'POST', { ways: 4 });
  expect(billsAt('A3').map(({ total_price }) => total_price)).toEqual([29_163, 85_470, 29_163, 29_163, 29_166]);
  expect(stock()).toEqual(before);
});

test('an impossible change of a bill is refused and changes nothing', async () => {
  const { store, ask, table, billsAt } = await restaurant();
  const [bill] = billsAt('A3');
  const all = linesOf(store, bill).map(({ id, qty }) => ({ sales_detail_id: id, qty }));
  const before = JSON.stringify([store.rows('sales'), store.rows('sales_detail')]);
  // Each entry breaks one rule: an occupied table, a table merged with itself, a table without a
  // bill, a split that leaves nothing behind, one line asked for twice beyond its quantity, and
  // more than 20 ways.
  const refused: [string, object, string][] = [
    [`fnb-tables/${table('A3').id}/move`, { to_table_id: table('L1').id }, 'TABLE_NOT_AVAILABLE'],
    [`fnb-tables/${table('A3').id}/merge`, { from_table_id: table('A3').id }, 'SAME_TABLE'],
    [`fnb-tables/${table('A3').id}/merge`, { from_table_id: table('A1').id }, 'NO_OPEN_BILL'],
    [`sales/${bill.id}/split`, { items: all }, 'SPLIT_INVALID'],
    [`sales/${bill.id}/split`, { items: [all[0], all[0]] }, 'SPLIT_TOO_MUCH'],
    [`sales/${bill.id}/split-even`, { ways: 21 }, 'WAYS_INVALID'],
  ];
  for (const [path, body, code] of refused) expect(await ask(path, 'POST', body)).toMatchObject({ code });
  // The snapshot covers all sales and lines, so it also catches a bill that was created before the
  // refusal.
  expect(JSON.stringify([store.rows('sales'), store.rows('sales_detail')]) === before).toBe(true);
});

test('an unpaid bill cannot be marked as delivered, and a cancelled bill disappears from the kitchen', async () => {
  const { ask, billsAt, tickets } = await restaurant();
  const { id } = (await tickets()).find((ticket) => ticket.table_number === 'L1')!;
  await ask(`kitchen/tickets/${id}/status`, 'POST', { status: 'READY' });
  const { data } = await ask(`kitchen/tickets/${id}/status`, 'POST', { status: 'SERVED' });
  // Serving the dishes is not enough, because the bill of L1 is still unpaid.
  expect(data.orders).toEqual([{ sales_id: billsAt('L1')[0].id, can_mark_delivered: false }]);

  await ask(`pos/order/cancel/${billsAt('T2')[0].id}`, 'POST');
  // L1 is gone because its ticket was served, and T2 because its bill was cancelled. The null is a
  // takeaway order, which has no table.
  expect((await tickets()).map((ticket) => ticket.table_number)).toEqual(['A3', null]);
});

test('if one of two portions is split off and cancelled, only this portion is cancelled in the kitchen', async () => {
  const { store, ask, billsAt, tickets } = await restaurant();
  const [bill] = billsAt('A3');
  const line = linesOf(store, bill).find(({ qty }) => qty === 2)!;
  const { data } = await ask(`sales/${bill.id}/split`, 'POST', { items: [{ sales_detail_id: line.id, qty: 1 }] });
  const portions = async () => {
    const items: Row[] = (await tickets()).flatMap((ticket) => ticket.items);
    return items.filter(({ product_id }) => product_id === line.product_id).map(({ qty, status }) => `${qty} ${status}`);
  };
  // The split has turned one kitchen item of 2 portions into two items of 1, and both keep the
  // status READY.
  expect(await portions()).toEqual(['1 READY', '1 READY']);
  await ask(`pos/order/cancel/${data.new_sales[0].id}`, 'POST');
  expect(await portions()).toEqual(['1 READY', '1 CANCELED']);
});

test('a dish goes to the station of its rule, or else of the rule for its category, or else to the default station', async () => {
  const { store, ask } = await restaurant();
  const [main, grill, bar] = (await ask('kitchen-stations')).data;
  const { id } = store.rows('products').find((row) => row.product_name === 'Es Jeruk')!;
  // Saves one rule for the drink and returns which kind of rule decided, and the station it leads
  // to.
  const route = async (rule: object) => {
    const { data } = await ask('kitchen-stations/routing', 'PUT', {
      rules: [{ target_type: 'PRODUCT', target_id: id, ...rule }],
    });
    const { source, resolved_station_id } = data.products.find((entry: Row) => entry.id === id);
    return [source, resolved_station_id];
  };
  expect(await route({ station_id: grill.id })).toEqual(['PRODUCT', grill.id]);
  // `skip` is a decision of its own: the product rule still applies, but no station gets the dish.
  expect(await route({ skip: true })).toEqual(['PRODUCT', null]);
  // A null station removes the product rule, so the rule for the category takes over.
  expect(await route({ station_id: null })).toEqual(['CATEGORY', bar.id]);
  // A rule that points to an inactive station no longer counts, and the dish falls through to the
  // default.
  await ask(`kitchen-stations/${bar.id}`, 'PUT', { is_active: false });
  expect(await route({ station_id: null })).toEqual(['DEFAULT', main.id]);
  expect(await ask('kitchen-stations', 'POST', { name: ' bar ' })).toMatchObject({ code: 'DUPLICATE_NAME' });
  // The sample guests still have open tickets at the main station, so it cannot be removed.
  expect(await ask(`kitchen-stations/${main.id}`, 'DELETE')).toMatchObject({ code: 'HAS_OPEN_TICKETS' });
});
