import { press } from '../openApp.mjs';
import { slowDown, timeOfKeys } from './measure.mjs';

/** Measures typing in one form of a long page. Typing must not re-render the other sections. */
export default async function promotion(visit) {
  for (let i = 1; i <= 40; i += 1)
    visit.shop.store.add('marketing-campaigns', {
      shop_id: 1,
      name: `Promo minggu ${i}`,
      status: 'active',
      channels: ['instagram'],
    });
  const page = await visit.open('/marketing');
  await page.getByText('Promo minggu 40').waitFor();
  await press(page, 'Kampanye baru');
  await slowDown(page);

  const key = await timeOfKeys(page, page.getByPlaceholder('Weekend promo launch'), 'Promo akhir tahun');
  return [{ what: 'Promotion with 44 campaigns: a key in the campaign form', value: key, goal: 50 }];
}
