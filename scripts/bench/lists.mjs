import { build } from '../build.mjs';
import { startVisit } from '../openApp.mjs';
import { median, slowDown, timeOf, timeOfKeys } from './measure.mjs';

const ROWS = 10_000;
const WORDS = ['kopi', 'teh', 'gula', 'beras', 'sabun', 'minyak', 'susu'];

/** Measures a page that loads all of its rows at once and searches them without the back end. */
async function longList(visit) {
  for (let i = 1; i <= ROWS; i += 1)
    visit.shop.store.add('product-category-groups', {
      shop_id: 1,
      group_name: `Grup ${WORDS[i % WORDS.length]} ${i}`,
      sort_order: -i,
    });
  const page = await visit.open('/groups');
  const more = page.locator('[aria-label^="Tampilkan lebih banyak"]');
  await more.waitFor();
  await slowDown(page);

  const times = [];
  for (let shown = 20; shown <= 540; shown += 20) {
    await more.scrollIntoViewIfNeeded();
    await page.waitForTimeout(200);
    const hasGrown = (label) => !document.querySelector(`[aria-label="${label}"]`);
    times.push(await timeOf(page, () => more.click(), hasGrown, await more.getAttribute('aria-label')));
  }
  const key = await timeOfKeys(page, page.locator('[aria-label="Cari grup"]'), 'kopi 123');
  const [first, last] = [median(times.slice(0, 5)), median(times.slice(-5))];
  return [
    { what: 'A list of 10,000: a key in its search', value: key, goal: 50 },
    { what: 'A list of 10,000: "show more" at row 20', value: first },
    // "Show more" should take as long at row 500 as at row 20. The goal allows 25% more, because measurements are inexact.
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

export default async function lists(given) {
  // The benchmark needs the page /gallery, which a release does not contain.
  const isAppFromBundler = process.env.KORVANTA_APP?.startsWith('http');
  const visit = isAppFromBundler ? given : await startVisit({ app: await build('web', { entry: 'gallery' }) });
  try {
    return [...(await longList(visit)), ...(await longSelect(visit))];
  } finally {
    if (visit !== given) await visit.close();
  }
}
