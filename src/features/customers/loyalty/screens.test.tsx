import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdResponses, intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ChallengeRewardsScreen } from './ChallengeRewardsScreen';
import { MembershipRewardsScreen } from './MembershipRewardsScreen';
import { MembershipsScreen } from './MembershipsScreen';
import { PointRewardsScreen } from './PointRewardsScreen';

const rows = (table: string) => testShop().store.where(table, 'shop_id', 1);

async function choose(field: string, option: string | RegExp) {
  await press(field);
  await press(option);
}

test('a level can be created, found and deleted, and its grade must be above 0', async () => {
  await renderScreen(<MembershipsScreen />, { path: '/memberships' });
  await press('Tambah level');
  await type('Nama level', ' Diamond ');
  await type('Grade', '00');
  await press('Buat');
  await screen.findByText('Harus lebih dari 0');
  await type('Grade', '1a2');
  await press('Matikan untuk berhenti memakai tingkat ini');
  await press('Buat');
  await screen.findByText(/^Grade 12 · Min\. Rp\s0$/);
  expect(rows('memberships').at(-1)).toMatchObject({
    membership_name: 'Diamond',
    status: 0,
    color: '',
    membership_image_url: null,
  });

  await type('Cari level', 'diam');
  await gone('Silver');
  await press('Aksi lainnya: Diamond');
  await press('Hapus');
  await screen.findByText(/“Diamond” akan dihapus/);
  await press('Hapus');
  await screen.findByText('Tidak ada level yang cocok.');
});

test('a level reward of the type "coupon" needs a coupon, and one of the type "points" sends no coupon', async () => {
  await renderScreen(<MembershipRewardsScreen />, { path: '/membership-rewards' });
  await screen.findByText('Silver · Kupon');
  await press('Tambah hadiah');
  await choose('Level member', 'Platinum');
  await choose('Jenis hadiah', 'Kupon');
  await press('Buat');
  expect(await screen.findAllByText('Wajib diisi')).toHaveLength(2);
  await choose('Kupon', 'Hemat 10%');
  await type('Jumlah', '4');
  await press('Buat');
  await screen.findByText('Hemat 10% · Jml 4 · 0 poin');

  await press('Platinum · Kupon');
  await choose('Jenis hadiah', 'Poin');
  await press('Simpan');
  await screen.findByText('Poin · Jml 4 · 0 poin');
  expect(rows('reward-memberships').at(-1)).toMatchObject({ coupon_id: null, expired_period: 0, status: 1 });
});

test('while the levels and coupons load, their fields do not say that there are none', async () => {
  const respond = holdResponses(/\/coupons\?/);
  await renderScreen(<MembershipRewardsScreen />, { path: '/membership-rewards' });
  await press('Tambah hadiah');
  await choose('Jenis hadiah', 'Kupon');
  for (const field of ['Level member', 'Kupon']) {
    await press(field);
    await screen.findByText('Tidak ada');
    expect(screen.queryByText('Belum ada pilihan')).toBeNull();
    await press('Tutup');
  }
  respond();
  await choose('Level member', 'Platinum');
});

