import { build } from '../build.mjs';
import { press, startVisit } from '../openApp.mjs';
import { median, slowDown, timeOf } from './measure.mjs';

async function storefrontPicker(visit) {
  const open = async (cards) => {
    const page = await visit.open('/gallery/themes?show=none');
    await slowDown(page);
    const isDrawn = (count) => document.querySelectorAll('[role=radio]').length >= count;
    return { page, time: await timeOf(page, () => press(page, 'storefront picker'), isDrawn, cards) };
  };
  const inSight = [];
  for (let round = 0; round < 5; round += 1) {
    const { page, time } = await open(4);
    inSight.push(time);
    await page.context().close();
  }
  const { page, time: whole } = await open(38);
  const choices = [];
  for (const card of [1, 2, 3, 0, 1]) choices.push(await timeOf(page, () => page.getByRole('radio').nth(card).click()));
  return [
    { what: 'Storefront themes: the cards in sight', value: median(inSight), goal: 300 },
    { what: 'Storefront themes: until the last of the 38', value: whole },
    { what: 'Storefront themes: choosing one', value: median(choices), goal: 100 },
  ];
}

export default async function themes(given) {
  // The benchmark needs the page /gallery/themes, which a release does not contain.
  const visit = process.env.KORVANTA_APP ? given : await startVisit({ app: await build('web', { entry: 'gallery' }) });
  try {
    return await storefrontPicker(visit);
  } finally {
    if (visit !== given) await visit.close();
  }
}
