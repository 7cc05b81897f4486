import type { Page } from '@playwright/test';
import { signIn } from './signIn';
import { openTab, press } from './steps';

export async function openTill(page: Page, tab: string) {
  await page.goto('/');
  await signIn(page, { email: 'owner@kenanga.test' });
  await press(page, /^Kasir /);
  await openTab(page, tab);
}
