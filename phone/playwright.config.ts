import { defineConfig } from '@playwright/test';

// The shops' own zone, as in a browser journey.
process.env.TZ = 'Asia/Jakarta';
// Node 20 keeps its web sockets behind a switch.
if (!globalThis.WebSocket) process.env.NODE_OPTIONS = '--experimental-websocket';

/** Run by `npm run phone`, which builds the phone's app first. No browser takes part. */
export default defineConfig({
  testMatch: '*.journey.ts',
  outputDir: '../.cache/phone',
  fullyParallel: true,
  workers: '50%',
  timeout: 120_000,
  reporter: [['list'], ['json', { outputFile: '../.cache/phone.json' }]],
});
