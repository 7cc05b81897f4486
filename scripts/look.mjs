import { chromium } from '@playwright/test';
import { browser } from './browser.mjs';

const HELP = `Takes a picture of a page: light and Indonesian beside dark and English. \`npm run dev\` must be running.

  npm run look -- /settings picture.png [options]

  --as EMAIL      who is signed in (owner@melati.test); "nobody" for the sign-in pages
  --press NAME    presses what has this name, or this text; may be given several times, for each language its own: "Simpan|Save"
  --type NAME=X   types into the field with this label or placeholder
  --scroll N      scrolls down by N
  --wide          a tablet's window, 1180 × 820, instead of a phone's
  --wait MS       waits longer before the picture (500)`;

const [path, file, ...rest] = process.argv.slice(2);
if (!path?.startsWith('/') || !file) {
  console.log(HELP);
  process.exit(1);
}
const app = process.env.KORVANTA_APP_URL ?? 'http://localhost:8081';
const shop = process.env.KORVANTA_SERVER ?? 'http://localhost:4100';
const steps = rest.flatMap((word, i) => (/^--(press|type|scroll)$/.test(word) ? [[word.slice(2), rest[i + 1]]] : []));
const option = (name, fallback) => (rest.includes(name) ? rest[rest.indexOf(name) + 1] : fallback);
const viewport = rest.includes('--wide') ? { width: 1180, height: 820 } : { width: 390, height: 800 };

async function session(email) {
  const body = JSON.stringify({ email, password: 'korvanta-demo' });
  const { data } = await (await fetch(`${shop}/api/login`, { method: 'POST', body })).json();
  const { token, refresh_token: refreshToken, user, shop: own } = data;
  const prefix = 'korvanta.dashboard.';
  return {
    [`${prefix}access_token`]: token,
    [`${prefix}refresh_token`]: refreshToken,
    [`${prefix}session`]: JSON.stringify({ token, refreshToken, user, shop: own }),
  };
}

async function picture(running, scheme, locale) {
  const context = await running.newContext({ viewport, colorScheme: scheme, locale: 'id-ID', timezoneId: 'Asia/Jakarta' });
  const email = option('--as', 'owner@melati.test');
  const stored = { 'korvanta.dashboard.locale': locale, ...(email !== 'nobody' && (await session(email))) };
  await context.addInitScript((values) => {
    if (sessionStorage.getItem('looked')) return;
    sessionStorage.setItem('looked', '1');
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, value);
  }, stored);
  const page = await context.newPage();
  page.on('pageerror', (error) => console.log(`${locale}: ${error.message}`));
  page.on('console', (message) => message.type() === 'error' && console.log(`${locale}: ${message.text().slice(0, 300)}`));
  await page.goto(app + path, { timeout: 180_000 });
  await page.waitForLoadState('networkidle').catch(() => {});
  const splash = page.getByText('korvanta', { exact: true });
  await splash.waitFor({ timeout: 10_000 }).catch(() => {});
  await splash.waitFor({ state: 'detached', timeout: 60_000 });
  for (const [step, value] of steps) {
    const [name, text] = value.split('=');
    const wanted = new RegExp(`^(${name})$`, 'i');
    const either = (...found) =>
      found
        .reduce((a, b) => a.or(b))
        .filter({ visible: true })
        .first();
    if (step === 'press')
      await either(page.getByRole('button', { name: wanted }), page.getByLabel(wanted), page.getByText(wanted)).click();
    if (step === 'type') await either(page.getByLabel(wanted), page.getByPlaceholder(wanted)).fill(text);
    if (step === 'scroll') await page.mouse.move(200, 400).then(() => page.mouse.wheel(0, Number(value)));
    await page.waitForTimeout(600);
  }
  await page.waitForTimeout(Number(option('--wait', 500)));
  const png = await page.screenshot();
  await context.close();
  return png.toString('base64');
}

const running = await chromium.launch({ executablePath: await browser() });
const pictures = await Promise.all([picture(running, 'light', 'id'), picture(running, 'dark', 'en')]);
const both = await running.newPage({ viewport: { width: viewport.width * 2 + 10, height: viewport.height } });
await both.setContent(
  `<body style="margin:0;display:flex;gap:10px;background:red">${pictures.map((png) => `<img src="data:image/png;base64,${png}">`).join('')}`,
);
await both.screenshot({ path: file });
await running.close();
console.log(`${file}: light and Indonesian, dark and English`);
