import { press } from '../openApp.mjs';
import { slowDown, timeOfKeys } from './measure.mjs';

const ORDERS = 5000;
const SCROLLED = 300;

/** Searches the orders of the till after scrolling far down, in a shop with 5,000 orders. */
export default async function tillOrders(visit) {
  const { store } = visit.shop;
  const sales = store.rows('sales').filter((sale) => sale.shop_id === 1);
  for (let n = sales.length; n < ORDERS; n += 1) {
    const { id, ...like } = sales[n % sales.length];
    const sale = store.add('sales', { ...like, sales_no: `INV-${20_000 + n}` });
    for (const line of store.where('sales_detail', 'sales_id', id))
      store.add('sales_detail', { ...line, id: 0, sales_id: sale.id });
  }

  const page = await visit.open('/pos');
  await press(page, 'Pesanan');
  await page.getByText('5.000 pesanan').waitFor();
  const farDown = page.getByText(`#INV-${20_000 + ORDERS - SCROLLED}`);
  await page.mouse.move(200, 400);
  for (let turn = 0; turn < 600 && (await farDown.count()) === 0; turn += 1) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(50);
  }
  await farDown.waitFor({ state: 'attached' });
  const drawn = await page.getByText(/^#INV-/).count();

  await slowDown(page);
  const key = await timeOfKeys(page, page.getByRole('textbox', { name: /^Cari pesanan/ }), 'Rina Wijaya');
  await page.context().close();
  return [
    { what: 'Till, 5,000 orders: a key in the search', value: key, goal: 50, note: `${drawn} of ${SCROLLED} rows are drawn` },
  ];
}
