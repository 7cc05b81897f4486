import { once } from 'node:events';
import { Phone } from '../../phone/phone';
import { storedSession } from '../../sample-shop/storedSession';
import { build } from '../build.mjs';

const STARTS = 3;

async function codeRunUntil(text, phone) {
  const counts = [];
  for (let start = 0; start < STARTS; start += 1) {
    phone.start();
    while (!phone.read().some((line) => line.includes(text))) await once(phone, 'change');
    counts.push({ kilobytes: phone.ran.reduce((sum, size) => sum + size, 0) / 1024, modules: phone.ran.length });
    phone.stop();
  }
  // On a busy machine, code for later pages may run before the text appears, so return the smallest amount.
  return counts.reduce((least, count) => (count.kilobytes < least.kilobytes ? count : least));
}

const written = ({ kilobytes, modules }) => `${Math.round(kilobytes)} KB in ${modules} modules`;

/** Compares how much code the app and an empty page run at their start. */
export default async function phone({ shop, url }) {
  const empty = await codeRunUntil('Empty page', new Phone(await build('android', { entry: 'empty' }), url));
  const app = new Phone(await build('android'), url);
  const signIn = await codeRunUntil('Masuk ke tokomu', app);
  Object.assign(app.secrets, storedSession(shop, 'owner@melati.test'));
  const home = await codeRunUntil('Pendapatan', app);
  const beside = (what, code, goal) => ({
    what,
    value: code.kilobytes / empty.kilobytes,
    unit: 'times',
    goal,
    note: `${written(code)} against ${written(empty)}`,
  });
  return [
    beside('On the phone, beside an empty page: code until sign-in', signIn, 0.8),
    beside('The same until home', home, 0.9),
  ];
}
