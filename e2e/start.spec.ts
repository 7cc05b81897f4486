import { expect, type Page } from '@playwright/test';
import { signIn } from './signIn';
import { test } from './test';

const home = (page: Page) => page.getByRole('tab', { name: 'Beranda', selected: true });

test('whoever opens the app signs in, sees home, and is still signed in after a reload', async ({ page }) => {
  await page.goto('/products');
  await signIn(page, { password: 'wrong' });
  await expect(page.getByText('Email atau kata sandi salah')).toBeVisible();
  await signIn(page);
  await expect(home(page)).toBeVisible();
  await expect(page).toHaveURL(/\/$/);
  await page.reload();
  await expect(home(page)).toBeVisible();
});

test('new orders show at once; a session that the back end ends leads to sign-in with a notice', async ({ page, shop }) => {
  const connected = page.waitForEvent('websocket');
  await page.goto('/');
  await signIn(page);
  const socket = await connected;
  await socket.waitForEvent('framereceived', { predicate: ({ payload }) => String(payload).startsWith('40') });
  shop.announce('ORDER-NEW-1', { sales_id: 1, sales_no: 'A-1' });
  await expect(page.getByText('Pesanan baru masuk · #A-1')).toBeVisible();

  await page.getByRole('tab', { name: 'Lainnya' }).click();
  for (const session of shop.store.rows('sessions')) session.revoked = true;
  shop.announce('SHOP-REPORT-1');
  await expect(page.getByText('Sesi Anda telah berakhir. Silakan masuk lagi.')).toBeVisible();
  await expect(page).toHaveURL(/\/login$/);
  await signIn(page);
  await expect(home(page)).toBeVisible();
});
