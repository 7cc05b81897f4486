import { PINS, readyCode } from '../sample-shop/data/pins';
import { signInTill } from './steps';
import { test } from './test';

test.use({ app: process.env.KORVANTA_TILL });

test('the till app can be enrolled and locked, and asks for a PIN after a restart', async ({ phone }) => {
  phone.start();
  await signInTill(phone);
  await phone.press('Settings', 'Staff & PIN');
  await phone.type('Enrolment code', readyCode(1));
  await phone.press('Enrol this till', 'Lock');
  await phone.see('Choose your name');
  phone.start();
  await phone.press('Kiki Kasir', ...PINS.CASHIER);
  await phone.see("Today's sales");
});
