/*
 * Tests the chat, the balance page and the settings page as a user sees them, by labels and texts
 * on the rendered screens. The screens talk to a test back end whose tables the tests fill, read
 * and change. Single requests can be held back, refused or answered differently, which lets a test
 * fix the order of events or cause a failure.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, Linking } from 'react-native';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { openPaymentPage } from '@/platform/apps/paymentPage';
import { holdResponses, intercept, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { AskAiScreen } from './AskAiScreen';
import { AiBalanceScreen } from './balance/AiBalanceScreen';
import { pollTopupPaid } from './balance/api';
import * as content from './reply/RichMessageContent';
import { AiSettingsScreen } from './settings/AiSettingsScreen';

// Jest moves this call above the imports, so the screens get the mock as well. The fixed source
// `app` is what the test of a paid top-up later finds in the stored row.
jest.mock('@/platform/apps/paymentPage', () => ({ paymentSource: () => 'app', openPaymentPage: jest.fn() }));

const FIELD = 'Message Korvanta AI';
/**
 * Some tests change the result in place, for example by setting its `length` to 0, and rely on the
 * back end seeing that.
 */
const rows = (table: string) => testShop().store.rows(table);
const see = (text: string | RegExp) => screen.findAllByText(text);
/**
 * The button has this label only while no response is in progress.
 */
const waitUntilIdle = () => screen.findByLabelText('Send message');
async function sendMessage(text: string) {
  await type(FIELD, text);
  await act(async () => fireEvent.press(screen.getByLabelText('Send message')));
}
/**
 * Adds the thread before the screen renders and then opens it from the history. The title becomes
 * a regular expression, so avoid special characters in it.
 */
async function openThread(title: string, messages: object[]) {
  testShop().store.add('ai-threads', { shop_id: 1, title, messages, last_message_at: new Date().toISOString() });
  await renderScreen(<AskAiScreen />, { path: '/ask-ai' });
  await press('Chats');
  await press(new RegExp(title));
  // Lets pending promises and state updates finish before the test goes on.
  await act(async () => {});
}

// The tests look for English labels, and the store keeps its state from one test to the next.
beforeEach(() => useLocaleStore.setState({ locale: 'en' }));

describe('the chat', () => {
  test('keeps the typed text while an action waits for approval', async () => {
    await renderScreen(<AskAiScreen />, { path: '/ask-ai' });
    await see('Saldo AI: Rp42.500');
    await sendMessage('Catat parkir 15.000');
    // The user must see the whole action before approving it.
    expect((await screen.findByText(/"amount": 15000/)).props.numberOfLines).toBeUndefined();
    await waitUntilIdle();
    // Nothing can be sent while the action waits, so the text must still be in the field
    // afterwards.
    await sendMessage('lalu stok');
    expect(screen.getByLabelText(FIELD).props.value).toBe('lalu stok');
    await press('Approve & run');
    await see(/sudah dicatat/);
    // The saldo falls from 42.500 to 42.350, so the header must show the cost of Rp150 without a
    // reload.
    await see('Saldo AI: Rp42.350');
    await waitUntilIdle();
  });

  test('re-renders only the last message while a response arrives', async () => {
    await openThread(
      'Panjang',
      Array.from({ length: 10 }, (_, i) => ({ role: i % 2 ? 'assistant' : 'user', content: `Pesan ${i}` })),
    );
    const respond = holdResponses(/chat\/stream/);
    await sendMessage('promo');
    await gone('Send message');
    // Saving the thread is held back too, so that its effects do not add renders while the spy
    // counts.
    const respondToSave = holdResponses(/threads\/\d+$/);
    // Installed only now, so that the first render of the ten old messages is not counted.
    const renderSpy = jest.spyOn(content, 'RichMessageContent');
    respond();
    await see(/no model is behind it/);
    const texts = renderSpy.mock.calls.map(([{ text }]) => text);
    // Without this check, the next one would also pass if nothing had rendered.
    expect(texts.length).toBeGreaterThan(1);
    // The response starts with `###`, and the old messages, `Pesan 0` to `Pesan 9`, do not. A
    // render of an old message would therefore remain in the list.
    expect(texts.filter((text) => !text.startsWith('###'))).toEqual([]);
    respondToSave();
    await waitUntilIdle();
    renderSpy.mockRestore();
  });

  test('file cards open only safe URLs, a tap on an option sends a message, and scrolling up shows a button to the end', async () => {
    const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
    const response =
      '```file\nLaporan | https://a.test/l.pdf\nJebakan | intent://x\n```\n```options\n[{"label":"Ide","value":"promo"}]\n```';
    await openThread('Berkas', [{ role: 'assistant', content: response }]);
    // The link that must not open is pressed first. The second press shows that taps on the cards
    // do work.
    for (const name of ['Jebakan', 'Laporan']) await press(name);
    expect(openUrl.mock.calls).toEqual([['https://a.test/l.pdf']]);
    // At 1500 the view ends at 1500 + 500 = 2000, the end of the content. At 300 it ends at 800,
    // which is 1200 above the end, so the button must appear.
    for (const y of [1500, 300])
      fireEvent.scroll(screen.getByTestId('conversation'), {
        nativeEvent: { contentOffset: { y }, contentSize: { height: 2000 }, layoutMeasurement: { height: 500 } },
      });
    await screen.findByLabelText('Scroll to latest message');
    // The option shows `Ide` but sends its value, `promo`. Sending also returns the view to the
    // end, which hides the button.
    await press('Ide');
    await gone('Scroll to latest message');
    await see('Tiga ide promo');
    await waitUntilIdle();
  });

  test('the back button closes the history before it leaves the chat', async () => {
    await renderScreen(<AskAiScreen />, { path: '/ask-ai' });
    const listenerSpy = jest.spyOn(BackHandler, 'addEventListener');
    await press('Chats');
    await see('Recent conversations');
    // The spy was set before the history opened, so the last call holds the listener of the
    // history. Its `true` tells React Native that the press is handled and the app must not go
    // back.
    act(() => expect(listenerSpy.mock.lastCall?.[1]()).toBe(true));
    await gone('Recent conversations');
    listenerSpy.mockRestore();
  });

  test('a history that fails to load shows an error', async () => {
    const restore = intercept(/threads$/, noConnection);
    await renderScreen(<AskAiScreen />, { path: '/ask-ai' });
    await press('Chats');
    await see('Could not load AI chats');
    // The connection must work again before the retry, or the retry would fail as well.
    restore();
    await press(/retry|try again/i);
    await see('Usulkan ide promo akhir bulan');
  });
});

