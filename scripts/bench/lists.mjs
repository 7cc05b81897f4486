import { build } from '../build.mjs';
import { startVisit } from '../openApp.mjs';
import { median, slowDown, timeOf, timeOfKeys } from './measure.mjs';

const ROWS = 10_000;
const WORDS = ['kopi', 'teh', 'gula', 'beras', 'sabun', 'minyak', 'susu'];

/** The page that all others are copied from, with thousands of rows behind it. */
async function examplePage(visit) {
  for (let i = 1; i <= ROWS; i += 1)
    visit.shop.store.add('example-shelves', {
      shop_id: 1,
      name: `Rak ${WORDS[i % WORDS.length]} ${i}`,
      capacity: i,
      is_active: i % 9 ? 1 : 0,
    });
  const page = await visit.open('/gallery/example');
  const more = page.locator('[aria-label^="Tampilkan lebih banyak"]');
  await more.waitFor();
  await slowDown(page);

  const search = page.locator('[aria-label="Cari rak"]');
  const key = await timeOfKeys(page, search, 'kopi 123');
  await search.fill('');
  await page.getByText(`Muat ${ROWS} barang`).waitFor();

  const times = [];
  for (let shown = 20; shown <= 540; shown += 20) {
    await more.scrollIntoViewIfNeeded();
    await page.waitForTimeout(200);
    const hasGrown = (label) => !document.querySelector(`[aria-label="${label}"]`);
    times.push(await timeOf(page, () => more.click(), hasGrown, await more.getAttribute('aria-label')));
  }
  const [first, last] = [median(times.slice(0, 5)), median(times.slice(-5))];
  return [
    { what: 'A list of 10,000: a key in its search', value: key, goal: 50 },
    { what: 'A list of 10,000: "show more" at row 20', value: first },
    // A quarter is left for the noise of measuring.
    { what: 'A list of 10,000: "show more" at row 500, beside that', value: last / first, unit: 'times', goal: 1.25 },
  ];
}

async function longSelect(visit) {
  const page = await visit.open('/gallery?show=crud');
  const field = page.locator('[aria-label="Rak"]');
  await field.scrollIntoViewIfNeeded();
  await slowDown(page);
  const times = [];
  for (let round = 0; round < 5; round += 1) {
    times.push(
      await timeOf(
        page,
        () => field.click(),
        () => document.querySelector('[aria-label="Rak 1"]'),
      ),
    );
    await page.locator('[aria-label="Rak 1"]').click();
    await page.locator('[aria-label="Rak 1"]').waitFor({ state: 'detached' });
  }
  return [{ what: 'A select of 5,000 opens', value: median(times), goal: 200 }];
}

/** A release has no gallery: unless a running bundler is named, this measures a build that does. */
export default async function lists(given) {
  const visit = process.env.KORVANTA_APP?.startsWith('http')
    ? given
    : await startVisit({ app: await build('web', { entry: 'gallery' }) });
  try {
    return [...(await examplePage(visit)), ...(await longSelect(visit))];
  } finally {
    if (visit !== given) await visit.close();
  }
}
