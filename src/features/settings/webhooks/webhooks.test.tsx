/*
 * Checks the webhook rules and error texts with tables of cases, and the screens by acting as a
 * user against a test shop. The screen tests press and type by the visible Indonesian texts, then
 * look at the screen, the query cache or the rows of the test store. Some replace a single
 * response with `intercept`, and they call the function it returns when the replacement is no
 * longer wanted.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { screen } from '@testing-library/react-native';
import { ApiError } from '@/core/api/envelope';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { endpointHealth, hostOf, isFailing, pressEvent } from './endpointRules';
import { errorText } from './errorText';
import { WebhookDeliveriesScreen } from './WebhookDeliveriesScreen';
import { WebhooksScreen } from './WebhooksScreen';

const path = '/webhooks';

// The last two columns are the tone and the result of `isFailing`, which can differ: an inactive
// endpoint with 2 failures is not failing, while a rotating one with 2 failures is failing but
// keeps the "info" tone.
test.each([
  [{ is_active: false, disabled_reason: 'auto_failures' }, 'danger', true],
  [{ is_active: false, consecutive_failures: 2 }, 'neutral', false],
  [{ rotating: true, consecutive_failures: 2 }, 'info', true],
  [{ consecutive_failures: 1 }, 'warning', true],
  [{}, 'success', false],
])('the health of the endpoint %j is shown', (fields, tone, failing) => {
  // The base is a healthy, active endpoint. The fields of the case are spread last, so they
  // override it.
  const endpoint = { id: 1, url: '', events: [], is_active: true, ...fields };
  expect([endpointHealth(endpoint).tone, isFailing(endpoint)]).toEqual([tone, failing]);
});

// The last case shows that a selected event which is not pressed stays in the selection, so a
// press never drops other events.
test.each([
  [['*'], '*', []],
  [['a'], '*', ['*']],
  [['*'], 'a', ['a']],
  [['unlisted', 'a'], 'a', ['unlisted']],
])('with the events %j selected, pressing %s selects the right ones', (chosen, pressed, after) =>
  expect(pressEvent(chosen, pressed)).toEqual(after),
);

test('an endpoint is shown by its host', () =>
  expect(['https://a.test:8443/x', 'no address'].map(hostOf)).toEqual(['a.test:8443', 'no address']));

// The first case has both status 403 and a known code, and the refusal has to win. The second
// proves that the code is matched in lower case too. The two wrapped errors differ in that 429 has
// its own text, while 502 falls back to the message of the wrapper.
test.each([
  [new ApiError('x', 403, { code: 'DUPLICATE_URL' }), /not allowed/],
  [new ApiError('x', 409, { code: 'duplicate_url' }), /already has/],
  [new Error('Maybe saved', { cause: new ApiError('x', 429) }), /Too many/],
  [new Error('Maybe saved', { cause: new ApiError('x', 502) }), /Maybe saved/],
  [new ApiError('', 400), /went wrong/],
])('a failure has the right text (%#)', (error, words) => expect(errorText(error, 'en')).toMatch(words));

let cache: QueryClient;
/**
 * A query client can only be read inside the provider, so this wrapper stores it in `cache` for
 * the checks at the end of the test.
 */
function Page() {
  cache = useQueryClient();
  return <WebhooksScreen />;
}

test('the secret of a new endpoint and a replaced secret are shown only once, and are never cached', async () => {
  await renderScreen(<Page />, { path });
  await screen.findByText('2 dari 5 terpakai');
  await press('Tambah endpoint');
  await type('URL endpoint', 'http://baru.test');
  // A new endpoint starts with all events selected, so this press clears the selection. Saving
  // then fails for the events as well as for the http address.
  await press('Semua event');
  await press('Simpan');
  await screen.findByText('URL harus diawali https://');
  expect(screen.getByText('Pilih setidaknya satu event.')).toBeOnTheScreen();
  await press('stock.low');
  await type('URL endpoint', 'https://buku.melati.test/korvanta');
  await press('Simpan');
  await screen.findByText('URL ini sudah dipakai endpoint lain.');
  // The spaces around the address check that it is trimmed: the stored row below has none.
  await type('URL endpoint', ' https://baru.test/hook ');
  await press('Simpan');
  // The secret is kept as text, so that the replaced secret can be compared with it later.
  const firstSecret = (await screen.findByText(/^whsec_/)).props.children;
  await press('Selesai');
  await gone(/^whsec_/);
  expect(testShop().store.rows('webhooks').at(-1)).toMatchObject({ url: 'https://baru.test/hook', events: ['stock.low'] });

  await press('Aksi lainnya: baru.test');
  await press('Ganti secret');
  await press('72 jam');
  await press('Ganti secret');
  expect((await screen.findByText(/^whsec_/)).props.children).not.toBe(firstSecret);
  await screen.findByText('Secret sedang diganti · 1 event');
  // Collects the places where a secret could linger after it was shown: cached queries, finished
  // mutations and the audit log of the test shop.
  const storedText = [cache.getQueriesData({}), cache.getMutationCache().getAll(), testShop().store.rows('audit-logs')];
  expect(JSON.stringify(storedText)).not.toContain('whsec_');
});

test('a refusal with status 200 shows an error, but a failed test shows the result of the test', async () => {
  await renderScreen(<WebhooksScreen />, { path });
  // The pattern ends after the id, so it catches the update of endpoint 1 but not its test or its
  // rotation of the secret.
  let stop = intercept(/webhooks\/1$/, respondWith(200, { status: false, message: 'Sedang dikunci' }));
  await press('Aktif: Aplikasi pembukuan');
  await screen.findByText('Sedang dikunci');
  stop();

  // The outer status is false here too, but the data contains `ok`, so the sheet with the result
  // opens instead of an error.
  stop = intercept(/\/test$/, respondWith(200, { status: false, data: { ok: false, error: 'Timeout' } }));
  await press('Aksi lainnya: Sistem gudang');
  await press('Kirim tes');
  await screen.findByText('Timeout');
  // The result has neither a status code nor a latency, so both figures are shown as dashes.
  expect(screen.getByText('HTTP - · - ms')).toBeOnTheScreen();
  stop();
});

test('deliveries can be filtered, opened, and sent again after their endpoint is switched on', async () => {
  const endpoint = testShop().store.find('webhooks', 2)!;
  // The row in the test store is changed in place before the screen renders, so the first attempt
  // to send again is refused. Setting it back to true further down lets the same button succeed
  // without reopening the delivery.
  endpoint.is_active = false;
  await renderScreen(<WebhookDeliveriesScreen />, { path: '/webhook-deliveries?endpoint_id=2' });
  await screen.findByText(/^Dicoba lagi/);
  await press('order.created');
  await screen.findByText(/^Percobaan 7 · HTTP 503/);
  await press('Kirim ulang');
  await screen.findByText('Endpoint ini nonaktif. Aktifkan dulu.');
  endpoint.is_active = true;
  await press('Kirim ulang');
  await gone('Rincian kiriman');
  await press('Kiriman ulang');
  // The filter has to hide the original delivery, which used 7 of 7 attempts, and leave one row.
  await gone(/percobaan 7\/7/);
  expect(await screen.findAllByText('order.created')).toHaveLength(1);
});

test('a cashier cannot open the page', async () => {
  await renderScreen(<WebhooksScreen />, { path, as: 'kasir@melati.test' });
  await screen.findByText('Tidak untuk kasir');
});
