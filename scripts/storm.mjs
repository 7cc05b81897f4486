import { fork } from 'node:child_process';
import { createRequire } from 'node:module';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';

/**
 * Simulates sales with the till's real cart and checkout over an unreliable connection (src/pos/testing/storm).
 *   npm run storm -- --runs 100000 [--from 1] [--jobs 8]   prints the seed of each run that fails
 *   npm run storm -- --seed 4711                           prints that run, step by step
 *   --tills 2                                              a colleague at a second till changes and sells saved orders
 */
const text = { type: 'string' };
const { values } = parseArgs({ options: { runs: text, from: text, jobs: text, seed: text, tills: text } });
const [runs, from, tills] = [Number(values.runs ?? 2000), Number(values.from ?? 1), Number(values.tills ?? 1)];
/** Use a new shop after this many runs, because a shop with many orders is slow. */
const RUNS_A_SHOP = 500;

/** Loads the cart of the till, with simulated functions of the phone. */
function load() {
  const require = createRequire(import.meta.url);
  const device = {
    'expo-constants': {},
    '../src/platform/alert.ts': require('../src/pos/testing/storm/alerts.ts'),
    '../src/platform/toast.ts': { showToast() {} },
    '../src/platform/net/localServer.ts': { localServer: () => 'http://shop.test/' },
    '../src/platform/storage/keyValue.ts': require('../src/testing/device.ts').keyValue,
    '../src/platform/storage/largeValue.ts': require('../src/testing/device.ts').largeValue,
  };
  for (const [name, exports] of Object.entries(device)) require.cache[require.resolve(name)] = { exports, loaded: true };
  const { createShop } = require('../sample-shop/createShop.ts');
  const { openStormShop } = require('../src/pos/testing/storm/counter.ts');
  return { ...require('../src/pos/testing/storm/storm.ts'), openFreshShop: () => openStormShop(createShop()) };
}

async function replay(seed) {
  const { runStorm, openFreshShop } = load();
  const { failure, timeline } = await runStorm(await openFreshShop(), seed, tills);
  console.log(`${timeline()}\n\nSeed ${seed} ${failure ? 'fails' : 'holds'}`);
  return !failure;
}

async function work() {
  const { runStorm, openFreshShop } = load();
  let shop;
  for (let run = 0; run < runs; run++) {
    if (run % RUNS_A_SHOP === 0) shop = await openFreshShop();
    const { failure } = await runStorm(shop, from + run, tills);
    process.send({ seed: from + run, failure });
  }
  process.disconnect();
}

/** Distributes the seeds among the processors. */
async function storm() {
  const share = Math.ceil(runs / Number(values.jobs ?? Math.min(availableParallelism(), Math.ceil(runs / RUNS_A_SHOP))));
  const began = performance.now();
  let [done, failed] = [0, 0];
  const workers = Array.from({ length: Math.ceil(runs / share) }, (_, i) => {
    const args = ['--from', from + i * share, '--runs', Math.min(share, runs - i * share), '--tills', tills];
    const worker = fork(fileURLToPath(import.meta.url), args.map(String), { env: { ...process.env, STORM_WORKER: '1' } });
    worker.on('message', ({ seed, failure }) => {
      if (failure) console.log(`Seed ${seed}: ${failure}`);
      failed += failure ? 1 : 0;
      if (++done % 10_000 === 0 && done < runs) console.log(`${done} runs, ${failed} failed so far`);
    });
    return new Promise((resolve) => worker.on('close', resolve));
  });
  await Promise.all(workers);
  console.log(`${done} of ${runs} runs, ${failed} failed (${Math.round((performance.now() - began) / 1000)} s)`);
  return done === runs && failed === 0;
}

if (process.env.STORM_WORKER) await work();
else process.exitCode = (await (values.seed ? replay(Number(values.seed)) : storm())) ? 0 : 1;
