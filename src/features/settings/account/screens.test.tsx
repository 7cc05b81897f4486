/*
 * Runs the password and profile screens against the sample shop, whose records the tests read and
 * change directly to check what was really stored. Failures are injected with `intercept` and
 * lifted again with the function that it returns. A press on a save button is followed by a wait
 * for a visible message, because the write ends later than the press.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { intercept, noConnection, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { ChangePasswordScreen } from './ChangePasswordScreen';
import { EditProfileScreen } from './EditProfileScreen';

// The picked image has no file name or type, so `uploadAvatar` falls back to a generated `.jpg`
// name and `image/jpeg`.
jest.mock('@/platform/files/pickImages', () => ({ pickImages: async () => [{ uri: 'file:///me' }] }));
jest.mock('@/platform/files/files', () => ({ toFormPart: async () => new Blob(['me']) }));

const pickPicture = () => act(async () => fireEvent.press(screen.getByLabelText('Ganti foto profil')));
/**
 * Looks the record up again at each call, so a check sees the state of the shop at that moment.
 * Setting a field on the result changes the shop behind the back of the open form.
 */
const currentUser = () => testShop().store.find('users', useAuthStore.getState().user?.id)!;

test('a password changes only if the old one is correct and the new one was repeated', async () => {
  await renderScreen(<ChangePasswordScreen />, { path: '/change-password', as: 'kasir@melati.test' });
  // The spaces are deliberate: a password must be stored exactly as typed, unlike the full name,
  // which is trimmed.
  await type('Kata sandi baru', ' rahasia baru ');
  await press('Simpan kata sandi');
  await screen.findByText('Kedua kata sandi baru tidak sama.');
  await type('Ulangi kata sandi baru', ' rahasia baru ');
  await press('Simpan kata sandi');
  // The field for the current password is still empty here, which counts as a wrong password.
  await screen.findByText('Kata sandi saat ini salah');
  await type('Kata sandi saat ini', 'korvanta-demo');
  const restore = intercept(/change-password/, noConnection);
  await press('Simpan kata sandi');
  await screen.findByText(/mungkin sudah tersimpan/);
  restore();
  // Nothing is typed again before this press, so the form has to keep its values after a lost
  // connection.
  await press('Simpan kata sandi');
  await screen.findByText('Kata sandi berhasil diubah');
  expect(currentUser().password).toBe(' rahasia baru ');
  expect(screen.getAllByDisplayValue('')).toHaveLength(3);
});

test('a new name and picture appear in the session, and the phone number is kept', async () => {
  await renderScreen(<EditProfileScreen />, { path: '/edit-profile' });
  currentUser().phone = '0811';
  // Typing and clearing leaves an empty text in the form. The payload turns it into `undefined`,
  // so the stored number survives.
  await type('Nomor telepon', '0');
  await type('Nomor telepon', '');
  await type('Nama lengkap', ' ');
  await press('Simpan profil');
  await screen.findByText('Nama lengkap wajib diisi.');

  // Status 200 without a key in the body has to count as a failed upload.
  const restore = intercept(/upload$/, respondWith(200, { status: true }));
  await pickPicture();
  await screen.findByText('Foto gagal diunggah.');
  restore();
  await pickPicture();
  // The initials of Sari Melati disappear once the picture takes their place.
  await gone('SM');

  await type('Nama lengkap', ' Sari Dewi ');
  await type('Username', 'kenanga');
  await press('Simpan profil');
  await screen.findByText('Username ini sudah dipakai');
  // A refused save must leave the session as it was, because the session is patched after the back
  // end has accepted the change.
  expect(useAuthStore.getState().user?.fullname).toBe('Sari Melati');
  await type('Username', 'sari');
  await press('Simpan profil');
  await screen.findByText('Profil tersimpan.');
  const saved = { fullname: 'Sari Dewi', username: 'sari', profile_picture: expect.stringMatching(/^users\//) };
  expect(useAuthStore.getState().user).toMatchObject(saved);
  expect(currentUser()).toMatchObject({ ...saved, phone: '0811' });
});

test('a username that the record does not contain is not sent', async () => {
  await renderScreen(<EditProfileScreen />, { path: '/edit-profile', as: 'kasir@kenanga.test' });
  await type('Nama lengkap', 'Kasir Baru');
  await press('Simpan profil');
  await screen.findByText('Profil tersimpan.');
  expect(currentUser()).toMatchObject({ fullname: 'Kasir Baru' });
  expect(currentUser()).not.toHaveProperty('username');
});

test('a picture that another phone has also changed is marked, and a second save overwrites it', async () => {
  await renderScreen(<EditProfileScreen />, { path: '/edit-profile' });
  await pickPicture();
  // The stored picture changes after the form was filled, so the first save has to stop with a
  // mark on the field instead of overwriting it.
  currentUser().profile_picture = 'users/elsewhere.jpg';
  await press('Simpan profil');
  await screen.findByText('Baru diubah di perangkat lain.');
  expect(currentUser().profile_picture).toBe('users/elsewhere.jpg');
  await press('Simpan profil');
  await screen.findByText('Profil tersimpan.');
  expect(currentUser().profile_picture).not.toBe('users/elsewhere.jpg');
});
