import { testShop } from '@/testing/shop';
import { openStormShop } from './counter';
import { runStorm } from './storm';

jest.mock('@/platform/alert', () => require('./alerts'));
jest.mock('@/platform/toast');

const RUNS = 400;

test('over an unreliable connection, each order is placed once and contains what the screen showed', async () => {
  const counter = await openStormShop(testShop());
  const failures: string[] = [];
  for (let seed = 1; seed <= RUNS; seed++) {
    const { failure } = await runStorm(counter, seed);
    if (failure) failures.push(`npm run storm -- --seed ${seed}: ${failure}`);
  }
  expect(failures).toEqual([]);
}, 300_000);
