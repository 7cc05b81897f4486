import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { connection, seeHome } from './steps';
import { test } from './test';

test('the user signs in, sees home, and is still signed in after a reload', async ({ page }) => {
  await page.goto('/products');
  await signIn(page, { password: 'wrong' });
  await expect(page.getByText('Email atau kata sandi salah')).toBeVisible();
  await signIn(page);
  await seeHome(page);
  await expect(page).toHaveURL(/\/$/);
  await page.reload();
  await seeHome(page);
});

test('new orders appear at once, and a session that the back end ends leads to the sign-in page', async ({ page, shop }) => {
  const connected = connection(page);
  await page.goto('/');
  await signIn(page);
  await connected;
  shop.announce('ORDER-NEW-1', { sales_id: 1, sales_no: 'A-1' });
  await expect(page.getByText('Pesanan baru masuk · #A-1')).toBeVisible();

  await page.getByRole('tab', { name: 'Lainnya' }).click();
  for (const session of shop.store.rows('sessions')) session.revoked = true;
  shop.announce('SHOP-REPORT-1');
  await expect(page.getByText('Sesi Anda telah berakhir. Silakan masuk lagi.')).toBeVisible();
  await expect(page).toHaveURL(/\/login$/);
  await signIn(page);
  await seeHome(page);
});

test('a sign-out deletes all data, and the next user sees only their own shop', async ({ page, shop }) => {
  await page.goto('/');
  await signIn(page);
  await expect(page.getByText('Toko Melati')).toBeVisible();
  await expect(page.getByText(/^Rp/).first()).toBeVisible();
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('button', { name: 'Keluar' }).click();
  await expect(page.getByText('Keluar dari akun ini?')).toBeVisible();
  await page.getByRole('button', { name: 'Keluar' }).last().click();
  await expect(page).toHaveURL(/\/login$/);
  expect(await page.evaluate(() => Object.keys(localStorage))).toEqual([]);
  expect(shop.store.rows('sessions').at(-1)?.revoked).toBe(true);

  // Delay all reads, so that any amount on the screen would be from the previous user.
  let respond = () => {};
  const released = new Promise<void>((resolve) => {
    respond = resolve;
  });
  await page.route(/\/api\//, async (route) => {
    if (route.request().method() === 'GET') await released;
    await route.continue();
  });
  await signIn(page, { email: 'owner@kenanga.test' });
  await expect(page.getByText('Warung Kenanga')).toBeVisible();
  await expect(page.getByText(/^Rp/)).toHaveCount(0);
  respond();
  await expect(page.getByText(/^Rp/).first()).toBeVisible();
  await expect(page.getByText('Toko Melati')).toHaveCount(0);
});
