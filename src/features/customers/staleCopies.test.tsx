import { act, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { t } from '@/core/i18n/translate';
import { normalizeRow } from '@/core/shop/modulesApi';
import { loseReply, meddle } from '@/testing/meddle';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { CheckinSettingsSheet } from './checkin/CheckinSettingsSheet';
import { ChallengeRewardsScreen } from './loyalty/ChallengeRewardsScreen';
import { MembershipRewardsScreen } from './loyalty/MembershipRewardsScreen';
import { MembershipsScreen } from './loyalty/MembershipsScreen';
import { PointRewardsScreen } from './loyalty/PointRewardsScreen';
import { PassesScreen } from './passes/PassesScreen';
import { CustomersScreen } from './records/CustomersScreen';
import { ReferralScreen } from './referral/ReferralScreen';
import { CustomerSegmentsScreen } from './segments/CustomerSegmentsScreen';

/** What is on the screen is behind the shop: by another phone, or a lost reply. */

const as = 'owner@anggrek.test';
const rows = (table: string) => testShop().store.where(table, 'shop_id', 1);

test('a grant that is changed after a lost reply is not told as given', async () => {
  await renderScreen(<PassesScreen />, { path: '/passes', as });
  await press('Beri gratis');
  await type('Cari nama pelanggan', 'joko');
  await press('Joko Susilo');
  await press('Paket 10 Kunjungan');
  await type('Alasan', 'Hadiah');
  const mend = meddle(/passes\/grant/, loseReply);
  await press('Berikan');
  await screen.findByText(t('id', 'connection.maybeSaved'));
  mend();
  await type(t('id', 'm1.pass.gr.start'), '2099-01-01');
  await press('Berikan');
  await screen.findByText(t('id', 'm1.pass.replayed'));
  expect(screen.queryByText('Sudah diberikan')).not.toBeOnTheScreen();
});

test('check-in settings from an old copy do not make replaced door codes good again', async () => {
  const { modules } = testShop().store.find('shops', 3)!;
  modules.checkin = { ...modules.checkin, enabled: false, settings: { door_code_version: 8 } };
  const onClose = jest.fn();
  const row = normalizeRow({ key: 'checkin', enabled: true, settings: { door_code_version: 7 } });
  await renderScreen(<CheckinSettingsSheet row={row} open onClose={onClose} locale="id" checkinWord="Absen" />, { as });
  await press('Simpan');
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  expect(testShop().store.find('shops', 3)!.modules.checkin).toMatchObject({
    enabled: false,
    settings: { door_code_version: 8 },
  });
});

test('a challenge that is off already is not flipped on by "switch off"', async () => {
  await renderScreen(<ChallengeRewardsScreen />, { path: '/challenge-rewards' });
  await screen.findByText('Pesanan pertama');
  for (const reward of rows('reward-challenges')) reward.status = 0;
  await press('Nonaktifkan Pesanan pertama');
  await screen.findByText('Challenge dinonaktifkan');
  expect(rows('reward-challenges').filter(({ status }) => status)).toEqual([]);
});

test("a challenge keeps notes from elsewhere, but its points do not become another phone's percent", async () => {
  await renderScreen(<ChallengeRewardsScreen />, { path: '/challenge-rewards' });
  await press('Tulis ulasan');
  await type('Jumlah', '150');
  const reward = rows('reward-challenges').find((row) => row.mst_reward_challenge_id === 3)!;
  Object.assign(reward, { notes: 'Dari HP lain', qty: 5, is_qty_percent: 1 });
  await press('Simpan');
  await gone('Hadiah challenge');
  expect(reward).toMatchObject({ notes: 'Dari HP lain', qty: 150, is_qty_percent: 0 });
});

test('a segment that is renamed keeps conditions that were set elsewhere', async () => {
  await renderScreen(<CustomerSegmentsScreen />, { path: '/customer-segments' });
  await press('Semua pelanggan');
  await type('Nama segmen', 'Langganan');
  const [segment] = rows('customer-segments');
  segment.rules = { order_count_gte: 3 };
  await press('Simpan');
  await screen.findByText('Segmen diperbarui');
  expect([segment.name, segment.rules]).toEqual(['Langganan', { order_count_gte: 3 }]);
});

test('switching a point reward off keeps a price that was changed elsewhere', async () => {
  await renderScreen(<PointRewardsScreen />, { path: '/point-rewards' });
  await screen.findByText('Jumlah 1 · tanpa batas');
  for (const reward of rows('reward-points')) reward.price_point = 4321;
  await press(/^Aksi lainnya/);
  await press(/^(Nonaktifkan|Aktifkan)$/);
  await screen.findByText(t('id', 'pointRewards.updated'));
  expect(rows('reward-points').filter(({ price_point }) => price_point !== 4321)).toEqual([]);
});

test('referral settings keep a budget that was set elsewhere', async () => {
  await renderScreen(<ReferralScreen />, { path: '/referral' });
  await press('Pengaturan');
  await type('Masa tahan', '9');
  rows('referral-settings')[0].budget_amount = 250_000;
  await press('Simpan');
  await screen.findByText('Pengaturan referral tersimpan');
  expect(rows('referral-settings')).toMatchObject([{ hold_days: 9, budget_amount: 250_000 }]);
});

test('a pull reads the referral queue along with its count', async () => {
  await renderScreen(<ReferralScreen />, { path: '/referral' });
  await screen.findByLabelText('Setujui: Ratna Dewi');
  for (const referral of rows('referrals')) referral.status = 'REJECTED';
  await act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await screen.findByText('Tinjau (0)');
  await gone('Setujui: Ratna Dewi');
});

test.each([
  ['customers', CustomersScreen, 'Agung Setiawan', 'Email', 'email', { phone: '081299990000' }],
  ['memberships', MembershipsScreen, 'Silver', 'Warna', 'color', { minimum_transaction: 5000 }],
  ['reward-memberships', MembershipRewardsScreen, 'Platinum · Poin', 'Catatan', 'notes', { qty: 77 }],
  ['reward-points', PointRewardsScreen, 'Hemat 10%', 'Catatan', 'notes', { price_point: 77 }],
])('a change in %s keeps what was saved elsewhere meanwhile', async (table, Screen, name, label, field, elsewhere) => {
  await renderScreen(<Screen />);
  await press(name);
  for (const row of rows(table)) Object.assign(row, elsewhere);
  await type(label, 'baru@contoh.test');
  await press('Simpan');
  await waitFor(() => expect(rows(table).find((row) => row[field] === 'baru@contoh.test')).toMatchObject(elsewhere));
});
