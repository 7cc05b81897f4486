import { expectReadable, PATHS, SIGNED_OUT, visitorOf } from '../e2e/pages';
import { storeSession } from './steps';
import { test } from './test';

for (const path of PATHS)
  test(`${path} opens`, async ({ phone, shop }) => {
    if (!SIGNED_OUT.includes(path)) storeSession(phone, shop, visitorOf(path));
    // Pages about one record need an id.
    await phone.open(`${path}?id=1`);
    expectReadable(phone.read().join('\n'));
  });
