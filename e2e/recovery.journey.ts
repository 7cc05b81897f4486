import { expect } from '@playwright/test';
import { signIn } from './signIn';
import { seeHome } from './steps';
import { test } from './test';

test('a user resets a forgotten password with the code in an e-mail, and signs in with the new password', async ({
  page,
  shop,
}) => {
  await page.goto('/');
  await signIn(page, { password: 'forgotten' });
  await page.getByText('Lupa kata sandi?').click();
  await page.getByRole('button', { name: 'Kirim kode reset' }).waitFor();
  await page.getByLabel('Email').last().fill('owner@melati.test');
  await page.getByRole('button', { name: 'Kirim kode reset' }).click();

  await expect(page.getByLabel('Digit 1 dari 6')).toBeFocused();
  const code = String(shop.mails[0].text.match(/\d{6}/));
  const slip = (Number(code[1]) + 1) % 10;
  await page.keyboard.type(`${code[0]}${slip}`);
  await page.keyboard.press('Backspace');
  await page.keyboard.type(code.slice(1));

  await page.getByLabel('Kata sandi baru').fill('kemangi');
  await page.getByLabel('Ulangi kata sandi').fill('kemangi');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Masuk sekarang' }).click();

  await expect(page.getByText('Email atau kata sandi salah')).toBeHidden();
  await signIn(page, { password: 'kemangi' });
  await seeHome(page);
});
