import * as Notifications from 'expo-notifications';
import { pushToken } from './notifications';

jest.mock('expo-notifications', () => ({
  AndroidImportance: { MAX: 7 },
  AndroidNotificationVisibility: { PUBLIC: 1 },
  setNotificationChannelAsync: jest.fn(),
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
  getDevicePushTokenAsync: async () => ({ data: 'phone-1' }),
}));
const device = jest.mocked(Notifications);

test.each([
  ['was granted before', { granted: true }, null, 'phone-1'],
  ['is granted now', { granted: false, canAskAgain: true }, { granted: true }, 'phone-1'],
  ['is refused now', { granted: false, canAskAgain: true }, { granted: false }, null],
  ['was refused for ever', { granted: false, canAskAgain: false }, null, null],
])('the push token is right if the permission %s', async (_, before, newPermission, token) => {
  device.getPermissionsAsync.mockResolvedValue(before as never);
  device.requestPermissionsAsync.mockReset().mockResolvedValue(newPermission as never);
  expect(await pushToken({ id: 'orders', name: 'Pesanan', vibration: [0, 250] })).toBe(token);
  expect(device.requestPermissionsAsync).toHaveBeenCalledTimes(newPermission ? 1 : 0);
});
