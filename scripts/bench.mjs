import { install } from './install.mjs';

/** What opening the app costs beside an empty page of the same tools, in one run, on a browser slowed down four times. */
install();
const { chromium } = await import('@playwright/test');
const { spawn } = await import('node:child_process');
const { build } = await import('./build.mjs');
const { browser } = await import('./browser.mjs');
const ROUNDS = 5;

const serve = (folder, port) =>
  new Promise((resolve) => {
    // Started directly, so that stopping it leaves nothing behind.
    const child = spawn('node', ['--import', 'tsx', 'sample-shop/main.ts', folder], { env: { ...process.env, PORT: port } });
    process.on('exit', () => child.kill());
    child.stdout.on('data', (data) => {
      const url = /http:\/\/localhost:\d+/.exec(data);
      if (url) resolve({ url: url[0], stop: () => child.kill() });
    });
  });

async function signedIn(url) {
  const body = JSON.stringify({ email: 'owner@melati.test', password: 'korvanta-demo' });
  const { data } = await (await fetch(`${url}/api/login`, { method: 'POST', body })).json();
  const session = { token: data.token, refreshToken: data.refresh_token, user: data.user, shop: data.shop };
  return { 'korvanta.dashboard.session': JSON.stringify(session) };
}

/** From the press on the till's tile to its first screen, and how much of it came after the till had loaded: then it asks for its shop. */
async function openTill(page) {
  const times = page.evaluate(
    () =>
      new Promise((resolve) => {
        let pressed;
        addEventListener('click', () => (pressed = performance.now()), { capture: true, once: true });
        const look = () => {
          if (!document.querySelector('[aria-label="Penjualan baru"]')) return requestAnimationFrame(look);
          const now = performance.now();
          const asked = performance.getEntriesByType('resource').find(({ name }) => name.includes('/shops/username/pos/'));
          resolve({ all: now - pressed, loaded: now - asked.startTime });
        };
        look();
      }),
  );
  await page.getByText('Kasir', { exact: true }).filter({ visible: true }).first().click();
  return times;
}

async function open(running, { url, text, path = '/', till = false }) {
  const stored = await signedIn(url);
  const context = await running.newContext({ viewport: { width: 390, height: 800 } });
  await context.addInitScript((values) => {
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, value);
  }, stored);
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await devtools.send('Performance.enable');
  const scripts = [];
  page.on('response', (reply) => reply.request().resourceType() === 'script' && scripts.push(reply.body().catch(() => '')));
  const started = Date.now();
  await page.goto(url + path, { waitUntil: 'commit' });
  await page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor();
  const time = Date.now() - started;
  await page.getByText('korvanta', { exact: true }).waitFor({ state: 'detached' });
  const uncovered = Date.now() - started;
  const bytes = (await Promise.all(scripts)).reduce((sum, script) => sum + script.length, 0);
  await page.waitForTimeout(1000);
  await devtools.send('HeapProfiler.collectGarbage');
  const { metrics } = await devtools.send('Performance.getMetrics');
  const tillTimes = till && (await openTill(page));
  await context.close();
  return { time, uncovered, bytes, memory: metrics.find(({ name }) => name === 'JSHeapUsedSize').value, till: tillTimes };
}

const median = (values) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

const folders = { empty: await build('web', { entry: 'empty' }), app: await build('web') };
const servers = { empty: await serve(folders.empty, 4301), app: await serve(folders.app, 4302) };
const pages = {
  empty: { url: servers.empty.url, text: 'Empty page' },
  app: { url: servers.app.url, text: 'Beranda', till: true },
};
const running = await chromium.launch({ executablePath: await browser() });
const results = { empty: [], app: [] };
for (let round = 0; round < ROUNDS; round += 1)
  for (const [name, page] of Object.entries(pages)) results[name].push(await open(running, page));
await running.close();
for (const server of Object.values(servers)) server.stop();

const rows = [
  ['until it is drawn', 'time', (value) => `${value} ms`],
  ['until the splash is gone', 'uncovered', (value) => `${value} ms`],
  ['scripts', 'bytes', (value) => `${Math.round(value / 1024)} KB`],
  ['memory', 'memory', (value) => `${(value / 1048576).toFixed(1)} MB`],
];
console.log(`\n${''.padEnd(28)}${'empty page'.padEnd(14)}${'signed-in home'.padEnd(18)}times`);
for (const [label, key, write] of rows) {
  const [empty, app] = ['empty', 'app'].map((name) => median(results[name].map((result) => result[key])));
  console.log(`${label.padEnd(28)}${write(empty).padEnd(14)}${write(app).padEnd(18)}${(app / empty).toFixed(2)}`);
}
const [all, loaded] = ['all', 'loaded'].map((key) => Math.round(median(results.app.map(({ till }) => till[key]))));
console.log(`\nThe till opens in ${all} ms, ${loaded} ms of them after it has loaded (300 at most)`);
