import { act, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { t } from '@/core/i18n/translate';
import { normalizeRow } from '@/core/shop/modulesApi';
import { intercept, loseResponse } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { CheckinSettingsSheet } from './checkin/CheckinSettingsSheet';
import { ChallengeRewardsScreen } from './loyalty/ChallengeRewardsScreen';
import { PointRewardsScreen } from './loyalty/PointRewardsScreen';
import { PassesScreen } from './passes/PassesScreen';
import { ReferralScreen } from './referral/ReferralScreen';

/** In these tests, another device has changed the data, or a response was lost. */

const as = 'owner@anggrek.test';
const rows = (table: string) => testShop().store.where(table, 'shop_id', 1);

test('if the user changes a free pass after a lost response, the page does not say that the changed pass was given', async () => {
  await renderScreen(<PassesScreen />, { path: '/passes', as });
  await press('Beri gratis');
  await type('Cari nama pelanggan', 'joko');
  await press('Joko Susilo');
  await press('Paket 10 Kunjungan');
  await type('Alasan', 'Hadiah');
  const restore = intercept(/passes\/grant/, loseResponse);
  await press('Berikan');
  await screen.findByText(t('id', 'connection.maybeSaved'));
  restore();
  await type(t('id', 'm1.pass.gr.start'), '2099-01-01');
  await press('Berikan');
  await screen.findByText(t('id', 'm1.pass.replayed'));
  expect(screen.queryByText('Sudah diberikan')).not.toBeOnTheScreen();
});

test('saving outdated check-in settings restores neither old door codes nor other old settings', async () => {
  const { modules } = testShop().store.find('shops', 3)!;
  modules.checkin = { ...modules.checkin, enabled: false, settings: { door_code_version: 8, repeat_minutes: 45 } };
  const onClose = jest.fn();
  const row = normalizeRow({ key: 'checkin', enabled: true, settings: { door_code_version: 7 } });
  await renderScreen(<CheckinSettingsSheet row={row} open onClose={onClose} locale="id" checkinWord="Absen" />, { as });
  await type(t('id', 'm1.ck.set.retention'), '36');
  await press('Simpan');
  await waitFor(() => expect(onClose).toHaveBeenCalled());
  expect(testShop().store.find('shops', 3)!.modules.checkin).toMatchObject({
    enabled: false,
    settings: { door_code_version: 8, repeat_minutes: 45, retention_months: 36 },
  });
});

test('"switch off" does not switch on a challenge that another phone has already switched off', async () => {
  await renderScreen(<ChallengeRewardsScreen />, { path: '/challenge-rewards' });
  await screen.findByText('Pesanan pertama');
  for (const reward of rows('reward-challenges')) reward.status = 0;
  await press('Nonaktifkan Pesanan pertama');
  await screen.findByText('Challenge dinonaktifkan');
  expect(rows('reward-challenges').filter(({ status }) => status)).toEqual([]);
});

test("a challenge keeps notes from another phone, but its points do not become the other phone's percentage", async () => {
  await renderScreen(<ChallengeRewardsScreen />, { path: '/challenge-rewards' });
  await press('Tulis ulasan');
  await type('Jumlah', '150');
  const reward = rows('reward-challenges').find((row) => row.mst_reward_challenge_id === 3)!;
  Object.assign(reward, { notes: 'Dari HP lain', qty: 5, is_qty_percent: 1 });
  await press('Simpan');
  await screen.findByText(/Simpan lagi untuk/);
  expect(reward.qty).toBe(5);
  await press('Simpan');
  await gone('Hadiah challenge');
  expect(reward).toMatchObject({ notes: 'Dari HP lain', qty: 150, is_qty_percent: 0 });
});

test('switching off a point reward keeps a price that another phone has changed', async () => {
  await renderScreen(<PointRewardsScreen />, { path: '/point-rewards' });
  await screen.findByText('Jumlah 1 · tanpa batas');
  for (const reward of rows('reward-points')) reward.price_point = 4321;
  await press(/^Aksi lainnya/);
  await press(/^(Nonaktifkan|Aktifkan)$/);
  await screen.findByText(t('id', 'pointRewards.updated'));
  expect(rows('reward-points').filter(({ price_point }) => price_point !== 4321)).toEqual([]);
});

test('pull to refresh updates the referral queue together with its count', async () => {
  await renderScreen(<ReferralScreen />, { path: '/referral' });
  await screen.findByLabelText('Setujui: Ratna Dewi');
  for (const referral of rows('referrals')) referral.status = 'REJECTED';
  await act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await screen.findByText('Tinjau (0)');
  await gone('Setujui: Ratna Dewi');
});