describe('the balance', () => {
  test('a paid top-up updates the page and the session, and a double tap on "Pay now" creates only one top-up', async () => {
    // Opening the payment page pays at once, by a POST to its URL.
    jest.mocked(openPaymentPage).mockImplementation(async (url) => void (await fetch(url, { method: 'POST' })));
    await renderScreen(<AiBalanceScreen />, { as: 'owner@teratai.test', path: '/ai-balance' });
    await press('Top up Rp50.000');
    await see('Rp52.500');
    const pay = screen.getByText('Pay now');
    // Both presses happen in one `act`, before a new render can close the sheet or disable the
    // button. The protection against a second top-up must therefore work without a render.
    await act(async () => {
      fireEvent.press(pay);
      fireEvent.press(pay);
    });
    await see('Top up confirmed — your saldo has been added.');
    await see('+Rp52.500');
    // A payment of 50.000 adds 52.500, and the session must show the same amount as the page.
    expect(useAuthStore.getState().shop?.ai_wallet?.available).toBe(52_500);
    // The array must match in length too, so a second top-up would fail here.
    expect(rows('ai-topups')).toMatchObject([{ amount: 50_000, source: 'app' }]);
  });

  // The rows are an order without a payment URL, one with a URL, and a refusal. The refusal also
  // comes with HTTP 200, so the `status` in the body has to decide.
  test.each([
    [{ status: true, data: {} }, /^Top up order created/],
    [{ status: true, data: { payment_url: 'https://pay.test' } }, /^Complete the payment/],
    [{ status: false }, 'Top up failed'],
  ])('a top-up whose response is %j shows what the user must do, or an error', async (response, banner) => {
    jest.mocked(openPaymentPage).mockResolvedValue();
    intercept(/topup$/, respondWith(200, response));
    await renderScreen(<AiBalanceScreen />, { path: '/ai-balance' });
    await press('Top up Rp25.000');
    await press('Pay now');
    await see(banner);
  });

  test('the balance page updates the session, so that the chat works after a payment that was confirmed late', async () => {
    const wallet = testShop()
      .store.rows('shops')
      .find(({ shop_username }) => shop_username === 'teratai')!.ai_wallet;
    // Set before the screen renders, so that the session starts at 0 and the 25.000 can only come
    // from the request of the page.
    wallet.available = 0;
    const restore = intercept(/ai-wallet$/, respondWith(200, { status: true, data: { ...wallet, available: 25_000 } }));
    await renderScreen(<AiBalanceScreen />, { path: '/ai-balance', as: 'owner@teratai.test' });
    await waitFor(() => expect(useAuthStore.getState().shop?.ai_wallet?.available).toBe(25_000));
    restore();
  });

  // A pending status, a failed response and a lost connection each lead to another request, while
  // `expired` ends the polling. In the last row the limit of three requests is reached before
  // `paid` could be read.
  test.each([
    [['pending', undefined, 'paid'], true, 3],
    [['lost', 'paid'], true, 2],
    [['expired', 'paid'], false, 1],
    [['pending', 'pending', 'pending', 'paid'], false, 3],
  ])('a top-up whose status is read as %j, one after the other, counts as paid: %s', async (statuses, paid, requests) => {
    // With fake timers, a wait between two requests would not end by itself.
    jest.useRealTimers();
    let requestCount = 0;
    intercept(/topup\/1$/, (send) => {
      const status = statuses[requestCount++];
      if (status === 'lost') return noConnection(send);
      return respondWith(200, { status: !!status, data: { status } })(send);
    });
    expect([await pollTopupPaid(1, 3, 0), requestCount]).toEqual([paid, requests]);
  });
});

