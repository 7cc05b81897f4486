import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { connection, seeHome } from './steps';
import { test } from './test';

test('whoever opens the app signs in, sees home, and is still signed in after a reload', async ({ page }) => {
  await page.goto('/products');
  await signIn(page, { password: 'wrong' });
  await expect(page.getByText('Email atau kata sandi salah')).toBeVisible();
  await signIn(page);
  await seeHome(page);
  await expect(page).toHaveURL(/\/$/);
  await page.reload();
  await seeHome(page);
});

test('new orders show at once; a session that the back end ends leads to sign-in with a notice', async ({ page, shop }) => {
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

test('whoever signs out leaves nothing behind, and the next account sees its own shop', async ({ page, shop }) => {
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

  // What shows before the shop answers could only be left over.
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route(/\/api\//, async (route) => {
    if (route.request().method() === 'GET') await answered;
    await route.continue();
  });
  await signIn(page, { email: 'owner@kenanga.test' });
  await expect(page.getByText('Warung Kenanga')).toBeVisible();
  await expect(page.getByText(/^Rp/)).toHaveCount(0);
  answer();
  await expect(page.getByText(/^Rp/).first()).toBeVisible();
  await expect(page.getByText('Toko Melati')).toHaveCount(0);
});
