import { expect } from '@playwright/test';
import { test as base } from '../e2e/test';
import { Phone } from './phone';

/** Each journey has its own sample shop, and a new phone on which the app has never been opened. */
export const test = base.extend<{ app: string; phone: Phone }>({
  app: [process.env.KORVANTA_APP ?? '', { option: true }],
  phone: async ({ app, baseURL }, use) => {
    const phone = new Phone(app, baseURL!);
    await use(phone);
    phone.stop();
    expect(phone.faults).toEqual([]);
  },
});
