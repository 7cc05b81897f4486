import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { seeHome } from './steps';
import { test } from './test';

test('the sales report shows the last 30 days or the last 7 days', async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await seeHome(page);
  await page.goto('/reports');
  await page.getByText('Penjualan', { exact: true }).click();
  await expect(page.getByText('Performa Penjualan · 30 hari')).toBeVisible();
  const monday = page.getByText('Sen', { exact: true });
  await expect(monday).toBeHidden();
  await page.getByRole('button', { name: '7 hari' }).filter({ visible: true }).click();
  await expect(page.getByText('Performa Penjualan · 7 hari')).toBeVisible();
  await expect(monday).toBeVisible();
});
