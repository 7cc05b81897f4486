import { screen } from '@testing-library/react-native';
import { openLink } from '@/platform/apps/openLink';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { SuppliersScreen } from './SuppliersScreen';

jest.mock('@/platform/apps/openLink', () => ({ openLink: jest.fn(async () => true) }));

const path = '/suppliers';
const stored = () => testShop().store.rows('suppliers').at(-1);

test('a supplier can be created, found by its contact, edited and deleted', async () => {
  await renderScreen(<SuppliersScreen />, { path });
  await press('Tambah pemasok');
  await type('Nama pemasok', ' Toko Sinar ');
  await type('Nama kontak', 'Koh Aseng');
  await press('Lainnya');
  await type('Jumlah hari', '400');
  await press('Buat');
  await screen.findByText('Isi 0 sampai 365 hari.');

  await type('Jumlah hari', '45');
  const restore = intercept(/suppliers$/, respondWith(200, { status: false, data: { message: ['Nama dipakai', 'Coba lagi'] } }));
  await press('Buat');
  await screen.findByText('Nama dipakai, Coba lagi');
  restore();
  await press('Buat');
  await screen.findByText('Tempo 45 hari');
  expect(stored()).toMatchObject({ supplier_name: 'Toko Sinar', description: '-', phone: null, payment_terms_days: 45 });

  await type('Cari pemasok', 'aseng');
  await gone('CV Sumber Pangan');
  await press('Toko Sinar');
  await press('Belum diatur');
  await press('Simpan');
  await screen.findByText('Pemasok tersimpan');
  expect(stored()).toMatchObject({ contact_person: 'Koh Aseng', payment_terms_days: null });

  await press('Aksi lainnya: Toko Sinar');
  await press('Hapus');
  await screen.findByText(/“Toko Sinar” akan dihapus/);
  await press('Hapus');
  await screen.findByText('Tidak ada pemasok');
});

test('a cashier can contact a supplier, but not change one', async () => {
  await renderScreen(<SuppliersScreen />, { path, as: 'kasir@melati.test' });
  await press('CV Sumber Pangan');
  await screen.findByText('Telepon 0812-5550-1101');
  expect(screen.queryAllByText(/^(Tambah pemasok|Ubah|Hapus|Lihat pesanan pembelian)$/)).toHaveLength(0);
  await press('WhatsApp');
  await gone('WhatsApp');
  expect(openLink).toHaveBeenCalledWith('https://wa.me/6281255501101');
});