describe('the settings', () => {
  const open = () => renderScreen(<AiSettingsScreen />, { path: '/ai-settings' });
  // Several elements can share a label; the one with `onChangeText` is the input.
  const fieldText = (label: string) => screen.getAllByLabelText(label).find(({ props }) => props.onChangeText)?.props.value;

  test('a typed API key stays after a connection test and a refused save, is then saved, and is never shown again', async () => {
    await open();
    // The result of the connection test is held back until the key is typed, to show that its
    // arrival does not reset the open form.
    const respond = holdResponses(/test-primary-mcp/);
    await press('Test connection');
    await press('Edit settings');
    await type('API key', 'sk-secret');
    respond();
    await see('Health healthy • Tools 4');
    const restore = intercept(/ai-settings$/, respondWith(200, { status: false, message: 'Ditolak' }));
    await press('Save settings');
    await see('Ditolak');
    expect(fieldText('API key')).toBe('sk-secret');
    restore();
    await press('Save settings');
    await gone('Edit AI settings');

    await press('Edit settings');
    await type('Model', 'gpt-4.1');
    await type('Primary MCP timeout (ms)', '');
    // The form opens without the saved key, and an emptied timeout goes back to 15000.
    expect([fieldText('API key'), fieldText('Primary MCP timeout (ms)')]).toEqual(['', '15000']);
    await press('Save settings');
    // The key field was left empty, so an empty field must keep the stored key.
    await waitFor(() => expect(rows('ai-settings')[0]).toMatchObject({ model: 'gpt-4.1', api_key: 'sk-secret' }));
    await gone('Edit AI settings');
  });

  test('can be set up even if the back end has no settings yet', async () => {
    rows('ai-settings').length = 0;
    // Only the GET request is intercepted, so the save below reaches the back end.
    const restore = intercept(/^GET .*ai-settings$/, respondWith(200, { status: true, data: {} }));
    await open();
    await press('Edit settings');
    await type('Model', 'gpt-4.1');
    await press('Save settings');
    await waitFor(() => expect(rows('ai-settings')[0]).toMatchObject({ model: 'gpt-4.1' }));
    restore();
  });

  test('servers can be added, found, edited without their token, and deleted', async () => {
    const respond = holdResponses(/ai-settings$/);
    await open();
    // If the page failed to load, an open form would disappear with its text.
    expect(screen.getByRole('button', { name: 'Add MCP' })).toBeDisabled();
    respond();
    await see('Edit settings');
    await press('Add MCP');
    // The slug `ongkir` is already taken, which causes the error below. The tools `a, ,b ` contain
    // an empty entry and extra spaces, and must be stored as `a` and `b`.
    for (const [label, text] of Object.entries({
      Name: 'Gudang',
      Slug: 'ongkir',
      URL: 'https://g.test',
      'Secret token': 't0p',
      'Allowed tools': 'a, ,b ',
    }))
      await type(label, text);
    await press('Save MCP');
    await see('Slug ini sudah dipakai');
    // The form is still open after the error, so only the slug has to be typed again.
    await type('Slug', 'gudang');
    await press('Save MCP');
    await see('3 MCP • 2 / 2 enabled / exposed');
    await gone('Save MCP');

    // The space and the capitals show that the search ignores both.
    await type(/search/i, ' GUDANG');
    await see('1 shown');
    await press('Edit');
    await type('Priority', '7');
    expect([fieldText('Secret token'), fieldText('Allowed tools')]).toEqual(['', 'a, b']);
    await press('Update MCP');
    await gone('Update MCP');
    // The token field was empty during the edit, yet the stored token must remain.
    expect(rows('ai-servers').at(-1)).toMatchObject({ token: 't0p', priority: 7, allowed_tool_patterns: ['a', 'b'] });

    await press('Delete');
    await see('Delete external MCP?');
    // The first press only opened the question; this one confirms it.
    await press('Delete');
    await see('No external MCPs');
    // The search still hides the other servers, so the page shows none although two remain.
    expect(rows('ai-servers')).toHaveLength(2);
  });
});
