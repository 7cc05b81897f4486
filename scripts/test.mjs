import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { install, root } from './install.mjs';

/** Every test there is: types, lint, units and screens, the bundles, journeys on the phone and in a browser. Ends with one line of counts. */
install();
const { build, codeOf, compile, run } = await import('./build.mjs');
const { browser } = await import('./browser.mjs');
const CHROMIUM = await browser();

const TILL = { entry: 'till' };
const cache = `${root}.cache`;
rmSync(cache, { recursive: true, force: true });
mkdirSync(cache);
const total = { passed: 0, failed: 0 };

function count(name, passed, failed, started) {
  total.passed += passed;
  total.failed += failed;
  console.log(`${name}: ${passed} passed, ${failed} failed (${Math.round((Date.now() - started) / 1000)} s)`);
}

/** One step that either works or does not. */
async function step(name, work) {
  const started = Date.now();
  const log = await work().catch((error) => String(error.message));
  const failed = typeof log === 'string' && log !== '';
  if (failed) console.log(`\n${name}:\n${log}`);
  count(name, failed ? 0 : 1, failed ? 1 : 0, started);
}

/** Of the dashboard's router, its cache and its menu. */
const DASHBOARD_MARKS = ['ExpoRoot', 'QueryClientProvider', 'Cari halaman atau pengaturan'];

/** Answers what is wrong: each mark stands in the dashboard's code, and none in the till's. */
async function tillIsAlone() {
  const [dashboard, till] = [await build('android'), await build('android', TILL)].map((folder) =>
    readFileSync(codeOf(folder), 'utf8'),
  );
  const wrong = DASHBOARD_MARKS.filter((mark) => till.includes(mark) || !dashboard.includes(mark));
  return wrong.map((mark) => `"${mark}" should be in the dashboard only`).join('\n');
}

/** A runner that leaves its own counts in a file. */
async function suite(name, args, env, file, read) {
  const started = Date.now();
  const log = await run('npx', args, env);
  let passed = 0;
  let failed = 0;
  try {
    [passed, failed] = read(JSON.parse(readFileSync(`${cache}/${file}`, 'utf8')));
  } catch {
    // No counts at all: the runner itself has failed.
  }
  if (log !== undefined) {
    console.log(`\n${log}`);
    failed = Math.max(failed, 1);
  }
  count(name, passed, failed, started);
}

/** Journeys that passed at their second try only: no reason to refuse the work, but one to look at them. */
const shaky = ({ suites = [], specs = [] }) => [
  ...specs.filter(({ tests }) => tests.some(({ status }) => status === 'flaky')).map(({ file, title }) => `${file}: ${title}`),
  ...suites.flatMap(shaky),
];

/** People's ways through both products, as built for a platform. */
async function journeys(name, platform, args, env, file) {
  const built = {
    KORVANTA_APP: await build(platform).catch(() => ''),
    KORVANTA_TILL: await build(platform, TILL).catch(() => ''),
  };
  await suite(name, ['playwright', 'test', '--retries=1', ...args], { ...built, ...env }, file, (report) => {
    for (const journey of shaky(report)) console.log(`Passed at the second try only: ${journey}`);
    return [report.stats.expected + report.stats.flaky, report.stats.unexpected];
  });
}

await Promise.all([
  step('Checks', () => run('node', ['scripts/check.mjs'])),
  step('Browser bundle', () => build('web').then(() => '')),
]);
await Promise.all([
  suite(
    'Units and screens',
    ['jest', '--json', `--outputFile=${cache}/jest.json`, '--maxWorkers=6'],
    {},
    'jest.json',
    (result) => [result.numPassedTests, result.numFailedTests + result.numRuntimeErrorTestSuites],
  ),
  // One after the other: two bundlers at once are too much for a small machine.
  (async () => {
    await step('Android bundle', () => build('android').then(compile));
    await step('Android bundle of the till', () => build('android', TILL).then(compile));
    await step('The till carries nothing of the dashboard', tillIsAlone);
    await journeys('Journeys on the phone', 'android', ['--config', 'phone'], {}, 'phone.json');
    await step('Browser bundle of the till', () => build('web', TILL).then(() => ''));
  })(),
]);
await journeys('Journeys', 'web', [], { CHROMIUM }, 'journeys.json');

console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed ? 1 : 0);
