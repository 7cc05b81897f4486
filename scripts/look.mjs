import { press, startVisit, type } from './openApp.mjs';

const HELP = `Takes a picture of a page on a fresh sample shop: light and Indonesian beside dark and English.
\`npm run dev\` must be running.

  npm run look -- /settings picture.png [options]

  --as EMAIL      who is signed in (owner@melati.test); "nobody" for the sign-in pages
  --press NAME    presses what has this name, or this text; may be given several times, for each language its own: "Simpan|Save"
  --type NAME=X   types into the field with this label or placeholder
  --scroll N      scrolls down by N
  --wide          a tablet's window, 1180 × 820, instead of a phone's
  --small         a small phone's, 360 × 640
  --themes A,B    the till's themes, one for each picture: "classic,midnight"
  --till          the till alone, from \`npm run dev -- till\`
  --wait MS       waits longer before the picture (500)`;

const [path, file, ...rest] = process.argv.slice(2);
if (!path?.startsWith('/') || !file) {
  console.log(HELP);
  process.exit(1);
}
const steps = rest.flatMap((word, i) => (/^--(press|type|scroll)$/.test(word) ? [[word.slice(2), rest[i + 1]]] : []));
const option = (name, fallback) => (rest.includes(name) ? rest[rest.indexOf(name) + 1] : fallback);
const window = ['wide', 'small'].find((name) => rest.includes(`--${name}`)) ?? 'phone';
const email = option('--as', 'owner@melati.test');
const themes = option('--themes')?.split(',');

const visit = await startVisit({ entry: rest.includes('--till') ? 'till' : 'app' });

async function picture(index) {
  const [scheme, locale] = index % 2 ? ['dark', 'en'] : ['light', 'id'];
  if (themes) for (const own of visit.shop.store.rows('shops')) own.pos_theme = themes[index];
  const page = await visit.open(path, { as: email === 'nobody' ? null : email, window, scheme, locale });
  try {
    for (const [step, value] of steps) {
      if (step === 'press') await press(page, value);
      if (step === 'type') await type(page, ...value.split('='));
      if (step === 'scroll') await page.mouse.move(200, 400).then(() => page.mouse.wheel(0, Number(value)));
      await page.waitForTimeout(600);
      await visit.loaded(page);
    }
  } catch (error) {
    // Take the picture even after an error, because the picture shows which step failed.
    console.log(`${locale}: ${error.message}`);
  }
  await page.waitForTimeout(Number(option('--wait', 500)));
  const png = await page.screenshot();
  await page.context().close();
  return png;
}

const pictures = [];
for (let index = 0; index < (themes?.length ?? 2); index += 1) pictures.push(await picture(index));
await visit.collage(pictures, file, Math.min(pictures.length, window === 'wide' ? 2 : 5));
await visit.close();
console.log(file);
