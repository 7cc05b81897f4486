/*
 * Checks uploads in two ways. The first three tests sign in, upload through the test shop and read
 * the rows that it stored. The others replace `globalThis.fetch` with a fixed response or a
 * failure, so they test only how `uploadFile` reads the answer. Both kinds use the same mock of
 * `toFormPart`, so no picture has to exist on disk.
 */
import { useAuthStore } from '@/core/session/authStore';
import { toFormPart } from '@/platform/files/files';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { uploadFile, uploadProductImage } from './upload';

jest.mock('@/platform/files/files');
// The mock passes on the name and type it receives, so a stored row shows what the upload code
// chose. The content is the same for every file.
jest.mocked(toFormPart).mockImplementation(async ({ name, type }) => new File(['a picture'], name, { type }));

const respondWith = (body: unknown, init: ResponseInit = {}) => {
  // A string is sent as it is, so "<html>" reaches the parser as text that is not JSON.
  const text = typeof body === 'string' ? body : JSON.stringify(body);
  globalThis.fetch = async () => new Response(text, init);
};
const upload = () => uploadFile('token', { uri: 'file:///menu.pdf' }, 'media');

test('an uploaded picture is stored under the returned key', async () => {
  await signIn();
  const token = useAuthStore.getState().token as string;
  const { key } = await uploadProductImage(token, { uri: 'file:///1.png', fileName: 'kopi.png', mimeType: 'image/png' });
  expect(key).toMatch(/^products\/.+\.png$/);
  const storedFile = testShop().store.rows('files').at(-1);
  expect(storedFile).toMatchObject({ key, name: 'kopi.png', type: 'image/png', content: new TextEncoder().encode('a picture') });
});

test('a form can still upload after its token has expired, but not after another user has signed in', async () => {
  await signIn();
  const { token } = useAuthStore.getState();
  // The store still holds the old token while every session in the shop has expired, so the next
  // upload succeeds only with a renewed token.
  for (const row of testShop().store.rows('sessions')) row.expires_at = 0;
  const picture = { uri: 'file:///1.png', fileName: 'kopi.png', mimeType: 'image/png' };
  expect((await uploadProductImage(token as string, picture)).key).toMatch(/^products/);
  await useAuthStore.getState().logout();
  await signIn('owner@kenanga.test');
  // The form still holds the first user's token. The upload must fail with 401, not go through in
  // the session of the user who is signed in now.
  await expect(uploadProductImage(token as string, picture)).rejects.toMatchObject({ status: 401 });
});

test('a picture without a name or type gets both', async () => {
  await signIn();
  await uploadProductImage(useAuthStore.getState().token as string, { uri: 'file:///1', fileName: null });
  // These defaults come from `uploadImage`. The defaults of `uploadFile` would give a name without
  // an extension and the type "application/octet-stream".
  expect(testShop().store.rows('files').at(-1)).toMatchObject({
    name: expect.stringMatching(/^upload-\d+\.jpg$/),
    type: 'image/jpeg',
  });
});

test('the key is found in an inner object of the response', async () => {
  // The key is two levels deep, has a capital letter and is padded with spaces. The result has the
  // trimmed key, while `raw` stays the whole body.
  const body = { data: { file: { status: true, Key: ' media/1.png ' } } };
  respondWith(body);
  expect(await upload()).toEqual({ key: 'media/1.png', raw: body });
});

// Each row has the body, the response options, the expected message and the expected status. The
// row without a status expects a plain `Error`, so only its message is compared. In the last row
// the refusal has a blank message, and the outer "OK" must not be shown as the reason.
test.each([
  [{ status: false, message: ' Terlalu besar ' }, {}, 'Terlalu besar', 200],
  [{ status: true, data: { file: { status: false, message: 'Jenis salah' } } }, {}, 'Jenis salah', 200],
  [{ message: 'Token expired' }, { status: 401 }, 'Token expired', 401],
  ['<html>', { status: 500, statusText: 'Server Error' }, 'Server Error', 500],
  ['<html>', { status: 502 }, 'Unable to upload file', 502],
  [{ status: false, data: { key: 'media/3.png' } }, { statusText: 'OK' }, 'Unable to upload file', 200],
  [{ status: true }, {}, 'Upload succeeded but no file key was returned.', undefined],
  [{ message: 'OK', data: { file: { status: false, message: ' ' }, key: 'media/2.png' } }, {}, 'Unable to upload file', 200],
])('the response %j with %j throws "%s"', async (body, init, message, status) => {
  respondWith(body, init);
  await expect(upload()).rejects.toMatchObject({ message, ...(status && { status }) });
});

test("a lost connection throws a message in the user's language", async () => {
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  await expect(upload()).rejects.toThrow(/koneksi|internet/i);
});
