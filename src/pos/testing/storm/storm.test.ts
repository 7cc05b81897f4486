import { testShop } from '@/testing/shop';
import { openStormShop } from './counter';
import { runStorm } from './storm';

jest.mock('@/platform/alert', () => require('./alerts'));

/** Each of these seeds has found a fault that the first 400 seeds do not find. */
const RARE = [1398, 2028, 32592, 48821, 216753];
const SEEDS = [...Array.from({ length: 400 }, (_, i) => i + 1), ...RARE];

test('over an unreliable connection, each order is placed once and contains what the screen showed', async () => {
  const counter = await openStormShop(testShop());
  const failures: string[] = [];
  for (const seed of SEEDS) {
    const { failure } = await runStorm(counter, seed);
    if (failure) failures.push(`npm run storm -- --seed ${seed}: ${failure}`);
  }
  expect(failures).toEqual([]);
}, 300_000);
