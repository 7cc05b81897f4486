import { notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { Input } from '@/kit/Input';
import { toFormPart } from '@/platform/files/files';
import { pickImages } from '@/platform/files/pickImages';
import { holdResponses } from '@/testing/intercept';
import { renderKit } from '@/testing/renderKit';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { CrudModal } from '@/ui/crud/CrudModal';
import { CrudImageUploadField } from './CrudImageUploadField';

jest.mock('@/platform/files/files');
jest.mock('@/platform/files/pickImages');
jest.mocked(toFormPart).mockImplementation(async ({ name, type }) => new File(['a picture'], name, { type }));
const pickImagesMock = jest.mocked(pickImages);

notifyManager.setNotifyFunction(act);
const cache = new QueryClient({ defaultOptions: { queries: { gcTime: 0 } } });

/** An old `setImage` overwrites text that was typed later, so the field must call the latest one. */
function Form() {
  const [values, setValues] = useState({ name: '', image: '' });
  const setImage = (image: string) => setValues({ ...values, image });
  return (
    <>
      <Input accessibilityLabel="Nama" value={values.name} onChangeText={(name) => setValues({ ...values, name })} />
      <CrudImageUploadField
        label="Foto"
        value={values.image}
        onChangeText={setImage}
        onClear={() => setImage('')}
        allowManualInput
      />
    </>
  );
}
const value = () => screen.getByLabelText('Foto').props.value;
const showInModal = () =>
  screen.rerender(
    <QueryClientProvider client={cache}>
      <CrudModal open title="Produk" onClose={() => {}} onConfirm={() => {}}>
        <Form />
      </CrudModal>
    </QueryClientProvider>,
  );
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(async () => {
  pickImagesMock.mockReset();
  await signIn();
  renderKit(
    <QueryClientProvider client={cache}>
      <Form />
    </QueryClientProvider>,
  );
});

test('an uploaded picture becomes the value and can be removed', async () => {
  pickImagesMock.mockResolvedValue([{ uri: 'file:///1.jpg' }]);
  expect(screen.queryByRole('button', { name: 'Remove image' })).toBeNull();
  press('Unggah gambar');
  await screen.findByRole('button', { name: 'Ganti gambar' });
  expect(value()).toBe(testShop().store.rows('files').at(-1)?.key);
  press('Remove image');
  expect(value()).toBe('');
});

test('text that is typed during an upload stays', async () => {
  let pick = (_: { uri: string }[]) => {};
  pickImagesMock.mockReturnValue(new Promise((done) => (pick = done)));
  press('Unggah gambar');
  fireEvent.changeText(screen.getByLabelText('Nama'), 'Kopi');
  pick([{ uri: 'file:///1.jpg' }]);
  await screen.findByRole('button', { name: 'Ganti gambar' });
  expect(screen.getByLabelText('Nama').props.value).toBe('Kopi');
});

test('a form cannot be saved during an upload', async () => {
  let finish = () => {};
  jest.mocked(toFormPart).mockReturnValueOnce(new Promise((done) => (finish = () => done(new File(['a picture'], '1.jpg')))));
  pickImagesMock.mockResolvedValue([{ uri: 'file:///1.jpg' }]);
  showInModal();
  await screen.findByText('Unggah gambar');
  press('Unggah gambar');
  await screen.findByText('Mengunggah…');
  expect(screen.getByRole('button', { name: 'Simpan' })).toBeDisabled();
  finish();
  await screen.findByText('Ganti gambar');
  expect(screen.getByRole('button', { name: 'Simpan' })).toBeEnabled();
});

test('"Clear" cancels an upload without a response: the form can be saved, and keeps its picture', async () => {
  pickImagesMock.mockResolvedValue([{ uri: 'file:///1.jpg' }]);
  showInModal();
  await screen.findByText('Unggah gambar');
  press('Unggah gambar');
  await screen.findByText('Ganti gambar');
  const firstPicture = value();

  const release = holdResponses(/upload$/);
  press('Ganti gambar');
  await screen.findByText('Mengunggah…');
  press('Clear');
  await screen.findByText('Ganti gambar');
  expect(screen.getByRole('button', { name: 'Simpan' })).toBeEnabled();
  await act(async () => release());
  await act(async () => {});
  expect(value()).toBe(firstPicture);
});

test('an upload that ends after its form has closed changes nothing, because the next form may show another record', async () => {
  const onChange = jest.fn();
  const form = (isOpen: boolean) => (
    <QueryClientProvider client={cache}>
      {isOpen && <CrudImageUploadField label="Foto" value="" onChangeText={onChange} onClear={() => {}} />}
    </QueryClientProvider>
  );
  const uploads = testShop().store.rows('files').length;
  pickImagesMock.mockResolvedValue([{ uri: 'file:///1.jpg' }]);
  screen.rerender(form(true));
  press('Unggah gambar');
  screen.rerender(form(false));
  await waitFor(() => expect(testShop().store.rows('files')).toHaveLength(uploads + 1));
  await act(async () => {});
  expect(onChange).not.toHaveBeenCalled();
});

test('closing the gallery without a choice changes nothing', async () => {
  pickImagesMock.mockResolvedValue([]);
  press('Unggah gambar');
  await waitFor(() => expect(pickImagesMock).toHaveBeenCalled());
  expect(value()).toBe('');
  expect(screen.getByRole('button', { name: 'Unggah gambar' })).toBeEnabled();
});

test('a failed upload shows its error until the next try', async () => {
  pickImagesMock.mockRejectedValueOnce(new Error('Galeri tidak bisa dibuka')).mockResolvedValue([]);
  press('Unggah gambar');
  await screen.findByText('Galeri tidak bisa dibuka');
  await act(async () => press('Unggah gambar'));
  expect(screen.queryByText('Galeri tidak bisa dibuka')).toBeNull();
});

test('without a session, the gallery does not open', () => {
  act(() => useAuthStore.setState({ token: null }));
  press('Unggah gambar');
  screen.getByText('Silakan masuk lagi sebelum mengunggah gambar.');
  expect(pickImagesMock).not.toHaveBeenCalled();
});

test('the media library keeps its selected picture when the user changes the page or closes the library', async () => {
  const newest = testShop()
    .store.rows('media')
    .findLast((file) => file.shop_id === 1 && file.title === 'Kopi susu');
  const open = () => fireEvent.press(screen.getAllByText('Pilih dari media')[0]);
  const choose = () => fireEvent.press(screen.getAllByText('Pilih dari media').at(-1)!);
  open();
  await screen.findAllByRole('button', { name: 'Kopi susu' });
  choose();
  expect(value()).toBe('');

  open();
  fireEvent.press(screen.getAllByRole('button', { name: 'Kopi susu' })[0]);
  press('Halaman berikutnya');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Halaman sebelumnya' })).toBeEnabled());
  press('Tutup');
  open();
  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'kopi');
  await waitFor(() => expect(screen.getAllByRole('button', { name: 'Kopi susu' })).toHaveLength(4));
  expect(screen.getAllByRole('button', { name: 'Kopi susu' })[0]).toBeSelected();
  choose();
  expect(value()).toBe(newest?.file_key);
});

test('a media library that cannot be loaded is not shown as empty', async () => {
  const realFetch = globalThis.fetch;
  globalThis.fetch = () => Promise.reject(new TypeError('fetch failed'));
  fireEvent.press(screen.getAllByText('Pilih dari media')[0]);
  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'susu');
  expect(await screen.findByText(/Tidak ada koneksi/)).toBeTruthy();
  expect(screen.queryByText(/Belum ada file/)).toBeNull();
  globalThis.fetch = realFetch;
  press('Coba lagi');
  await screen.findAllByRole('button', { name: 'Kopi susu' });
});
