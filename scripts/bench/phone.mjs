import { once } from 'node:events';
import { Phone } from '../../phone/phone';
import { storedSession } from '../../sample-shop/storedSession';
import { build } from '../build.mjs';

/** How much of the phone's app runs until a text is drawn. No busy machine disturbs these figures. */
async function codeUntil(text, phone) {
  phone.start();
  while (!phone.read().some((line) => line.includes(text))) await once(phone, 'change');
  const sizes = phone.ran;
  phone.stop();
  return { kilobytes: sizes.reduce((sum, size) => sum + size, 0) / 1024, modules: sizes.length };
}

const written = ({ kilobytes, modules }) => `${Math.round(kilobytes)} KB in ${modules} modules`;

/** What the phone has to run at its start, beside an empty page of the same tools. */
export default async function phone({ shop, url }) {
  const empty = await codeUntil('Empty page', new Phone(await build('android', { entry: 'empty' }), url));
  const app = new Phone(await build('android'), url);
  const signIn = await codeUntil('Masuk ke tokomu', app);
  Object.assign(app.secrets, storedSession(shop, 'owner@melati.test'));
  const home = await codeUntil('Pendapatan', app);
  const beside = (what, code, goal) => ({
    what,
    value: code.kilobytes / empty.kilobytes,
    unit: 'times',
    goal,
    note: `${written(code)} against ${written(empty)}`,
  });
  return [
    beside('On the phone, beside an empty page: code until sign-in', signIn, 1.25),
    beside('The same until home', home, 1.35),
  ];
}
