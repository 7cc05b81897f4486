// Checks the address of a stored file with and without a separate media storage.
test.each([
  ['', 'https://shop.test/media/a.png'],
  ['files.test/shops', 'https://files.test/shops/a.png'],
])('if the media storage is %p, the address of a stored file is %s', (storage, address) => {
  process.env.EXPO_PUBLIC_MEDIA_STORAGE = storage;
  // The module reads the variable once, while it loads, so each case needs a fresh copy loaded
  // after the variable is set.
  jest.isolateModules(() => expect(require('./mediaUrl').mediaUrl('https://shop.test/', '/a.png')).toBe(address));
  delete process.env.EXPO_PUBLIC_MEDIA_STORAGE;
});
