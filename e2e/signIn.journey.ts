import { expect, type Page } from '@playwright/test';
import { PASSWORD, TOTP_SECRET } from '../sample-shop/data/shops';
import { totp } from '../sample-shop/totp';
import { field } from './steps';
import { test } from './test';

async function signIn(page: Page, email: string, password: string) {
  await field(page, 'Email').fill(email);
  await field(page, 'Kata sandi').fill(password);
  await page.getByRole('button', { name: 'Masuk', exact: true }).click();
}

const expectHome = async (page: Page, shopName: string) => {
  await expect(page.getByText(shopName).first()).toBeVisible();
  expect(new URL(page.url()).pathname).toBe('/');
};

test('an owner signs in with two factors', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'owner@dahlia.test', PASSWORD);
  await field(page, 'Verifikasi dua langkah').fill(totp(TOTP_SECRET));
  await expectHome(page, 'Studio Dahlia');
});

test('a new owner opens a gym, confirms the e-mail address and signs in', async ({ page, shop }) => {
  await page.goto('/login');
  await page.getByText('Daftar gratis').click();
  await page.getByRole('radio', { name: /^Gym/ }).click();
  await field(page, 'Nama toko').fill('Gym Flamboyan');
  await field(page, 'Username toko').fill('melati');
  await field(page, 'Email').fill('owner@flamboyan.test');
  await field(page, 'Kata sandi').fill('rahasia-baru');
  await field(page, 'Ulangi kata sandi').fill('rahasia-baru');
  const create = page.getByRole('button', { name: 'Daftar sekarang' });
  await create.click();
  await expect(page.getByText('Username toko ini sudah dipakai')).toBeVisible();
  await field(page, 'Username toko').fill('flamboyan');
  // The first click removes the error. The button must stay in place, or the second click would hit the links below.
  await create.dblclick();

  await expect(page.getByText('Masukkan kode verifikasi')).toBeVisible();
  const [code] = shop.mails[0].text.match(/\d{6}/)!;
  await field(page, 'Digit 1 dari 6').fill(code);
  await page.getByRole('button', { name: 'Lanjut ke halaman masuk' }).click();
  await signIn(page, 'owner@flamboyan.test', 'rahasia-baru');
  await expectHome(page, 'Gym Flamboyan');
  expect(shop.store.rows('shops').at(-1)?.modules).toHaveProperty('checkin');
});
