import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { test } from './test';

test('a form that cannot be saved scrolls to the field with the error', async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await page.getByRole('tab', { name: 'Produk' }).click();
  await page.getByRole('button', { name: 'Tambah produk' }).click();
  const name = page.getByRole('textbox', { name: 'Nama produk' });
  await page.getByRole('textbox', { name: 'Catatan internal' }).fill('Dari pemasok baru');
  await expect(name).not.toBeInViewport();

  await page.getByRole('button', { name: 'Buat', exact: true }).click();
  await expect(page.getByText('Isi nama produk')).toBeInViewport();
  await expect(name).toBeInViewport();
});
