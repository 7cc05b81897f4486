import { screen } from '@testing-library/react-native';
import { intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ExamplePage } from './ExamplePage';

const path = '/gallery/example';
const storedShelves = (name: string) =>
  testShop()
    .store.rows('example-shelves')
    .filter((shelf) => shelf.name === name && !shelf.deleted_at);

test('a shelf can be added, found, edited and deleted', async () => {
  await renderScreen(<ExamplePage />, { path });

  await press('Tambah rak');
  await press('Buat');
  expect(await screen.findAllByText('Wajib diisi')).toHaveLength(2);

  await type('Nama rak', ' Rak kopi ');
  await type('Kapasitas', '0');
  await press('Buat');
  await screen.findByText('Capacity must be at least 1');

  await type('Kapasitas', '4x0');
  await press('Dipakai');
  await press('Buat');
  await screen.findByText('Muat 40 barang');
  expect(storedShelves('Rak kopi')).toMatchObject([{ capacity: 40, is_active: 0 }]);

  await type('Cari rak', 'KOPI');
  await gone('Etalase depan');
  await screen.findByText('Tidak dipakai');
  await press('Aksi lainnya: Rak kopi');
  await press('Pakai lagi');
  await gone('Tidak dipakai');

  await press('Rak kopi');
  await type('Kapasitas', '55');
  await press('Simpan');
  await screen.findByText('Muat 55 barang');
  expect(storedShelves('Rak kopi')).toMatchObject([{ capacity: 55, is_active: 1 }]);

  await press('Aksi lainnya: Rak kopi');
  await press('Hapus');
  await screen.findByText(/“Rak kopi” akan dihapus/);
  await press('Hapus');
  await screen.findByText('Tidak ada rak dengan nama itu.');
  expect(storedShelves('Rak kopi')).toEqual([]);
});

test('if the session cannot be renewed, the form stays open and does not say that the record may be saved', async () => {
  await renderScreen(<ExamplePage />, { path });
  await press('Gudang belakang');
  await type('Kapasitas', '410');
  for (const session of testShop().store.rows('sessions')) session.expires_at = 0;
  const restore = intercept(/\/refresh$/, noConnection);
  await press('Simpan');
  await screen.findByText(/^Tidak ada koneksi/);

  restore();
  await press('Simpan');
  await screen.findByText('Muat 410 barang');
});

test('a cashier sees that the page is for owners and admins', async () => {
  await renderScreen(<ExamplePage />, { path, as: 'kasir@melati.test' });
  await screen.findByText('Khusus pemilik dan admin');
  expect(screen.queryByText('Tambah rak')).not.toBeOnTheScreen();
});
