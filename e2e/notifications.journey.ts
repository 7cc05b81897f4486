import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { test } from './test';

test('the bell opens the notifications, and a notification opens the right page', async ({ page, shop }) => {
  const unread = shop.store.rows('notifications').filter((row) => row.shop_id === 1 && !row.recipients_read).length;
  await page.goto('/');
  await signIn(page);
  await page.getByRole('button', { name: `Notifications, ${unread} unread` }).click();
  await page.getByText('Kopi Bubuk 250 g tersisa 3.').click();
  await expect(page).toHaveURL(/\/stock-alerts$/);
  await expect(page.getByText('Peringatan Stok', { exact: true })).toBeVisible();

  await page.goBack();
  await page.getByRole('button', { name: 'Tandai semua dibaca' }).click();
  await expect(page.getByRole('button', { name: 'Tandai semua dibaca' })).toBeDisabled();
  expect(shop.store.rows('notifications').every((row) => row.shop_id !== 1 || row.recipients_read)).toBe(true);
});
