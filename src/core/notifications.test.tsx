import { waitFor } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { type NotificationItem, unreadCount, useNotificationsQuery } from './notifications';

let rows: NotificationItem[] = [];
function Page() {
  rows = useNotificationsQuery().data ?? [];
  return null;
}

test('the newest notification is first', async () => {
  const { id } = testShop().store.add('notifications', { shop_id: 1, type: 'LOW-STOCK' });
  await renderScreen(<Page />);
  await waitFor(() => expect(rows.length).toBeGreaterThan(1));
  expect(rows[0].id).toBe(id);
});

test('a notification is unread if `recipients_read` contains no id', () => {
  const markers = [undefined, null, {}, { id: 0 }, { id: 5 }];
  expect(unreadCount(markers.map((recipients_read, id) => ({ id, recipients_read })))).toBe(4);
});
