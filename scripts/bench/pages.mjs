import { median, slowDown, timeOf } from './measure.mjs';

export const PAGES = ['Pelanggan', 'Kupon', 'Biaya', 'Supplier', 'Cabang', 'Rekening Bank', 'FAQ', 'Blog', 'Staf', 'Flash Sale'];
const ROUNDS = 3;

export const button = (page, name) => page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();

/** Opens a page from the More tab and goes back. Returns the result of `press`. */
export async function visitPage(page, name, press = (row) => row.click()) {
  await page.getByPlaceholder('Cari halaman atau pengaturan').fill(name);
  const outcome = await press(button(page, name));
  await page.waitForTimeout(450);
  await button(page, 'Back').click();
  return outcome;
}

const hasOpened = () => document.querySelector('[aria-label="Back"]')?.checkVisibility();

/** Measures how fast ten lists open if their code and rows are already loaded. */
export default async function pages(visit) {
  const page = await visit.open('/shop');
  for (const name of PAGES) await visitPage(page, name);

  await slowDown(page);
  const rounds = PAGES.map(() => []);
  for (let round = 0; round < ROUNDS; round += 1)
    for (const [at, name] of PAGES.entries())
      rounds[at].push(await visitPage(page, name, (row) => timeOf(page, () => row.click(), hasOpened)));
  await page.context().close();

  const times = rounds.map(median);
  const slowest = Math.max(...times);
  return [
    { what: 'A page opens, once its code is there: the middle of ten', value: median(times), goal: 100 },
    { what: 'A page opens: the slowest of them', value: slowest, goal: 100, note: PAGES[times.indexOf(slowest)] },
  ];
}