test.each([
  ['/membership-rewards', MembershipRewardsScreen, 'Tambah hadiah', 'Level member', 'Platinum'],
  ['/point-rewards', PointRewardsScreen, 'Tambah reward', 'Kupon', /^.+ \(#\d+\)$/],
])('if the choices cannot be loaded, the form of %s offers to load them again', async (path, Page, add, field, choice) => {
  const restore = intercept(/\/coupons\?/, respondWith(200, { status: false }));
  await renderScreen(<Page />, { path });
  await screen.findByText('Unable to load coupons');
  await press(add);
  await press(field);
  // The message appears next to the field and in the open sheet.
  await waitFor(() => expect(screen.getAllByText('Pilihannya gagal dimuat.')).toHaveLength(2));
  expect(screen.queryByText('Belum ada pilihan')).toBeNull();
  restore();
  fireEvent.press(screen.getAllByText('Coba lagi').at(-1)!);
  await screen.findAllByText(choice);
});

test('if the coupons cannot be loaded, the list of rewards shows an error', async () => {
  const restore = intercept(/\/coupons\?/, respondWith(200, { status: false }));
  await renderScreen(<MembershipRewardsScreen />, { path: '/membership-rewards' });
  await screen.findByText('Unable to load coupons');
  restore();
  await press('Coba lagi');
  await screen.findByText('Silver · Kupon');
});

test('a point reward needs a coupon and a price, and deactivating it changes only its status', async () => {
  await renderScreen(<PointRewardsScreen />, { path: '/point-rewards' });
  await screen.findByText('Jumlah 1 · tanpa batas');
  await press('Tambah reward');
  await press('Buat');
  await screen.findByText('Wajib diisi');
  screen.getByText('Harus lebih dari 0');
  await choose('Kupon', /^Hemat 10% \(#/);
  await type('Poin yang dibutuhkan', '777');
  await type('Berlaku (hari)', '014');
  await press('Buat');
  await screen.findByText('Jumlah 1 · 14 hari');

  const created = { ...rows('reward-points').at(-1) };
  await type('Cari reward atau kupon', '777');
  await gone('Jumlah 1 · tanpa batas');
  await press('Aksi lainnya: Hemat 10%');
  await press('Nonaktifkan');
  await screen.findByText('Nonaktif');
  expect(rows('reward-points').at(-1)).toEqual({ ...created, status: 0, updated_at: expect.any(String) });
});

describe('challenges', () => {
  const open = () => renderScreen(<ChallengeRewardsScreen />, { path: '/challenge-rewards' });
  const rewardOf = (id: number) => rows('reward-challenges').find((row) => row.mst_reward_challenge_id === id);

  test('switching on a challenge without a reward opens the form for the reward', async () => {
    await open();
    await press('Aktifkan Ulang tahun');
    await screen.findByText('Hadiah challenge');
    await type('Jumlah', '0');
    await press('Simpan');
    await screen.findByText('Harus lebih dari 0');
    await type('Jumlah', '15');
    await press('Jumlah berupa persen');
    await choose('Jenis hadiah', 'Kupon');
    await choose('Kupon', 'Potongan Rp 5.000 (LIMARIBU)');
    await press('Simpan');
    await screen.findByText('Hadiah: Kupon Potongan Rp 5.000');
    expect(rewardOf(5)).toMatchObject({ status: 1, qty: 15, is_qty_percent: 1, max_amount: 0 });
  });

  test('the form that opens after a switch does not replace a form that the user has opened meanwhile', async () => {
    Object.assign(rewardOf(5) ?? {}, { status: 0, qty: 0, coupon_id: null });
    await open();
    const respond = holdResponses(/toggle-activate/);
    await press('Aktifkan Ulang tahun');
    await press('Tulis ulasan');
    await type('Jumlah', '25');
    respond();
    await screen.findByText('Challenge diaktifkan');
    await press('Simpan');
    await screen.findByText('Tersimpan');
    expect(rewardOf(3)?.qty).toBe(25);
  });

  test('a double tap switches a challenge only once, and opens no form if the challenge already has a reward', async () => {
    await open();
    const respond = holdResponses(/toggle-activate/);
    await press('Aktifkan Tulis ulasan');
    await press('Aktifkan Tulis ulasan');
    await waitFor(() => expect(rewardOf(3)?.status).toBe(1));
    respond();
    await screen.findByText('Challenge diaktifkan');
    expect(rewardOf(3)?.status).toBe(1);
    expect(screen.queryByText('Hadiah challenge')).not.toBeOnTheScreen();

    await press(/^Nonaktif\b/);
    await gone('Tulis ulasan');
    screen.getByText('Belanja lima kali');
  });

  test('if the challenges cannot be re-read after a tap on a switch, the switch is locked', async () => {
    await open();
    await screen.findByText('Belanja lima kali');
    const restore = intercept(/mst-reward-challenges/, respondWith(500, {}));
    await press('Aktifkan Belanja lima kali');
    await screen.findByText('Challenge diaktifkan');
    await screen.findByText('Coba lagi');
    expect(screen.getByLabelText('Aktifkan Belanja lima kali')).toBeDisabled();
    restore();
    await press('Coba lagi');
    expect(await screen.findByLabelText('Nonaktifkan Belanja lima kali')).toBeEnabled();
  });

  test('if the back end refuses to switch a challenge, the page shows the reason', async () => {
    await open();
    const restore = intercept(/toggle-activate/, respondWith(200, { status: false, message: 'Paket Anda belum mencakup ini' }));
    await press('Nonaktifkan Pesanan pertama');
    await screen.findByText('Paket Anda belum mencakup ini');
    restore();
    expect(screen.queryByText('Challenge dinonaktifkan')).not.toBeOnTheScreen();
  });
});
