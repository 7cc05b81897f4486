import { expect } from '@playwright/test';
import { scan } from './scan';
import { signIn } from './signIn';
import { press } from './steps';
import { test } from './test';

test('a campaign gets a link, a customer scans the QR code of the link, and the analytics show the click', async ({ page }) => {
  test.slow();
  await page.goto('/login');
  await signIn(page, { email: 'owner@kenanga.test' });
  await expect(page).not.toHaveURL(/login/);
  await page.goto('/marketing');

  await press(page, 'Kampanye baru');
  await page.getByPlaceholder('Weekend promo launch').fill('Menu Baru');
  await press(page, 'Create Campaign');
  // Wait until the form has closed, because a closing sheet swallows the click.
  await expect(page.getByPlaceholder('Weekend promo launch')).toHaveCount(0);
  await press(page, 'Create Link');
  await page.getByRole('textbox', { name: 'Target URL' }).fill('kenanga.example/menu');
  const preview = await page.getByText(/utm_campaign=menu-baru/).innerText();
  await press(page, 'Create Link');
  await press(page, 'QR');

  const code = page.getByRole('img', { name: 'QR code' });
  await expect(code).toBeInViewport({ ratio: 1 });
  const opened = await page.request.get(await scan(page, code), { maxRedirects: 0 });
  expect(opened.headers().location).toBe(preview);

  await page.reload();
  await expect(page.getByText('1 clicks · 1 links')).toBeVisible();
  await expect(page.getByText('Top campaigns by clicks')).toBeVisible();
});
