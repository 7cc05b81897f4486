import { pathToFileURL } from 'node:url';
import { chromium } from '@playwright/test';
import { browser } from './browser.mjs';
import { root } from './install.mjs';

/** Draws the app's pictures from the SVG files in assets/art. Run this script after you change one of these files. */
const PICTURES = [
  { file: 'korvanta-icon', from: 'mark', width: 384, height: 384 },
  { file: 'korvanta-full', from: 'logo', width: 877, height: 196 },
  { file: 'korvanta-wordmark', from: 'wordmark', width: 740, height: 120 },
  { file: 'app-icon', from: 'icon', width: 1024, height: 1024 },
  { file: 'adaptive-icon', from: 'adaptive', width: 1024, height: 1024 },
  { file: 'notification', from: 'silhouette', width: 96, height: 96 },
];

const running = await chromium.launch({ executablePath: await browser() });
const page = await running.newPage();
for (const { file, from, width, height } of PICTURES) {
  await page.setViewportSize({ width, height });
  await page.goto(pathToFileURL(`${root}assets/art/${from}.svg`).href);
  await page.evaluate(() => document.fonts.ready);
  await page.screenshot({ path: `${root}assets/images/${file}.png`, omitBackground: true });
}
await running.close();
