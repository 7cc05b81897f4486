import { heldBy } from './measure.mjs';
import { button, PAGES, visitPage } from './pages.mjs';

const [EARLY, LATE] = [20, 200];

/** Runs in the page. Keeps all pending timers in `window.timers`. */
function countTimers() {
  const timers = new Set();
  const { setTimeout: later, setInterval: every, clearTimeout: clear } = window;
  const noted = (id) => timers.add(id) && id;
  const forget = (id) => {
    timers.delete(id);
    clear(id);
  };
  Object.assign(window, {
    timers,
    setTimeout(run, ...rest) {
      const id = later((...values) => timers.delete(id) && run(...values), ...rest);
      return noted(id);
    },
    setInterval: (...values) => noted(every(...values)),
    clearTimeout: forget,
    clearInterval: forget,
  });
}

async function open(visit, path) {
  const page = await visit.newWindow();
  await page.addInitScript(countTimers);
  await page.goto(path);
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  return page;
}

/** Compares memory, listeners and timers after 20 calls and after 200 calls of `act`. */
async function growth(page, what, act) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  async function held() {
    await page.waitForTimeout(6000);
    return { ...(await heldBy(devtools)), timers: await page.evaluate('timers.size') };
  }
  let early;
  for (let round = 0; round < LATE; round += 1) {
    if (round === EARLY) early = await held();
    await act(round);
  }
  const late = await held();
  return Object.keys(late).map((key) => ({
    what: `After ${LATE} ${what}, beside ${EARLY}: ${key}`,
    value: (late[key] + 1) / (early[key] + 1),
    unit: 'times',
    goal: 1.25,
    note: `${late[key]} and ${early[key]}`,
  }));
}

async function pageChanges(visit) {
  const page = await open(visit, '/shop');
  return growth(page, 'page changes', (round) => visitPage(page, PAGES[round % PAGES.length]));
}

async function sales(visit) {
  visit.shop.store.where('products', 'product_name', 'Baterai AA Isi 4')[0].stock = 10 * LATE;
  const page = await open(visit, '/pos');
  const press = (name) => button(page, name).click();
  await press('Penjualan baru');
  return growth(page, 'sales', async () => {
    for (const name of [/^Tambah.*Baterai AA/, /^Lihat pesanan/, /^Bayar Rp/]) await press(name);
    await page.getByRole('dialog').getByLabel('Terima 20000').click();
    await page.getByTestId('slip-guard').first().waitFor({ state: 'detached' });
    await press('Konfirmasi & bayar');
    await page.getByText('Lunas • Tunai').waitFor();
    await press(/^Pesanan baru/i);
  });
}

/** Checks that a long working day does not leak memory, listeners or timers. Takes about ten minutes. */
export default async function longDay(visit) {
  return (await Promise.all([pageChanges(visit), sales(visit)])).flat();
}
