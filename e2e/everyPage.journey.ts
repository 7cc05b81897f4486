import AxeBuilder from '@axe-core/playwright';
import { expect, type Page, type Route } from '@playwright/test';
import { storedSession } from '../sample-shop/storedSession';
import { followLoading } from './loading';
import { expectReadable, PATHS, SIGNED_OUT, visitorOf } from './pages';
import { test } from './test';

const LOOKS_EMPTY = /^(Belum ada|Tidak ada) (?!koneksi|jawaban|sambungan|PIN$).*/m;

const FAILURES: Record<string, (route: Route) => Promise<void>> = {
  'every request fails': (route) => route.abort(),
  'every body is null': (route) => route.fulfill({ contentType: 'application/json', body: 'null' }),
};

/** Opens a path, waits until the page has loaded, and returns its text. */
async function read(page: Page, path: string): Promise<string> {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  const stillLoading = followLoading(page);
  // Pages about one record need an id.
  await page.goto(`${path}?id=1`);
  await expect.poll(stillLoading, { intervals: [400], timeout: 45_000 }).toBe('no');

  expect(errors).toEqual([]);
  const text = await page.locator('body').innerText();
  expectReadable(text);
  return text;
}

/** Returns the texts that are cut off at the right edge of the window. Texts in a box that scrolls sideways do not count. */
const textsCutOff = () =>
  [...document.querySelectorAll('[dir=auto], input')]
    .filter((element) => element.checkVisibility() && element.getBoundingClientRect().right > innerWidth + 1)
    .filter((element) => {
      for (let around = element.parentElement; around; around = around.parentElement)
        if (/auto|scroll/.test(getComputedStyle(around).overflowX)) return false;
      return true;
    })
    .map((element) => element.textContent);

test.use({ viewport: { width: 360, height: 640 } });

for (const path of PATHS)
  test.describe(path, () => {
    test.beforeEach(async ({ context, shop }) => {
      if (SIGNED_OUT.includes(path)) return;
      const stored = storedSession(shop, visitorOf(path));
      await context.addInitScript((values) => window === top && Object.assign(localStorage, values), stored);
    });

    test('opens, fits on a small phone and works with a screen reader', async ({ page }) => {
      await read(page, path);
      expect(await page.evaluate(() => document.documentElement.scrollWidth - innerWidth)).toBe(0);
      expect(await page.evaluate(textsCutOff)).toEqual([]);
      const { violations } = await new AxeBuilder({ page }).withTags(['wcag2a', 'wcag21a']).analyze();
      expect(violations.map(({ id, nodes }) => `${id}: ${nodes[0].html}`)).toEqual([]);
    });

    test('neither crashes nor looks empty if all requests fail', async ({ context }) => {
      // Each page waits before it repeats its failed requests. Test all kinds of failure at the same time, to wait only once.
      await Promise.all(
        Object.entries(FAILURES).map(([what, respond]) =>
          test.step(what, async () => {
            const page = await context.newPage();
            await page.route(/\/api\//, respond);
            expect(await read(page, path)).not.toMatch(LOOKS_EMPTY);
            if (!SIGNED_OUT.includes(path)) await expect(page).not.toHaveURL(/\/login/);
          }),
        ),
      );
    });
  });
