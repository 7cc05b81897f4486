import { test as base } from '@playwright/test';
import { createShop } from '../sample-shop/createShop';
import { startServer } from '../sample-shop/server';
import type { Shop } from '../sample-shop/shop';

/** Each journey has its own sample shop, which also serves the built app. */
export const test = base.extend<{ shop: Shop }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from this pattern
  shop: async ({}, use) => {
    await use(createShop());
  },
  baseURL: async ({ shop }, use) => {
    const server = await startServer(shop, 0, process.env.KORVANTA_APP);
    await use(server.url);
    await server.close();
  },
});
