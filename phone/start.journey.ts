import { expect } from '@playwright/test';
import { signIn } from './steps';
import { test } from './test';

test('whoever signs in sees home, and the app starts anew with the same session', async ({ phone, shop }) => {
  const sessions = shop.store.rows('sessions');
  phone.start();
  await signIn(phone, { password: 'wrong' });
  await phone.see('Email atau kata sandi salah');
  await signIn(phone);
  await phone.see('Toko Melati');
  const opened = sessions.length;
  phone.start();
  await phone.see('Toko Melati');
  expect(sessions).toHaveLength(opened);
});

test('a link from a mail starts the app on its own page for whoever is signed out', async ({ phone }) => {
  for (const [path, text] of [
    ['/register', 'Buka toko online-mu'],
    ['/reset-password/x', 'Buat kata sandi baru'],
    ['/email-verification/x', 'Verifikasi gagal'],
  ]) {
    phone.stop();
    await phone.open(path);
    await phone.see(text);
  }
});

test('recovery codes that were handed to another app leave no copy after the next start', async ({ phone }) => {
  const copy = 'file:///cache/korvanta-recovery-codes.csv';
  phone.files.set(copy, Buffer.from('recovery_code'));
  phone.start();
  await phone.settled();
  expect(phone.files.has(copy)).toBe(false);
});
