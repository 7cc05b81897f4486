import { expect } from '@playwright/test';
import { test as base } from '../e2e/test';
import { Phone } from './phone';

/** Each journey gets a sample shop of its own, as in the browser, and a phone on which nobody has opened the app yet. */
export const test = base.extend<{ app: string; phone: Phone }>({
  app: [process.env.KORVANTA_APP ?? '', { option: true }],
  phone: async ({ app, baseURL }, use) => {
    const phone = new Phone(app, baseURL!);
    await use(phone);
    phone.stop();
    expect(phone.faults).toEqual([]);
  },
});
