import type { Page } from '@playwright/test';

export async function signIn(page: Page, { email = 'owner@melati.test', password = 'korvanta-demo' } = {}) {
  await page.getByLabel('Email').fill(email);
  await page.getByRole('textbox', { name: 'Kata sandi' }).fill(password);
  await page.getByRole('button', { name: 'Masuk', exact: true }).click();
}
