/*
 * Works the label sheet of an opened till as an owner would, by typing, pressing and reading,
 * while server responses are held back or cut off. The first test takes one selection through
 * refusals, their solutions and the printer errors to the printed text, and its steps rely on the
 * selection and options left by earlier ones. The second holds the products back to see the picker
 * before they arrive.
 */
import { screen } from '@testing-library/react-native';
import { paper } from '@/pos/testing/printer';
import { openTill, resetTill } from '@/pos/testing/till';
import { device } from '@/testing/device';
import { holdResponses, intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { savePrinterSettings } from './printerSettings';

jest.mock('@/platform/printing/printerModule', () => require('@/pos/testing/printer'));
afterEach(resetTill);

async function chooseProduct(search: string, name: string) {
  await type('Search name, SKU or barcode', search);
  await press(name);
}

test('labels of chosen products are printed after their problems are solved', async () => {
  await openTill({ as: 'owner@melati.test' });
  await press('Products');
  await press('Print labels');
  expect(await screen.findByRole('button', { name: 'Print' })).toBeDisabled();

  await chooseProduct('600 mineral', 'Air Mineral - 600 ml');
  await press('More copies');
  await chooseProduct('nastar', 'Kue Nastar Bu Sari');
  await screen.findByText('1 items have no barcode.');
  // With the preview held, Print is pressed before the sheet can know the problems of all three
  // products. The refusal must still be shown once the preview arrives. The total needs no
  // response: 2 + 1 + 1 = 4.
  const releaseResponses = holdResponses(/labels\/preview/);
  await chooseProduct('permen', 'Permen Jahe Isi 20');
  expect(screen.getByText('4 labels')).toBeOnTheScreen();
  await press('Print');
  await screen.findByText(/^Some items have no barcode/);
  releaseResponses();
  await screen.findByText('1 barcodes have a wrong check digit.');
  expect(screen.getByText(/^Some items have no barcode/)).toBeOnTheScreen();

  // Both warnings have a "Skip them" button, so the check digit warning has to be gone before that
  // name means one button.
  await press('Print as Code 128');
  await gone('1 barcodes have a wrong check digit.');
  await press('Skip them');
  await press('A4 3 x 8');
  await screen.findByText('First free label');
  expect(device.get('pos_label_template')).toBe('a4_3x8');
  await gone('1 items have no barcode.');
  await press('Print');
  await screen.findByText(/^Bluetooth thermal printer is not enabled/);

  await savePrinterSettings({ enabled: true, deviceAddress: 'AA:BB' });
  const restore = intercept(/labels\/render-data/, noConnection);
  await press('Print');
  await screen.findByText(/^Could not reach the server/);
  restore();
  await press('Print');
  await screen.findByText('Sent to the printer.');
  // Two copies of the water give two matches, the skipped Nastar gives none, and `{B` starts the
  // content of a barcode printed as Code 128.
  expect(paper.text.match(/600 ml\r\nRp 4.000|Nastar|\{B\d+/g)).toEqual([
    '600 ml\r\nRp 4.000',
    '600 ml\r\nRp 4.000',
    '{B8991234567890',
  ]);
});

test('the picker does not say that there are no products while they load', async () => {
  const respond = holdResponses(/product/);
  await openTill({ as: 'owner@melati.test' });
  await press('Products');
  await press('Print labels');
  await screen.findByPlaceholderText('Search name, SKU or barcode');
  expect(screen.queryByText('No products found')).toBeNull();
  respond();
  await press(/^Kue Nastar/);
});
