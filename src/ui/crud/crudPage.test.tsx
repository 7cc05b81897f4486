import { act, fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ExamplePage } from '@/ui/gallery/ExamplePage';

const faqs = testShop().store.rows('faqs');
const sample = faqs.map((faq) => ({ ...faq }));
const questions = () => faqs.filter((faq) => !faq.deleted_at).map((faq) => faq.question);
const labelled = (name: string) => screen.findByLabelText(name);
const press = async (name: string) => {
  const found = await labelled(name);
  await act(async () => fireEvent.press(found));
};
const type = async (label: string, text: string) => {
  const found = await labelled(label);
  await act(async () => fireEvent.changeText(found, text));
};

beforeEach(async () => {
  faqs.splice(0, faqs.length, ...sample.map((faq) => ({ ...faq })));
  await renderScreen(<ExamplePage />);
  await screen.findByText(questions()[0]);
});

test('a search that finds nothing says so', async () => {
  await type('Cari pertanyaan', ' BAYAR ');
  expect(screen.queryByText('Berapa lama pengiriman ke luar kota?')).toBeNull();
  expect(screen.getByText('Apakah bisa bayar di tempat?')).toBeTruthy();
  await type('Cari pertanyaan', 'xyz');
  expect(screen.getByText('Belum ada data')).toBeTruthy();
});

test('a new row: what is missing is marked, and a double tap writes it once', async () => {
  const before = questions();
  await press('Tambah pertanyaan');
  await press('Buat');
  expect(await screen.findByText('Lengkapi isian yang ditandai.')).toBeTruthy();
  expect(screen.getAllByText('Wajib diisi')).toHaveLength(2);
  expect(questions()).toEqual(before);

  await type('Pertanyaan', 'Buka hari Minggu?');
  await press('Topik');
  await press('Pengiriman');
  expect(screen.queryByText('Wajib diisi')).toBeNull();

  await press('Sembunyi');
  const create = await labelled('Buat');
  await act(async () => {
    fireEvent.press(create);
    fireEvent.press(create);
  });
  expect(await screen.findByText('Berhasil dibuat')).toBeTruthy();
  expect(await labelled('Buka hari Minggu?')).toBeTruthy();
  expect(questions()).toEqual([...before, 'Buka hari Minggu?']);
  expect(faqs.at(-1)).toMatchObject({ topic: 'shipping', is_shown: 0 });
});

test('a refused change stays in the form, with the reason', async () => {
  const answer = globalThis.fetch;
  globalThis.fetch = async (input, init) =>
    init?.method === 'PUT' ? Response.json({ status: false, message: 'Pertanyaan sudah ada' }) : answer(input, init);
  await press('Apakah bisa bayar di tempat?');
  await type('Pertanyaan', 'Bisa COD?');
  await press('Simpan');
  expect(await screen.findByText('Pertanyaan sudah ada')).toBeTruthy();
  expect(screen.getByLabelText('Pertanyaan').props.value).toBe('Bisa COD?');

  globalThis.fetch = answer;
  await press('Simpan');
  expect(await screen.findByText('Tersimpan')).toBeTruthy();
  expect(questions()).toContain('Bisa COD?');
});

test('a delete asks first, by name', async () => {
  const [first] = questions();
  fireEvent.press(screen.getAllByLabelText('Aksi lainnya').at(-1)!);
  await press('Hapus');
  expect(await screen.findByText(`“${first}” akan dihapus. Tindakan ini tidak bisa dibatalkan.`)).toBeTruthy();
  expect(questions()).toContain(first);
  await act(async () => fireEvent.press(screen.getAllByLabelText('Hapus').at(-1)!));
  expect(await screen.findByText('Berhasil dihapus')).toBeTruthy();
  await waitFor(() => expect(screen.queryByLabelText(first)).toBeNull());
  expect(questions()).not.toContain(first);
});
