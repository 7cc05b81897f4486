import { slowDown, timeOfKeys } from './measure.mjs';

const CUSTOMERS = 10_000;
const FIRST = ['Adi', 'Budi', 'Citra', 'Dewi', 'Eka', 'Fitri', 'Gita', 'Hadi', 'Indah', 'Sari', 'Santi'];
const LAST = ['Santoso', 'Wijaya', 'Lestari', 'Pratama', 'Kusuma', 'Saputra', 'Utami'];

/** Measures the search for customers in the dashboard. Each key sends a search to the back end. */
export default async function customers(visit) {
  for (let i = 1; i <= CUSTOMERS; i += 1)
    visit.shop.store.add('customers', {
      shop_id: 1,
      status: 1,
      membership_id: null,
      fullname: `${FIRST[i % FIRST.length]} ${LAST[i % LAST.length]} ${i}`,
      phone: `0857${String(i * 7919).padStart(8, '0')}`,
      email: `pelanggan${i}@surel.test`,
    });
  const page = await visit.open('/customers');
  await page.getByText(/^10\.0\d\d$/).waitFor();
  await slowDown(page);

  const key = await timeOfKeys(page, page.getByPlaceholder('Cari pelanggan'), 'sari wijaya 1');
  return [{ what: '10,000 customers: a key in their search', value: key, goal: 50 }];
}
