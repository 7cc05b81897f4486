const mockPhone = new Map<string, string>();
const mockTrouble = { writesLeft: Infinity };
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockPhone.get(key) ?? null,
  deleteItemAsync: async (key: string) => void mockPhone.delete(key),
  setItemAsync: async (key: string, value: string) => {
    // If a value is split inside an emoji, `encodeURIComponent` throws, and the test fails.
    const bytes = encodeURIComponent(value).replace(/%../g, '.').length;
    if (bytes > 2048 || !/^[\w.-]+$/.test(key) || mockTrouble.writesLeft-- <= 0) throw new Error('Refused');
    mockPhone.set(key, value);
  },
}));
const { deleteSecure, readSecure, writeSecure } = jest.requireActual<typeof import('./secureStore')>('./secureStore');

beforeEach(() => {
  mockPhone.clear();
  mockTrouble.writesLeft = Infinity;
});

test.each([
  ['no characters', ''],
  ['letters', 'a'.repeat(9000)],
  ['wide characters', `x${'é€☕😀'.repeat(900)}`],
])('a value of %s is read back completely, and deleted completely', async (_, value) => {
  await writeSecure('user', value);
  expect(await readSecure('user')).toBe(value);
  await deleteSecure('user');
  expect([await readSecure('user'), mockPhone.size]).toEqual([null, 0]);
});

test('after several quick writes, only the last value is stored, without parts of the earlier values', async () => {
  await Promise.all([writeSecure('user', 'a'.repeat(9000)), writeSecure('user', 'b'.repeat(3000)), writeSecure('user', '{}')]);
  expect([...mockPhone]).toEqual([['user', '{}']]);
});

test.each([0, 1, 3])('a write that fails after %i steps keeps the previous value', async (steps) => {
  await writeSecure('user', 'a'.repeat(5000));
  mockTrouble.writesLeft = steps;
  await expect(writeSecure('user', 'b'.repeat(5000))).rejects.toThrow();
  expect(await readSecure('user')).toBe('a'.repeat(5000));
  expect([...mockPhone.values()].join()).not.toContain('bb');
});
