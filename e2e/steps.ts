import { expect, type Page } from '@playwright/test';

/** The steps that many journeys need. `button`, `field` and `shown` ignore the previous page, which is open but invisible. */

type Words = string | RegExp;

export const button = (page: Page, name: Words) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();

export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true }).last();

/** Lets each space in a pattern also match a non-breaking space. Playwright already does this for texts. */
const anySpace = (text: Words) => (text instanceof RegExp ? new RegExp(text.source.replaceAll(' ', '\\s'), text.flags) : text);

export const shown = (page: Page, text: Words) => page.getByText(anySpace(text)).filter({ visible: true }).last();

export const see = (page: Page, text: Words) => expect(shown(page, text)).toBeVisible();

export const seeHome = (page: Page) => expect(page.getByRole('tab', { name: 'Beranda', selected: true })).toBeVisible();

export const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).first().click();

export async function press(page: Page, ...names: Words[]) {
  for (const name of names) {
    // A button with a `SlipGuard` ignores taps for a moment after it appears.
    await button(page, name).waitFor();
    await expect(button(page, name).getByTestId('slip-guard')).toHaveCount(0);
    await button(page, name).click();
  }
}

/** Waits until the page has opened its next live connection. */
export async function connection(page: Page) {
  const socket = await page.waitForEvent('websocket', (opened) => opened.url().includes('socket.io'));
  await socket.waitForEvent('framereceived', { predicate: ({ payload }) => String(payload).startsWith('40') });
}
