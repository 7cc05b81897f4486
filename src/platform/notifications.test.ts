import * as Notifications from 'expo-notifications';
import { onNotificationTap, pushToken } from './notifications';

jest.mock('expo-notifications', () => ({
  AndroidImportance: { MAX: 7 },
  AndroidNotificationVisibility: { PUBLIC: 1 },
  setNotificationChannelAsync: jest.fn(),
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
  getDevicePushTokenAsync: async () => ({ data: 'phone-1' }),
  getLastNotificationResponse: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(() => ({ remove: () => {} })),
}));
const device = jest.mocked(Notifications);

test.each([
  ['granted before', { granted: true }, null, 'phone-1'],
  ['granted now', { granted: false, canAskAgain: true }, { granted: true }, 'phone-1'],
  ['refused now', { granted: false, canAskAgain: true }, { granted: false }, null],
  ['refused for good', { granted: false, canAskAgain: false }, null, null],
])('permission %s', async (_, before, answer, token) => {
  device.getPermissionsAsync.mockResolvedValue(before as never);
  device.requestPermissionsAsync.mockReset().mockResolvedValue(answer as never);
  expect(await pushToken({ id: 'orders', name: 'Pesanan', vibration: [0, 250] })).toBe(token);
  expect(device.requestPermissionsAsync).toHaveBeenCalledTimes(answer ? 1 : 0);
});

test('the tap that started the app counts once, whoever signs in later', () => {
  const tap = (identifier: string) => ({
    notification: { request: { identifier, content: { data: { sales_id: identifier } } } },
  });
  device.getLastNotificationResponse.mockReturnValue(tap('7') as never);
  const answered: unknown[] = [];
  const listen = () => onNotificationTap(({ sales_id }) => answered.push(sales_id));
  listen()();
  listen();
  const [[later]] = device.addNotificationResponseReceivedListener.mock.calls.slice(-1);
  later(tap('7') as never);
  later(tap('8') as never);
  expect(answered).toEqual(['7', '8']);
});
