import { expect, type Page } from '@playwright/test';

/** What a person does and sees in any journey. The page before stays in the browser, out of sight. */

type Words = string | RegExp;

export const button = (page: Page, name: Words) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();

export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true }).last();

/** Many spaces of the app never break: a pattern, unlike a text, would tell them from others. */
const anySpace = (text: Words) => (text instanceof RegExp ? new RegExp(text.source.replaceAll(' ', '\\s'), text.flags) : text);

export const shown = (page: Page, text: Words) => page.getByText(anySpace(text)).filter({ visible: true }).last();

export const see = (page: Page, text: Words) => expect(shown(page, text)).toBeVisible();

export const seeHome = (page: Page) => expect(page.getByRole('tab', { name: 'Beranda', selected: true })).toBeVisible();

export const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).first().click();

export async function press(page: Page, ...names: Words[]) {
  for (const name of names) {
    // What has just come under the finger takes no tap for a moment.
    await button(page, name).waitFor();
    await expect(button(page, name).getByTestId('slip-guard')).toHaveCount(0);
    await button(page, name).click();
  }
}

/** The next live connection that the page makes, once it stands. */
export async function connection(page: Page) {
  const socket = await page.waitForEvent('websocket', (opened) => opened.url().includes('socket.io'));
  await socket.waitForEvent('framereceived', { predicate: ({ payload }) => String(payload).startsWith('40') });
}
