import { defineConfig } from '@playwright/test';

// Use the time zone of most sample shops.
process.env.TZ = 'Asia/Jakarta';
// Node 20 has web sockets only with this flag.
if (!globalThis.WebSocket) process.env.NODE_OPTIONS = '--experimental-websocket';

/** The settings of `npm run phone`, which first builds the app for phones. These journeys need no browser. */
export default defineConfig({
  testMatch: '*.journey.ts',
  outputDir: '../.cache/phone',
  fullyParallel: true,
  workers: '50%',
  timeout: 120_000,
  reporter: [['list'], ['json', { outputFile: '../.cache/phone.json' }]],
});
