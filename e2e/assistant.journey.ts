/*
 * Both tests drive the chat as a user would, and check the answers on the page against the rows in
 * the sample shop's store. The first follows one conversation through a streamed answer, a
 * cancelled expense, an approved expense, a failed request and a reload, and later steps rely on
 * texts that earlier ones left in the chat. The second starts with an empty balance, pays for a
 * top-up in a popup window, and then sends the message that was refused before.
 */
import { expect, type Page } from '@playwright/test';
import { signIn } from './signIn';
import { test } from './test';

/**
 * `exact` applies to names given as a string. For a regular expression Playwright ignores it, so
 * those patterns carry their own `^`.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

async function openChat(page: Page, email?: string) {
  await page.goto('/');
  await signIn(page, { email });
  await button(page, 'Korvanta AI').click();
}

async function ask(page: Page, text: string) {
  await page.getByLabel('Message Korvanta AI').fill(text);
  await button(page, 'Send message').click();
}

/** Waits until the user can send the next message. */
const idle = (page: Page) => expect(button(page, 'Send message')).toBeVisible();

test('the assistant answers, saves an expense only after approval, and keeps the chat after a reload', async ({ page, shop }) => {
  // Counts in the store, because a text in the chat would not prove that a row was saved, or that
  // it was saved once.
  const expenses = (name: string) => shop.store.rows('expense').filter((row) => row.expense_name === name).length;
  await openChat(page);
  const conversation = page.getByTestId('conversation');

  // Start to watch before the click, because this state is short: the answer has begun, but its
  // last words are not there yet. An answer that arrived in one piece would not pass.
  const begun = page.waitForFunction(() => {
    const text = document.querySelector('[data-testid=conversation]')?.textContent ?? '';
    return text.includes('Dalam 7 hari') && !text.includes('behind it');
  });
  await button(page, /^Ringkas penjualan saya/).click();
  await begun;
  await expect(conversation).toContainText('no model is behind it');
  await button(page, /Show reasoning/).click();
  await expect(conversation).toContainText('MCP tool finished: Ringkasan penjualan.');

  await ask(page, 'Catat bensin 20.000');
  await expect(conversation).toContainText('Approve MCP action?');
  await idle(page);
  await button(page, 'Cancel').click();
  await expect(conversation).toContainText('dibatalkan');
  await ask(page, 'Catat parkir 15.000');
  await expect(conversation).toContainText('Approve MCP action?');
  await idle(page);
  expect(expenses('parkir')).toBe(0);
  // The double click checks that an impatient user does not record the expense twice. The count
  // must be 1.
  await button(page, 'Approve & run').dblclick();
  await expect(conversation).toContainText('sudah dicatat');
  await idle(page);
  expect([expenses('parkir'), expenses('bensin')]).toEqual([1, 0]);

  // While a response is pending, the user cannot start or open another chat. After an error, the user can write again.
  const pending = new Promise<() => Promise<void>>((resolve) => {
    // The handler leaves the request open and hands out a function that answers it. The chat stays
    // pending until `fail()` sends the 503.
    page.route('**/mcp/chat/stream', (route) => resolve(() => route.fulfill({ status: 503, json: { message: 'Model sibuk' } })));
  });
  await ask(page, 'Stok');
  const fail = await pending;
  await expect(button(page, 'Chat baru')).toBeDisabled();
  await button(page, 'Riwayat chat').click();
  // Choosing a suggestion now must change nothing. The check after `fail()` finds the error behind
  // the earlier messages, so the same chat is still open.
  await button(page, /^Usulkan ide promo akhir bulan/).click();
  await button(page, 'Close chat history').last().click();
  await fail();
  await expect(conversation).toContainText(/sudah dicatat.*Model sibuk/);
  await idle(page);

  await page.reload();
  await button(page, 'Riwayat chat').click();
  await button(page, /^Ringkas penjualan saya.*Now/).click();
  await expect(conversation).toContainText(/Dalam 7 hari.*dibatalkan.*sudah dicatat/);
});

test('with an empty balance, no message is sent until a top-up is paid', async ({ page, shop }) => {
  const threads = shop.store.rows('ai-threads').length;
  await openChat(page, 'owner@teratai.test');
  await ask(page, 'Ide promo');
  await expect(page.getByText(/^Your AI balance is empty/)).toBeVisible();
  // The refused message must not leave an empty chat behind, so the number of threads is the same
  // as before.
  expect(shop.store.rows('ai-threads')).toHaveLength(threads);

  await page.getByRole('link', { name: /Open AI balance/ }).click();
  await button(page, 'Top up Rp25.000').click();
  // Wait for the popup and click together. If the wait began after the click, the window could
  // already be open and the event missed.
  const [payment] = await Promise.all([page.waitForEvent('popup'), button(page, 'Pay now').click()]);
  await button(payment, 'Bayar').click();
  await expect(payment.getByText('Lunas.')).toBeVisible();
  await payment.close();
  await expect(page.getByText(/^Top up confirmed/)).toBeVisible();

  await page.goBack();
  await expect(page.getByText('Saldo AI: Rp25.000')).toBeVisible();
  await ask(page, 'Ide promo');
  await expect(page.getByText('Tiga ide promo')).toBeVisible();
});
