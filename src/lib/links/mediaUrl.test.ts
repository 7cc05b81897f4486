test.each([
  ['', 'https://shop.test/media/a.png'],
  ['files.test/shops', 'https://files.test/shops/a.png'],
])('with the storage %p a stored file lies at %s', (storage, address) => {
  process.env.EXPO_PUBLIC_MEDIA_STORAGE = storage;
  jest.isolateModules(() => expect(require('./mediaUrl').mediaUrl('https://shop.test/', '/a.png')).toBe(address));
  delete process.env.EXPO_PUBLIC_MEDIA_STORAGE;
});
