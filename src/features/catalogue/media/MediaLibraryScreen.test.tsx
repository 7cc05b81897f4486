import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { toFormPart } from '@/platform/files/files';
import { type PickedImage, pickImages } from '@/platform/files/pickImages';
import { holdResponses, intercept } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { MediaLibraryScreen } from './MediaLibraryScreen';

jest.mock('@/platform/files/files');
jest.mock('@/platform/files/pickImages');
jest.mocked(toFormPart).mockImplementation(async ({ name, type }) => {
  if (name.startsWith('broken')) throw new Error('Tidak terbaca');
  return new File(['a picture'], name, { type });
});

const openPage = (as?: string) => renderScreen(<MediaLibraryScreen />, { path: '/media', as });
const storedFile = (name: string) => testShop().store.where('media', 'original_name', name)[0];

test('files load page by page, and can be filtered and searched', async () => {
  await openPage();
  await press('Tampilkan lebih banyak · 5 lagi');
  await gone(/Tampilkan lebih banyak/);
  await press('Dokumen');
  await gone('Kopi susu');
  await screen.findByText('daftar-belanja.txt');
  await type('Cari nama file atau judul', 'kopi');
  await screen.findByText('Tidak ada file yang cocok dengan pencarian atau filter ini.');
});

test.each([
  [['a.jpg', 'b.jpg'], '2 file berhasil diunggah', ['a.jpg', 'b.jpg']],
  [['c.jpg', 'broken.jpg', 'd.jpg'], '1 dari 3 terunggah. Tidak terbaca', ['c.jpg']],
  [['broken.jpg', 'e.jpg'], 'Tidak terbaca', []],
])('after the upload of %j, the page says “%s”', async (names, message, uploaded) => {
  let choosePictures: (images: PickedImage[]) => void;
  jest.mocked(pickImages).mockReturnValue(
    new Promise((resolve) => {
      choosePictures = resolve;
    }),
  );
  await openPage();
  await screen.findByText('daftar-belanja.txt');
  await press('Unggah');
  await act(async () => choosePictures(names.map((fileName) => ({ uri: `file:///${fileName}`, fileName }))));
  await screen.findByText(message);
  expect(names.filter(storedFile)).toEqual(uploaded);
  for (const name of uploaded) await screen.findByLabelText(name);
});

test('a file can be described, and a file in use is deleted only after a confirmation', async () => {
  const { store } = testShop();
  await openPage();
  await screen.findByText('daftar-belanja.txt');
  store.change(storedFile('daftar-belanja.txt'), { caption: 'Newer than the list' });
  await press('daftar-belanja.txt');
  await screen.findByDisplayValue('Newer than the list');
  await type('Judul', 'Dibuang');
  await press('Batal');
  await gone('Detail file');
  await press('daftar-belanja.txt');
  await type('Teks alternatif', 'Belanja');
  await press('Simpan');
  await gone('Detail file');
  const file = storedFile('daftar-belanja.txt');
  expect(file).toMatchObject({ title: '', alt_text: 'Belanja' });

  await press('Belanja');
  await screen.findByText('Belum dipakai di mana pun');
  // Two categories start to use the file while the sheet is open, so the back end refuses the delete.
  for (const category of store.rows('product-categories').slice(0, 2)) store.change(category, { image_url: file.file_key });
  await press('Hapus file');
  await screen.findByText(/Sembako #1/);
  await screen.findByText(/dipakai di 2 tempat/);
  expect(file.deleted_at).toBeNull();
  const deletes = jest.fn((send: () => Promise<Response>) => send());
  intercept(/force=1/, deletes);
  const forceButton = screen.getByRole('button', { name: 'Tetap hapus' });
  act(() => {
    fireEvent.press(forceButton);
    fireEvent.press(forceButton);
  });
  await gone('Detail file');
  await gone('Belanja');
  expect(deletes).toHaveBeenCalledTimes(1);
});

test('a sync adds the stored files that are missing in the library, even if the list is still loading', async () => {
  const rowCount = (table: string) => testShop().store.where(table, 'shop_id', 1).length;
  const missing = rowCount('files') - rowCount('media');
  const respond = holdResponses(/GET .*media\?/);
  await openPage();
  await press('Sinkronkan');
  await waitFor(() => expect(rowCount('media')).toBe(rowCount('files')));
  respond();
  await screen.findByText(`${missing} file ditambahkan`);
  await screen.findAllByLabelText(/^P-\d+\.svg$/);
});

test('a cashier can look at files but not change them', async () => {
  testShop().store.change(testShop().store.where('media', 'shop_id', 1).at(-1)!, { title: 'Terbaru' });
  await openPage('kasir@melati.test');
  await press('Terbaru');
  expect((await screen.findByLabelText('Judul')).props.editable).toBe(false);
  for (const name of ['Unggah', 'Sinkronkan', 'Simpan', 'Hapus file']) expect(screen.queryByText(name)).not.toBeOnTheScreen();
});
