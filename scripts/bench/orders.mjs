import { press } from '../openApp.mjs';
import { median, slowDown, timeOfKeys } from './measure.mjs';

const ROUNDS = 3;

/** Adds or deletes orders until the first shop has `count` of them. New orders are copies of existing ones. */
function keepOrders(store, count) {
  const sales = store.where('sales', 'shop_id', 1).filter((sale) => !sale.deleted_at);
  for (const sale of sales.slice(0, Math.max(0, sales.length - count))) sale.deleted_at = sale.created_at;
  for (let n = 0; n < count - sales.length; n += 1) {
    const { id, ...like } = sales[n % sales.length];
    const sale = store.add('sales', { ...like, sales_no: `INV-${100_000 + n}` });
    for (const line of store.where('sales_detail', 'sales_id', id))
      store.add('sales_detail', { ...line, id: 0, sales_id: sale.id });
  }
}

async function costs(visit) {
  const page = await visit.open('/');
  const devtools = await slowDown(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  // Measure the script time, because the total time would include the work of the sample shop.
  const scriptTime = async () =>
    (await devtools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'ScriptDuration').value * 1000;
  async function scriptTimeOf(act) {
    const before = await scriptTime();
    await act();
    await page.waitForTimeout(1000);
    return (await scriptTime()) - before;
  }
  const row = (n) =>
    page
      .getByRole('button', { name: /^INV-/ })
      .nth(n - 1)
      .waitFor();

  const opening = await scriptTimeOf(async () => {
    await page.getByRole('tab', { name: 'Pesanan' }).click();
    await row(20);
  });
  const scrolling = await scriptTimeOf(async () => {
    for (const rows of [40, 60, 80, 100]) {
      await press(page, 'Tampilkan lebih banyak.*');
      await row(rows);
    }
  });
  const search = page.getByRole('textbox', { name: /^Cari pesanan/ });
  let keyTime;
  const searching = await scriptTimeOf(async () => {
    keyTime = await timeOfKeys(page, search, 'INV-10');
  });
  await page.context().close();
  return { opening, scrolling, searching, keyTime };
}

/** Compares the Orders tab of a shop with 200 orders and the same tab with 20,000 orders. */
export default async function orders(visit) {
  async function costsWith(count) {
    keepOrders(visit.shop.store, count);
    const rounds = [];
    while (rounds.length < ROUNDS) rounds.push(await costs(visit));
    return (name) => median(rounds.map((round) => round[name]));
  }
  const few = await costsWith(200);
  const many = await costsWith(20_000);
  const beside = (name, what) => ({
    what: `Orders, 20,000 beside 200: ${what}`,
    value: many(name) / few(name),
    unit: 'times',
    goal: 1.25,
    note: `${Math.round(many(name))} and ${Math.round(few(name))} ms of script`,
  });
  return [
    beside('opening', 'opening the tab'),
    beside('scrolling', 'down to row 100'),
    beside('searching', 'a search'),
    { what: 'Orders, 20,000: a key in the search', value: many('keyTime'), goal: 50 },
  ];
}
