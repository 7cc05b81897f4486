import { screen } from '@testing-library/react-native';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { PersonalAccessTokensScreen } from './PersonalAccessTokensScreen';
import { abilitiesText, isExpired, isExpiryDay, tokenName, utcDayIn } from './tokenRules';

const open = (as?: string) => renderScreen(<PersonalAccessTokensScreen />, { path: '/personal-access-tokens', as });
const WHOLE_TOKEN = /^kvt_\w{48}$/;

test('a token with missing fields still has a name, a scope and no expiry date', () => {
  const token = { id: 12, expires_at: 'some day' };
  expect([tokenName(token), abilitiesText(token), isExpired(token)]).toEqual(['Token #12', 'mcp:access', false]);
});

test('a token can expire today or later, and "today" is the date in UTC', () => {
  const today = utcDayIn(0, Date.parse('2025-03-10T00:30:00+07:00'));
  expect(['2025-03-09', '2025-03-08', '2025-4-1'].map((day) => isExpiryDay(day, today))).toEqual([true, false, false]);
});

test('a token can be created, is shown once, and can be found and revoked', async () => {
  await open();
  await screen.findByText('Asisten di laptop');
  await press('Tambah token');
  await type('Nama token', ' Gudang ');
  await type('Berlaku sampai', '2020-01-01');
  await press('Buat');
  await screen.findByText(/^Gunakan YYYY-MM-DD/);
  await press('30 hari');
  await press('Buat');
  await screen.findByText(WHOLE_TOKEN);
  await press('Selesai');
  await gone(WHOLE_TOKEN);

  await type('Cari token', 'GUDANG');
  await gone('Asisten di laptop');
  await press('Gudang');
  await press('Cabut');
  await screen.findByText('Cabut token?');
  const restore = intercept(/revoke$/, respondWith(200, { status: false, message: 'Ditolak' }));
  await press('Cabut');
  await screen.findAllByText('Ditolak');
  restore();
  await press('Cabut');
  await screen.findByText('Tidak ada token yang cocok');
});

test('staff must enter a code if the back end asks for one', async () => {
  await open('admin@melati.test');
  const admin = testShop()
    .store.rows('users')
    .find(({ email }) => email === 'admin@melati.test')!;
  Object.assign(admin, { totp_secret: 'AAAAAAAA', recovery_codes: ['CADANGAN'] });
  await press('Tambah token');
  await type('Nama token', 'Laptop');
  await press('Buat');
  await type('Kode verifikasi', 'CADANGAN');
  await press('Buat');
  await screen.findByText(WHOLE_TOKEN);
});
