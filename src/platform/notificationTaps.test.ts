import * as taps from 'expo-notifications/build/NotificationsEmitter';
import { onNotificationTap } from './notificationTaps';

jest.mock('expo-notifications/build/NotificationsEmitter', () => ({
  getLastNotificationResponse: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(() => ({ remove: () => {} })),
}));
const device = jest.mocked(taps);

test('the tap that started the app is handled only once, even if another user signs in later', () => {
  const tap = (identifier: string) => ({
    notification: { request: { identifier, content: { data: { sales_id: identifier } } } },
  });
  device.getLastNotificationResponse.mockReturnValue(tap('7') as never);
  const opened: unknown[] = [];
  const listen = () => onNotificationTap(({ sales_id }) => opened.push(sales_id));
  listen()();
  listen();
  const [[later]] = device.addNotificationResponseReceivedListener.mock.calls.slice(-1);
  later(tap('7') as never);
  later(tap('8') as never);
  expect(opened).toEqual(['7', '8']);
});
