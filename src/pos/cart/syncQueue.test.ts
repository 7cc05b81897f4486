import { savePosCartSyncQueue } from '@/pos/shelf/cart/forOtherScreens';
import { device } from '@/testing/device';
import * as queue from './syncQueue';

const ids = (actions: queue.PosCartSyncAction[]) => actions.map(({ action_id }) => action_id);

test.each(['', '{', '{"a":1}', '[null]'])('the stored text %j counts as an empty queue, and is replaced', async (text) => {
  device.set('pos_cart_sync_queue', text);
  expect(await queue.loadPosCartSyncQueue()).toEqual([]);
  await queue.upsertPosCartSyncAction({ action_id: 'a' });
  expect(ids(await queue.loadPosCartSyncQueue())).toEqual(['a']);
});

test('stored entries get their missing fields, and keep their time of creation', async () => {
  const created_at = '2020-01-01T00:00:00.000Z';
  await savePosCartSyncQueue([{ type: 'create', status: 'DONE' as never, previous_qty: 0, created_at, updated_at: created_at }]);
  const [action] = await queue.getSessionPosCartSyncActions('');
  expect(action).toMatchObject({ type: 'CREATE', status: 'PENDING', cart_id: null, body: {}, previous_qty: 0, created_at });
  expect(action.action_id).toMatch(/^sync-\d+-[0-9a-z]{6}$/);
  expect(action.updated_at).not.toBe(created_at);
});

test('simultaneous changes are all stored, in their order', async () => {
  for (const action_id of ['a', 'b', 'c']) queue.upsertPosCartSyncAction({ action_id, cart_session: 's' });
  queue.removePosCartSyncActions(({ action_id }) => action_id === 'b');
  queue.upsertPosCartSyncAction({ action_id: 'a', cart_session: 's', status: 'FAILED' });
  queue.upsertPosCartSyncAction({ action_id: 'd', cart_session: 't' });
  expect(await queue.getSessionPosCartSyncActions('s')).toMatchObject([{ action_id: 'a', status: 'FAILED' }, { action_id: 'c' }]);
});

test('a create without a quantity adds one unit', () => {
  const built = [undefined, 0, '3'].map((qty) =>
    queue.buildCreateQueueAction({ cartSession: 's', body: { product_id: 1, qty: qty as number } }),
  );
  expect(built.map(({ body }) => body.qty)).toEqual([1, 1, 3]);
  expect(built[0].fingerprint).toBe('s|1||||{}');
});
