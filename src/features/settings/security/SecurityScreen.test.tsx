/*
 * Runs the whole security page against a sample shop and acts on it as a user would, through
 * visible labels. Tests read the shop's own user rows to get secrets and codes that the page
 * needs, and `intercept` replaces, delays or loses single responses to reach the failure paths.
 * The cases cover the second factor, sessions, the shop's policy, access by staff, and recovery
 * codes that the user never saw. An intercept that a test restores lets later requests reach the
 * sample shop again.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { act, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { ApiError } from '@/core/api/envelope';
import { useAuthStore } from '@/core/session/authStore';
import { readStoredSession } from '@/core/session/storedSession';
import { copyText } from '@/platform/files/share';
import { exportCsv } from '@/platform/files/shareFile';
import { holdResponses, intercept, loseResponse, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { totp } from '../../../../sample-shop/totp';
import { errorText } from './errorText';
import { SecurityScreen } from './SecurityScreen';

jest.mock('@/platform/files/share');
// The mock must return a promise, because the recovery code view calls `.catch` on the result.
jest.mock('@/platform/files/shareFile', () => ({ exportCsv: jest.fn(async () => {}) }));

/**
 * `Page` stores the query client of the rendered tree here, so a test can look into the cache
 * afterwards.
 */
let cache: QueryClient;
function Page() {
  cache = useQueryClient();
  return <SecurityScreen />;
}
const open = (as?: string) => renderScreen(<Page />, { path: '/security', as });

// Seconds are rounded up to whole minutes: 61 gives 2 and 30 gives 1. Without a `retry_after` the
// text says 15.
test.each([
  [61, 2],
  [30, 1],
  [undefined, 15],
])('a lock with the `retry_after` %s is shown as %s minutes', (retry_after, minutes) => {
  expect(errorText(new ApiError('', 429, { code: 'two_factor_locked', retry_after }), 'en')).toContain(`Wait ${minutes} min`);
});

test('the second factor can be switched on, get new codes and be switched off, and no secret is cached', async () => {
  // This is the live row of the store, not a snapshot. Later reads of `pending_secret` and
  // `recovery_codes` therefore see what the page's requests have changed.
  const owner = testShop()
    .store.rows('users')
    .find(({ email }) => email === 'owner@kenanga.test')!;
  await open(owner.email);
  await press('Aktifkan verifikasi dua langkah');
  await press('Lanjut');
  // Read only now, because the enrollment started above is what creates the pending secret.
  const secret = owner.pending_secret;
  await type('Kode 6 digit', '12345');
  await press('Aktifkan');
  await screen.findByText(/^Kode salah/);
  // Puts a space after the first three digits, so "123456" is typed as "123 456". The page has to
  // remove it before sending.
  await type('Kode 6 digit', totp(secret).replace(/^.../, '$& '));
  await press('Aktifkan');
  await press('Simpan sebagai file');
  // Copied, because the codes are replaced later in this test and the old values are still needed.
  const codes = [...owner.recovery_codes];
  expect(exportCsv).toHaveBeenCalledWith('korvanta-recovery-codes.csv', ['recovery_code', ...codes].join('\n'));
  await press('Salin kode');
  expect(copyText).toHaveBeenCalledWith(codes.join('\n'));
  expect(screen.getByRole('button', { name: 'Selesai' })).toBeDisabled();
  await press('Saya sudah menyimpan kode ini');
  await press('Selesai');
  await gone(codes[0]);

  await press('Buat kode baru');
  // A recovery code is accepted in place of an authenticator code, even with spaces around it.
  await type(/^Kode autentikator/, ` ${codes[0]} `);
  await press('Buat kode baru');
  await screen.findByText('Simpan kode pemulihan');
  // The new set starts unsaved, so the tick given for the first set must not carry over.
  expect(screen.getByRole('button', { name: 'Selesai' })).toBeDisabled();
  await press('Saya sudah menyimpan kode ini');
  await press('Selesai');

  await press('Matikan');
  await type('Kata sandi', 'keliru');
  await type(/^Kode autentikator/, owner.recovery_codes[0]);
  await press('Matikan');
  await screen.findByText('Kata sandi salah.');
  await type('Kata sandi', 'korvanta-demo');
  // The HTTP status is 200 but the body says `status: false`. The page must treat this as a
  // failure, show the message and keep the typed values, so that the next press succeeds without
  // typing them again.
  const restore = intercept(/2fa\/disable/, respondWith(200, { status: false, message: 'Ditolak' }));
  await press('Matikan');
  await screen.findByText('Ditolak');
  restore();
  await press('Matikan');
  await screen.findByText('Belum aktif');

  // Collects the state of all queries and mutations. The secret, a recovery code and the password
  // went through requests above, and none of them may remain in it.
  const cachedText = JSON.stringify(
    [...cache.getQueryCache().getAll(), ...cache.getMutationCache().getAll()].map(({ state }) => state),
  );
  for (const text of [secret, codes[1], 'korvanta-demo']) expect(cachedText).not.toContain(text);
});

