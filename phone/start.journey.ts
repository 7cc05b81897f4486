import { expect } from '@playwright/test';
import { signIn } from './steps';
import { test } from './test';

test('the user sees home after the sign-in, and stays signed in after a restart of the app', async ({ phone, shop }) => {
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

test('a link in an e-mail starts the app on the right page, even if the user is signed out', async ({ phone }) => {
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

test('the file with shared recovery codes is deleted at the next start', async ({ phone }) => {
  const copy = 'file:///cache/korvanta-recovery-codes.csv';
  phone.files.set(copy, Buffer.from('recovery_code'));
  phone.start();
  await phone.settled();
  expect(phone.files.has(copy)).toBe(false);
});
