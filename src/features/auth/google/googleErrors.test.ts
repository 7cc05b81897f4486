/*
 * Checks which text wins: a known code comes before the message, a clear message is shown as it
 * is, and an unclear one gives way to the general text.
 */
import { googleErrorText } from './googleErrors';

test.each([
  ['USERNAME_TAKEN', 'x', undefined, 'Username toko ini sudah dipakai. Coba yang lain.'],
  ['VALIDATION_ERROR', 'x', 'email', 'Alamat email Google ini terlalu panjang untuk akun Korvanta.'],
  ['VALIDATION_ERROR', 'Nama terlalu panjang', 'shop_name', 'Nama terlalu panjang'],
  ['', ' ERROR ', undefined, 'Terjadi kesalahan. Silakan coba lagi.'],
  ['NEW_CODE', 'Coba besok', undefined, 'Coba besok'],
])('the error "%s" with the message "%s" has the right text', (code, message, field, text) => {
  expect(googleErrorText(code, message, 'id', field)).toBe(text);
});