test('the user can sign out all other devices, which gives this device new tokens, and then sign out this device', async () => {
  const app = await open();
  const { token } = useAuthStore.getState();
  await press('Keluarkan: Perangkat tak dikenal');
  await press('Keluarkan');
  await screen.findByText('Perangkat dikeluarkan');
  await gone('Perangkat tak dikenal');

  await press('Keluarkan semua perangkat lain');
  await press('Keluarkan');
  await screen.findByText('1 perangkat dikeluarkan');
  // The stored session must hold the new token, not only the one in memory.
  expect((await readStoredSession())?.token).not.toBe(token);
  // One session is left, so there is nothing else to sign out.
  expect(screen.getByRole('button', { name: 'Keluarkan semua perangkat lain' })).toBeDisabled();

  await press('Keluar: Aplikasi Korvanta');
  await press('Keluarkan');
  await waitFor(() => expect(app.getPathname()).toBe('/login'));
  expect(await readStoredSession()).toBeNull();
});

test('if the shop requires a second factor, the page shows the deadline, or that the requirement applies now', async () => {
  await open('owner@teratai.test');
  await press('Wajibkan verifikasi dua langkah');
  await screen.findByText(/Aktifkan sebelum \d/);
  // With 0 days of grace the requirement applies at once, so the text changes from a date to
  // "now".
  await press('0 hari');
  await screen.findByText(/Aktifkan sekarang/);
});

test('staff cannot open the page, and no request is sent', async () => {
  // Passes requests through while counting them, so the test proves that the query stays disabled
  // and not merely that its result is hidden.
  const requests = jest.fn((send) => send());
  intercept(/\/security$/, requests);
  await open('admin@melati.test');
  await screen.findByText('Khusus akun pemilik');
  expect(requests).not.toHaveBeenCalled();
});

// The reply is a success with empty data. `enroll` throws when `otpauth_uri` is missing, and the
// page shows the general error text.
test('a response without an enrolment key opens no sheet', async () => {
  const restore = intercept(/2fa\/enroll/, respondWith(200, { status: true, data: {} }));
  await open('owner@anggrek.test');
  await press('Aktifkan verifikasi dua langkah');
  await screen.findByText(errorText(new Error(), 'id'));
  restore();
  expect(screen.queryByText('Lanjut')).not.toBeOnTheScreen();
});

test('after too many wrong codes, the page says how long to wait, not that the code may be accepted', async () => {
  await open('owner@kenanga.test');
  await press('Aktifkan verifikasi dua langkah');
  await press('Lanjut');
  // 61 seconds must appear as 2 minutes, as in the table of the first test.
  const restore = intercept(/2fa\/activate/, respondWith(429, { status: false, code: 'TWO_FACTOR_LOCKED', retry_after: 61 }));
  await type('Kode 6 digit', '123456');
  await press('Aktifkan');
  await screen.findByText(/Tunggu 2 menit/);
  restore();
});

test('if the recovery codes were never shown, because the response was lost or the user left the page, the page says so', async () => {
  await open('owner@kenanga.test');
  await press('Aktifkan verifikasi dua langkah');
  await press('Lanjut');
  const owner = testShop()
    .store.rows('users')
    .find(({ email }) => email === 'owner@kenanga.test')!;
  // The sample shop still carries out the activation and only the answer is lost. That is why
  // `totp_secret` works further down.
  const restore = intercept(/2fa\/activate/, loseResponse);
  await type('Kode 6 digit', totp(owner.pending_secret));
  await press('Aktifkan');
  await screen.findByText(/mungkin belum sempat ditampilkan/);
  await gone('Kode 6 digit');
  restore();
  await press('Buat kode baru');
  await type(/^Kode autentikator/, totp(owner.totp_secret));
  await press('Buat kode baru');
  await press('Saya sudah menyimpan kode ini');
  await press('Selesai');
  // The plain count returns once the new codes were shown and confirmed.
  await screen.findByText('Sisa kode pemulihan: 10.');

  await press('Buat kode baru');
  const [oldCode] = owner.recovery_codes;
  await type(/^Kode autentikator/, oldCode);
  // Holds back the answer while the shop already replaces the codes. The wait below confirms the
  // replacement before the user cancels and leaves.
  const respond = holdResponses(/recovery-codes/);
  await press('Buat kode baru');
  await waitFor(() => expect(owner.recovery_codes).not.toContain(oldCode));
  await press('Batal');
  act(() => router.replace('/settings'));
  // The answer arrives when the page is no longer open. The warning must still be there on return,
  // so it cannot live only in the state of the page.
  await act(async () => respond());
  act(() => router.push('/security'));
  await screen.findByText(/mungkin belum sempat ditampilkan/);
});
