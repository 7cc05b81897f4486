import { press } from '../openApp.mjs';
import { median, slowDown, timeOfChange, timeOfKeys } from './measure.mjs';

const CUSTOMERS = 5000;
const FIRST = ['Adi', 'Budi', 'Citra', 'Dewi', 'Eka', 'Fitri', 'Gita', 'Hadi', 'Indah', 'Sari', 'Santi'];
const LAST = ['Santoso', 'Wijaya', 'Lestari', 'Pratama', 'Kusuma', 'Saputra', 'Utami'];

/** Measures the customers tab of the till in a shop with 5,000 customers. */
export default async function tillCustomers(visit) {
  for (let i = 1; i <= CUSTOMERS; i += 1)
    visit.shop.store.add('customers', {
      shop_id: 1,
      status: 1,
      fullname: `${FIRST[i % FIRST.length]} ${LAST[i % LAST.length]} ${i}`,
      phone: `0857${String(i * 7919).padStart(8, '0')}`,
      email: `pelanggan${i}@surel.test`,
      points: i % 900,
    });
  const page = await visit.open('/pos');
  await press(page, 'Pelanggan');
  await page.getByText(/^5\.0\d\d\spelanggan$/).waitFor();
  await slowDown(page);

  const search = page.getByPlaceholder('Cari nama, email, atau telepon');
  const key = await timeOfKeys(page, search, 'sari wijaya 1');

  // Each of these keys changes the visible rows. The number of customers changes in the same frame.
  await search.fill('Santoso ');
  const count = page.getByText(/^[\d.]+\spelanggan$/);
  const rows = [];
  for (const digit of ['2', '1', 'Backspace', 'Backspace', '3', '5', 'Backspace']) {
    await page.waitForTimeout(500);
    rows.push(await timeOfChange(page, count, () => page.keyboard.press(digit)));
  }
  return [
    { what: '5,000 customers: a key in their search', value: key, goal: 50 },
    { what: '5,000 customers: until the rows have followed', value: median(rows) },
  ];
}
