/*
 * The test puts four products with different kinds of barcode on labels, and downloads the print
 * page for three kinds of paper. It opens every download in a second browser page with the
 * resolution of a label printer. There it checks the paper size in a PDF, the place of each label
 * on its sheet, and the barcode read from a picture of the label.
 */
import { readFileSync } from 'node:fs';
import { expect, type Locator, type Page } from '@playwright/test';
import { readBarcode } from '../src/testing/readBarcode';
import { signIn } from './signIn';
import { press, seeHome } from './steps';
import { test } from './test';

/**
 * Sizes are in millimetres, and `at` holds the left and top edge of the four labels on their page.
 * On the 58 mm roll the label is centred: (58 - 48) / 2 = 5 and (40 - 36) / 2 = 2. On A4 the rows
 * are 33.9 high, so the eighth row starts at 12.9 + 7 × 33.9 = 250.2.
 */
const PAPERS = [
  {
    name: 'Roll 2 x 1 in',
    page: [50.8, 25.4],
    pages: 4,
    label: [50.8, 25.4],
    at: [
      [0, 0],
      [0, 0],
      [0, 0],
      [0, 0],
    ],
  },
  {
    name: 'Thermal 58 mm',
    page: [58, 40],
    pages: 4,
    label: [48, 36],
    at: [
      [5, 2],
      [5, 2],
      [5, 2],
      [5, 2],
    ],
  },
  // The first label is on cell 22 of 24, so the fourth label needs a second sheet.
  {
    name: 'A4 3 x 8',
    start: '22',
    page: [210, 297],
    pages: 2,
    label: [63.5, 33.9],
    at: [
      [7.25, 250.2],
      [73.25, 250.2],
      [139.25, 250.2],
      [7.25, 12.9],
    ],
  },
];

/** A label printer has 203 dots per inch. */
const PRINTER_SCALE = 203 / 96;
/**
 * One digit allows a difference below 0.05 mm, and zero digits allow one below 0.5 mm.
 */
const near = (sizes: number[], digits = 1) => sizes.map((size) => expect.closeTo(size, digits));

/** Takes a picture of a label, and reads its barcode along one row of pixels through the middle of the bars. */
async function scan(page: Page, label: Locator) {
  const [box, bars] = [(await label.boundingBox())!, (await label.locator('svg').boundingBox())!];
  const picture = (await label.screenshot()).toString('base64');
  const line = await page.evaluate(
    async ({ picture, share }) => {
      const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${picture}`)).blob());
      const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
      canvas.drawImage(image, 0, 0);
      // The row is given as a share of the height, because the picture has more pixels than the
      // layout. Bars that start 20 below the top of a label 100 high and are 40 high give (20 +
      // 20) / 100 = 0.4, which is row 80 in a picture of 200 rows.
      const { data } = canvas.getImageData(0, Math.round(image.height * share), image.width, 1);
      // A pixel takes four bytes, so `x * 4` is its red value. Below half brightness it counts as
      // part of a bar.
      return Array.from({ length: image.width }, (_, x) => data[x * 4] < 128);
    },
    { picture, share: (bars.y + bars.height / 2 - box.y) / box.height },
  );
  return readBarcode(line);
}

test('printed labels have the right size and position, and a scanner can read their barcodes', async ({
  page,
  browser,
  shop,
}) => {
  const product = (name: string) => shop.store.where('products', 'product_name', name)[0];
  // Gives this product a code of eight digits, so that the short format is tested, too.
  shop.store.change(product('Roti Tawar'), { barcode: '96385074' });
  const expected = {
    'Gula Pasir 1 kg': { format: 'EAN_13', text: product('Gula Pasir 1 kg').barcode },
    'Roti Tawar': { format: 'EAN_8', text: '96385074' },
    'Telur Ayam 1 kg': { format: 'CODE_128', text: product('Telur Ayam 1 kg').sku },
    'Permen Jahe Isi 20': { format: 'CODE_128', text: product('Permen Jahe Isi 20').barcode },
  };

  await page.goto('/');
  await signIn(page);
  await seeHome(page);
  await page.goto('/labels');
  for (const [i, name] of Object.keys(expected).entries()) {
    await page.getByPlaceholder('Cari nama, SKU, atau barcode').fill(name);
    await press(page, name);
    // Wait until the product is in the list before the next search replaces the text in the field.
    await expect(page.getByRole('button', { name: 'Hapus dari daftar' })).toHaveCount(i + 1);
  }
  await press(page, 'Pakai SKU');
  await press(page, 'Pakai Code 128');

  // The scale belongs to a browser context, so the labels need their own. Its pictures have as
  // many dots as the printer, which shows whether thin bars survive.
  const sheet = await (
    await browser.newContext({ deviceScaleFactor: PRINTER_SCALE, viewport: { width: 900, height: 1200 } })
  ).newPage();
  for (const paper of PAPERS) {
    await page.getByRole('button', { name: /^Ukuran label/ }).click();
    await page.getByRole('dialog').getByText(paper.name).click();
    if (paper.start) await page.getByLabel('Mulai dari label ke').fill(paper.start);
    const [file] = await Promise.all([page.waitForEvent('download'), press(page, 'Bagikan halaman label')]);
    await sheet.setContent(readFileSync(await file.path(), 'utf8'));

    // Latin-1 turns each byte into one character, so the binary file can be searched as text. The
    // sizes in it are in points, 72 to an inch: 144 points are 50.8 mm.
    const pdf = (await sheet.pdf({ preferCSSPageSize: true })).toString('latin1');
    const sizes = [...pdf.matchAll(/\/MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/g)].map(([, ...points]) =>
      points.map((pt) => (Number(pt) * 25.4) / 72),
    );
    expect(sizes, paper.name).toEqual(Array(paper.pages).fill(near(paper.page, 0)));

    const places = await sheet.locator('.lbl').evaluateAll((labels) =>
      labels.map((label) => {
        // Measures from the label's own sheet, because the sheets lie below each other in the
        // browser. At 96 px to an inch, 192 px are 50.8 mm.
        const [cell, page] = [label, label.parentElement!].map((box) => box.getBoundingClientRect());
        // Must be 0. A larger value means that the content is higher than the label and would be
        // cut off.
        const overflow = label.scrollHeight - label.clientHeight;
        return [cell.x - page.x, cell.y - page.y, cell.width, cell.height, overflow].map((px) => (px * 25.4) / 96);
      }),
    );
    expect(places, paper.name).toEqual(paper.at.map((at) => near([...at, ...paper.label, 0])));

    for (const [name, barcode] of Object.entries(expected))
      expect(await scan(sheet, sheet.locator('.lbl', { hasText: name })), `${name} on ${paper.name}`).toEqual(barcode);
  }
  await sheet.context().close();
});
