import { fireEvent, screen } from '@testing-library/react-native';
import { openTill, resetTill } from '@/pos/testing/till';
import { intercept, noConnection } from '@/testing/intercept';
import { press, type } from '@/testing/person';

afterEach(resetTill);

async function openProducts() {
  await openTill({ as: 'owner@melati.test' });
  await press('Products');
}

test('the search stays when the view changes, and a product opens with its variants', async () => {
  await openProducts();
  await type('Search product name', 'PO');
  fireEvent.press(await screen.findByRole('tab', { name: 'Bayi & Anak' }));
  await screen.findByText('1 product');
  await press('Table view');
  await press('Popok Celana');
  await screen.findByText('XL isi 26');
  expect(screen.getAllByText('Rp 54.000')).toHaveLength(2);
});

test('products show their stock, seasonal price and discount', async () => {
  await openProducts();
  for (const text of ['Low · 2', '34 in stock', 'Promo Gajian', 'Rp 23.850', 'Rp 26.500']) await screen.findByText(text);
  expect(screen.getAllByText('Out')).toHaveLength(2);
});

test('if the products could not be loaded, the page does not say that there are none', async () => {
  const restore = intercept(/pos\/products/, noConnection);
  await openProducts();
  await screen.findByText('Could not load products');
  restore();
  await press('Try again');
  await screen.findByText('Air Mineral');
});
