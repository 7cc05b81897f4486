import { defineConfig } from '@playwright/test';

/** The settings of `npm run journeys`, which first builds the app and finds a browser. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.journey.ts',
  outputDir: '.cache/journeys',
  fullyParallel: true,
  // This is more than the default of 50%, because a journey mostly waits.
  workers: '75%',
  // These timeouts are long, so that the journeys also pass on a busy machine.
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
