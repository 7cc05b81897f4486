import { PINS, readyCode } from '../sample-shop/data/pins';
import { test } from './test';

test.use({ app: process.env.KORVANTA_TILL });

test('a till of its own is enrolled and locked, and asks for a PIN when it starts anew', async ({ phone }) => {
  phone.start();
  await phone.type('Shop username', 'melati');
  await phone.type('Staff username', 'kasir.melati');
  await phone.type('Password', 'korvanta-demo');
  await phone.press('Sign in', 'Settings', 'Staff & PIN');
  await phone.type('Enrolment code', readyCode(1));
  await phone.press('Enrol this till', 'Lock');
  await phone.see('Choose your name');
  phone.start();
  await phone.press('Kiki Kasir', ...PINS.CASHIER);
  await phone.see("Today's sales");
});
