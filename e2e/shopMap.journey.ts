import { readFileSync } from 'node:fs';
import { expect, type Page } from '@playwright/test';
import { MAP_LIBRARY } from '../src/lib/links/addresses';
import { signIn } from './signIn';
import { test } from './test';

const MAP = 'iframe[title="Titik di peta"]';
const STORED_PIN = '-6.2266, 106.8531';

/** Opens the shop profile without using the internet. */
async function openProfile(page: Page, addedToLibrary = '') {
  await page.route(/tile\.openstreetmap/, (route) => route.abort());
  await page.route(`${MAP_LIBRARY.folder}*`, (route) => {
    const file = route.request().url().slice(MAP_LIBRARY.folder.length);
    return route.fulfill({
      body: readFileSync(`node_modules/leaflet/dist/${file}`, 'utf8') + addedToLibrary,
      contentType: file.endsWith('css') ? 'text/css' : 'text/javascript',
      headers: { 'Access-Control-Allow-Origin': '*' },
    });
  });
  await page.goto('/login');
  await signIn(page);
  await expect(page).not.toHaveURL(/login/);
  await page.goto('/shop-profile');
  await expect(page.getByText(STORED_PIN)).toBeVisible();
  await expect(page.getByTestId('splash')).toBeHidden();
}

test('a tap on the map moves the shop, and a message that does not come from the map is ignored', async ({ page, shop }) => {
  await openProfile(page);
  const map = page.frameLocator(MAP);
  await expect(map.locator('.pin')).toBeVisible();
  await page.evaluate(() => window.postMessage('{"type":"change","lat":1,"lng":1}', '*'));
  await page.getByLabel('Nama toko').fill('Melati Jaya');
  await expect(page.getByText(STORED_PIN)).toBeVisible();

  await map.locator('#map').click({ position: { x: 90, y: 40 } });
  await expect(page.getByText(STORED_PIN)).toBeHidden();
  await page.getByRole('button', { name: 'Simpan perubahan' }).click();
  await expect(page.getByText('Profil toko tersimpan')).toBeVisible();
  expect(shop.store.find('shops', 1)?.latitude).toMatch(/^-6\.22[45]\d{0,4}$/);
});

test('a changed map library does not run, and the user can still choose the current location', async ({ page, context }) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: -8.65, longitude: 115.21 });
  await openProfile(page, '\n/* more */');
  await page.getByRole('button', { name: 'Lokasi saya' }).click();
  await expect(page.getByText('-8.65, 115.21')).toBeVisible();
  await expect(page.frameLocator(MAP).locator('#map')).toBeEmpty();
});
