import { build } from '../build.mjs';
import { startVisit } from '../openApp.mjs';
import { heldBy, median, slowDown, timeOf } from './measure.mjs';

const ROUNDS = 5;

/** The files with the code of the other tabs. The app loads these files in the background. */
const OTHER_TABS = /\/(sales|products|shop)-\w+\.js$/;

/** Returns a visit whose windows never load the code of the other tabs. */
const withoutTabs = (visit) => ({
  async newWindow() {
    const page = await visit.newWindow();
    await page.route(OTHER_TABS, () => {});
    return page;
  },
});

async function open(visit, text) {
  const page = await visit.newWindow();
  const devtools = await slowDown(page);
  await devtools.send('Performance.enable');
  const scripts = [];
  page.on(
    'response',
    (response) => response.request().resourceType() === 'script' && scripts.push(response.body().catch(() => '')),
  );
  const started = performance.now();
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor();
  const time = performance.now() - started;
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  const uncovered = performance.now() - started;
  const kilobytes = (await Promise.all(scripts)).reduce((sum, script) => sum + script.length, 0) / 1024;
  await page.waitForTimeout(1000);
  return { page, time, uncovered, kilobytes, ...(await heldBy(devtools)) };
}

async function openTill(page) {
  const isDrawn = () => {
    window.drawnAt = performance.now();
    return document.querySelector('[aria-label="Penjualan baru"]');
  };
  const till = await timeOf(
    page,
    () =>
      page
        .getByRole('button', { name: /\bKasir\b/ })
        .first()
        .click(),
    isDrawn,
  );
  // The till sends its first request when its code has loaded.
  const afterLoading = await page.evaluate(
    `drawnAt - performance.getEntriesByType('resource').find(({ name }) => name.includes('/shops/username/pos/')).startTime`,
  );
  return { till, afterLoading };
}

/** Compares the start of the app with the start of an empty page: time, scripts and memory. */
export default async function start(visit) {
  const emptyVisit = await startVisit({ app: await build('web', { entry: 'empty' }) });
  const [empty, app, alone] = [[], [], []];
  for (let round = 0; round < ROUNDS; round += 1) {
    empty.push(await open(emptyVisit, 'Empty page'));
    await empty.at(-1).page.context().close();
    const home = await open(visit, 'Beranda');
    app.push({ ...home, ...(await openTill(home.page)) });
    await home.page.context().close();
    alone.push(await open(withoutTabs(visit), 'Beranda'));
    await alone.at(-1).page.context().close();
  }
  await emptyVisit.close();

  const middle = (results, key) => median(results.map((result) => result[key]));
  const beside = (what, key, unit, goal, results = app) => {
    const [ours, theirs] = [middle(results, key), middle(empty, key)];
    return { what, value: ours / theirs, unit: 'times', goal, note: `${Math.round(ours)} against ${Math.round(theirs)} ${unit}` };
  };
  return [
    beside('Home beside an empty page: until it is drawn', 'time', 'ms', 1.2),
    beside('Home beside an empty page: scripts', 'kilobytes', 'KB', 1.5),
    beside('Home beside an empty page: memory', 'memory', 'KB', 1.5, alone),
    beside('The same while the other tabs are made ready', 'memory', 'KB'),
    { what: 'Home: until the splash is gone', value: middle(app, 'uncovered') },
    { what: 'The till opens', value: middle(app, 'till') },
    { what: 'The till opens, once it has loaded', value: middle(app, 'afterLoading'), goal: 300 },
  ];
}
