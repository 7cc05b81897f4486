import { expect, type Page } from '@playwright/test';
import { URI } from 'otpauth';
import { scan } from './scan';
import { signIn } from './signIn';
import { press } from './steps';
import { test } from './test';

const signedIn = (page: Page) => expect(page).not.toHaveURL(/login/);

test('two-step verification works with an authenticator and with recovery codes', async ({ page, browser, baseURL }) => {
  test.slow();
  const email = 'owner@kenanga.test';
  async function onAnotherDevice(code: () => string, { recovery = false } = {}) {
    const other = await browser.newPage({ baseURL, locale: 'id-ID' });
    await other.goto('/login');
    await signIn(other, { email });
    await expect(other.getByText('Verifikasi dua langkah')).toBeVisible();
    if (recovery) await other.getByText('Pakai kode pemulihan').click();
    await other.getByRole('textbox').last().fill(code());
    // A code of six digits is submitted automatically.
    if (recovery) await press(other, 'Verifikasi');
    return other;
  }

  await page.goto('/login');
  await signIn(page, { email });
  await signedIn(page);
  await page.goto('/security');
  await press(page, 'Aktifkan verifikasi dua langkah');
  const authenticator = URI.parse(await scan(page, page.getByRole('img', { name: 'Kode QR untuk autentikator' })));
  await press(page, 'Lanjut');
  await page.getByLabel('Kode 6 digit').fill(authenticator.generate());
  await press(page, 'Aktifkan');
  const recoveryCode = await page
    .getByText(/^\w{5}-\w{5}$/)
    .first()
    .innerText();

  // The Escape key must not close the sheet with the recovery codes.
  await page.keyboard.press('Escape');
  await page.getByRole('checkbox', { name: 'Saya sudah menyimpan kode ini' }).click();
  await press(page, 'Selesai');
  await expect(page.getByText('Sisa kode pemulihan: 10.')).toBeVisible();

  const withCode = await onAnotherDevice(() => authenticator.generate());
  await signedIn(withCode);
  const rescued = await onAnotherDevice(() => recoveryCode, { recovery: true });
  await signedIn(rescued);
  await rescued.close();
  const again = await onAnotherDevice(() => recoveryCode, { recovery: true });
  await expect(again.getByText(/^Kode salah/)).toBeVisible();
  await again.close();

  await page.reload();
  await expect(page.getByText('Sisa kode pemulihan: 9.')).toBeVisible();
  await press(page, 'Keluarkan semua perangkat lain');
  await press(page, 'Keluarkan');
  await expect(page.getByText('2 perangkat dikeluarkan')).toBeVisible();
  await withCode.reload();
  await expect(withCode).toHaveURL(/login/);
  await withCode.close();
  await page.reload();
  await expect(page.getByText('Perangkat ini')).toBeVisible();
});
