/*
 * Plays one purchase through the real form and detail screens against a test shop, and checks the
 * stored product after the steps that could change it. The steps build on each other: ordering
 * creates the debt, two deliveries raise the stock, and two payments clear the debt. A changed
 * number in an early step therefore changes the expected values after it.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { openLink } from '@/platform/apps/openLink';
import { gone, press, texts, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { PurchaseOrderDetailScreen } from './detail/PurchaseOrderDetailScreen';
import { PurchaseOrderFormScreen } from './form/PurchaseOrderFormScreen';

jest.mock('@/platform/apps/openLink', () => ({ openLink: jest.fn(async () => true) }));

/** Waits until the payment card of the order shows this amount as unpaid. */
const waitForDebt = (amount: string) =>
  waitFor(() => {
    // The amount is the text right after the last "Sisa utang" on the screen, so this depends on
    // the order in which the card renders its texts.
    const shown = texts();
    expect(shown[shown.lastIndexOf('Sisa utang') + 1]).toBe(`Rp ${amount}`);
  });

test('a purchase changes stock, cost and debt correctly in each step from the suggestion to the payment', async () => {
  const { store } = testShop();
  const coffee = store.rows('products').find((row) => row.product_name === 'Kopi Bubuk 250 g')!;
  Object.assign(coffee, { stock: 4, cost_price: 17_800 });
  const routes = { 'purchase-order-detail': PurchaseOrderDetailScreen };
  await renderScreen(<PurchaseOrderFormScreen />, { path: '/purchase-order-form?suggest=1', routes });

  // Deselect all suggestions except the coffee. The order gets its supplier and cost from the last purchase of the coffee.
  await screen.findByText('Kopi Bubuk 250 g');
  for (const { props } of screen.getAllByRole('checkbox'))
    if (props.accessibilityLabel !== 'Kopi Bubuk 250 g') await press(props.accessibilityLabel);
  await type('Jumlah', '10');
  await press('Tambah (1)');
  await press('Simpan & pesan');
  await press('Tandai dipesan');
  await screen.findByText('Ditandai sudah dipesan');
  await waitForDebt('178.000');
  // Ordering creates the debt of 10 × 17.800 = 178.000 but must not touch stock or cost.
  expect(coffee).toMatchObject({ stock: 4, cost_price: 17_800 });

  await press('Aksi lainnya');
  await press('Kirim ke pemasok');
  await waitFor(() => expect(openLink).toHaveBeenCalled());
  const chat = decodeURIComponent(jest.mocked(openLink).mock.lastCall![0]!);
  // The `s` flag lets `.*` cross the line breaks of the message, and the dot after "Rp" accepts
  // any kind of space.
  expect(chat).toMatch(/^https:\/\/wa\.me\/6281355502202\?text=.*1\. Kopi Bubuk 250 g \(P-18\): 10 × Rp.17\.800/s);

  await press('Terima barang');
  await type('Jumlah datang', '4');
  await press('Terima 4');
  await screen.findByText('Diterima 4 dari 10');
  await gone('Kosongkan semua');
  await waitForDebt('178.000');
  expect(coffee).toMatchObject({ stock: 8, cost_price: 17_800 });

  await press('Terima barang');
  await type('Harga beli satuan', '19.200');
  await press('Terima 6');
  await screen.findByText('Diterima 10 dari 10');
  await waitForDebt('178.000');
  // The cost is now the weighted average: (8 × 17.800 + 6 × 19.200) / 14 = 257.600 / 14 = 18.400.
  // The debt stays at 178.000 despite the higher price of the second delivery.
  expect(coffee).toMatchObject({ stock: 14, cost_price: 18_400 });

  await press('Catat pembayaran');
  await type('Total yang sudah dibayar', '100.000');
  await press('Simpan');
  await waitForDebt('78.000');
  await gone('Bayar lunas');

  await press('Catat pembayaran');
  await press('Bayar lunas');
  await press('Simpan');
  await screen.findByText('Lunas');
  await waitForDebt('0');
  expect(store.rows('purchase-orders').at(-1)).toMatchObject({ status: 'RECEIVED', paid_amount: 178_000 });
  expect(coffee).toMatchObject({ stock: 14, cost_price: 18_400 });
});
