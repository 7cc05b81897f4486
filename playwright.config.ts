import { defineConfig } from '@playwright/test';

/** Run by `npm run journeys`, which builds the app and finds a browser first. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.journey.ts',
  outputDir: '.cache/journeys',
  fullyParallel: true,
  // A journey mostly waits.
  workers: '75%',
  // Generous: they pass on a machine that does other work.
  timeout: 120_000,
  expect: { timeout: 30_000 },
  reporter: [['list'], ['json', { outputFile: '.cache/journeys.json' }]],
  use: {
    viewport: { width: 390, height: 800 },
    locale: 'id-ID',
    timezoneId: 'Asia/Jakarta',
    launchOptions: { executablePath: process.env.CHROMIUM },
    screenshot: 'only-on-failure',
  },
});
