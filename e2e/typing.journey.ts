import { expect, type Page } from '@playwright/test';
import { signIn } from './signIn';
import { openTab, press } from './steps';
import { test } from './test';

const WORDS = ['kopi', 'teh', 'mi goreng', 'sabun', 'zz', 'popok', 'beras', 'su'];

/** Types several searches quickly on a slowed-down processor, and expects the right result for one more search. */
async function typeInto(page: Page, name: string, words: string[]) {
  const box = page.getByPlaceholder(name).filter({ visible: true });
  await box.click();
  const processor = await page.context().newCDPSession(page);
  await processor.send('Emulation.setCPUThrottlingRate', { rate: 2 });
  for (const [i, word] of words.entries()) {
    await box.pressSequentially(word, { delay: 60 + 20 * (i % 5) });
    await box.press('Control+A');
  }
  await processor.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await box.fill('baterai aa');
  await expect(page.getByText('1 produk').filter({ visible: true })).toBeVisible();
}

test('on a slow device, the search finds the right product after fast typing', async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await press(page, /^Kasir /);
  await openTab(page, 'Produk');
  await typeInto(page, 'Cari nama produk', [...WORDS, ...WORDS]);
  await page.setViewportSize({ width: 1180, height: 820 });
  await openTab(page, 'Beranda');
  await press(page, 'Penjualan baru');
  await typeInto(page, 'Cari atau scan produk', WORDS.slice(4));
});
