import type { Page } from '@playwright/test';
import { signIn } from './signIn';
import { openTab } from './steps';

/** What the journeys through the restaurant do at its till. */

export async function openTill(page: Page, tab: string) {
  await page.goto('/');
  await signIn(page, { email: 'owner@kenanga.test' });
  await page.getByText('Kasir', { exact: true }).click();
  await openTab(page, tab);
}
