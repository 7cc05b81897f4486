import { expect } from '@playwright/test';
import { storeSession } from './steps';
import { test } from './test';

test('an exported list is shared with another app as a CSV file', async ({ phone, shop }) => {
  storeSession(phone, shop);
  await phone.open('/stock-adjustments');
  await phone.press('Alat lainnya', 'Ekspor CSV');
  await phone.see('baris diekspor');
  const [{ url, mimeType }] = phone.shared;
  expect([url, mimeType]).toEqual([expect.stringMatching(/\/stock-adjustments-[\d-]+\.csv$/), 'text/csv']);
  expect(String(phone.files.get(url!))).toMatch(/^\uFEFFcreated_at_wib,product,.*\n"[^"]+",Sampo 170 ml,/);
});
