import { expect, type Page } from '@playwright/test';
import { signIn } from './signIn';

/** What the journeys through the restaurant do at its till. */

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
export const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).first().click();

export async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) {
    // What has just come under the finger takes no tap for a moment.
    await button(page, name).waitFor();
    await expect(button(page, name).getByTestId('slip-guard')).toHaveCount(0);
    await button(page, name).click();
  }
}

export async function openTill(page: Page, tab: string) {
  await page.goto('/');
  await signIn(page, { email: 'owner@kenanga.test' });
  await page.getByText('Kasir', { exact: true }).click();
  await openTab(page, tab);
}
