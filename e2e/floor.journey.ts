/*
 * An owner with a phone and a till with a wide window work on the same restaurant at the same
 * time. The owner routes a dish to the grill and drags a table on the floor plan; the till then
 * seats guests at that table, orders the dish and shows both changes. The steps build on each
 * other: the table is dragged but not yet saved when the order is placed, and the kitchen ticket
 * at the end comes from that order.
 */
import { expect, type Page } from '@playwright/test';
import { openTill } from './restaurant';
import { signIn } from './signIn';
import { button, openTab, press } from './steps';
import { test } from './test';

test.use({ viewport: { width: 390, height: 800 }, hasTouch: true });

/** Drags with a finger, because the test checks that the drag does not scroll the page. A mouse would never scroll it. */
async function drag(page: Page, from: { x: number; y: number }, dx: number, dy: number, whileHeld: () => Promise<void>) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  // Repeat the last move with tiny changes, because the gesture library ignores some moves.
  for (const step of [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 10.05, 10]) {
    // Goes to a share of the way: for 40 and -50, step 5 is at +20 and -25. Step 10.05 overshoots
    // to +40.2 and -50.25, and the last step returns to the exact target.
    const touchPoints = [{ x: from.x + (dx * step) / 10, y: from.y + (dy * step) / 10 }];
    await browser.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  // Runs the checks before the finger is lifted, so they see the table during the drag and not
  // after it.
  await whileHeld();
  await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('the settings of tables and kitchen in the dashboard apply to the till', async ({ page: owner, shop, browser, baseURL }) => {
  test.slow();
  const tables = shop.store.rows('fnb-tables');
  const table = tables.find((row) => row.table_number === 'A6')!;
  // The loop ends because `tables` is the store's own list, which grows with each added row. The
  // length also gives each new table a different number.
  while (tables.length < 60)
    shop.store.add('fnb-tables', { ...table, id: undefined, table_number: `Z${tables.length}`, note: '[[table-layout]]' });

  await owner.goto('/');
  await signIn(owner, { email: 'owner@kenanga.test' });
  await expect(owner.getByText('Kasir', { exact: true })).toBeVisible();
  // A page made from `browser` has its own storage, so the till does not share the sign-in of the
  // owner.
  const till = await browser.newPage({ baseURL, viewport: { width: 1180, height: 820 }, hasTouch: false });
  await Promise.all([owner.goto('/kitchen-routing'), openTill(till, 'Meja')]);

  await test.step('a dish is routed to the grill', async () => {
    await owner.getByPlaceholder('Cari produk').fill('gurame goreng');
    await press(owner, /^Gurame Goreng/);
    await owner.getByRole('dialog').getByText('Bakaran').click();
    await expect(owner.getByText('Aturan produk: Bakaran')).toBeVisible();
  });

  await test.step('a table among sixty follows the finger, and the page does not scroll', async () => {
    await owner.goto('/fnb-tables');
    await owner.getByText('Denah', { exact: true }).click();
    const box = button(owner, 'Table A6');
    // A trial click does not press anything. It scrolls the table into view and waits until it is
    // still and uncovered, so the positions measured next stay valid.
    await box.click({ trial: true });
    const floor = (await owner.getByTestId('floor').boundingBox())!;
    const before = (await box.boundingBox())!;
    await drag(owner, { x: before.x + 10, y: before.y + 10 }, 40, -50, async () => {
      // The table must move exactly as far as the finger. The next check finds the floor plan in
      // its old place, so the page has not scrolled along.
      await expect.poll(async () => Math.round((await box.boundingBox())!.y - before.y)).toBe(-50);
      expect(await owner.getByTestId('floor').boundingBox()).toEqual(floor);
    });
    await expect(owner.getByText('1 unsaved')).toBeVisible();
  });

  await test.step('guests order at the table, and the table stays occupied when the map is saved', async () => {
    await press(till, 'Meja A6', 'Mulai Pesanan di Meja Ini');
    await till.getByPlaceholder('Cari atau scan produk').fill('Gurame Goreng');
    await press(till, /^Tambah.*Gurame Goreng/, /^Bayar Rp/, 'Konfirmasi & bayar');
    await expect(till.getByText('Informasi Meja')).toBeVisible();
    // The owner's page loaded the map before the guests arrived. Saving it must store the new
    // position without setting the table back to free.
    await press(owner, 'Save Map');
    await expect(owner.getByText('Floor map saved.')).toBeVisible();
    expect(table.status).toBe('OCCUPIED');
  });

  await test.step('the till shows the table at its new position', async () => {
    // Reads the position from the owner's form, so the till is compared with what was saved and
    // not with a fixed number.
    const [x, y] = await Promise.all(['X position', 'Y position'].map((name) => owner.getByLabel(name).inputValue()));
    expect(Number(x)).toBeGreaterThan(600);
    await press(till, 'Kembali');
    await openTab(till, 'Meja');
    await till.getByText('Denah Meja', { exact: true }).click();
    await expect(button(till, 'Meja A6')).toHaveCSS('left', `${x}px`);
    await expect(button(till, 'Meja A6')).toHaveCSS('top', `${y}px`);
  });

  await test.step('the dish appears on the screen of the grill, and not on that of another station', async () => {
    await openTab(till, 'Dapur');
    const ticket = till.getByRole('heading', { name: /^Meja A6/ });
    await till.getByText('Dapur Utama', { exact: true }).first().click();
    // Wait for another table's ticket first. Otherwise the missing A6 could just mean that the
    // list had not loaded yet.
    await expect(till.getByRole('heading', { name: /^Meja A3/ })).toBeVisible();
    await expect(ticket).toHaveCount(0);
    await till.getByText('Bakaran', { exact: true }).first().click();
    await expect(ticket).toBeVisible();
  });
  await till.close();
});
