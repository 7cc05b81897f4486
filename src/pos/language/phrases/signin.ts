import type { PhrasePair } from '../phrases';

/** Where staff sign in at a till of their own. */
export const signin: PhrasePair[] = [
  ['Masuk', 'Sign in'],
  ['Pakai akun staf Anda di toko ini.', 'Use your staff account for this shop.'],
  ['Nama pengguna toko', 'Shop username'],
  ['toko-anda', 'your-shop'],
  ['Nama pengguna staf', 'Staff username'],
  ['kasir-01', 'cashier-01'],
  ['Kata sandi', 'Password'],
  ['Isi nama pengguna toko, nama pengguna staf, dan kata sandi.', 'Fill in the shop username, staff username and password.'],
];
