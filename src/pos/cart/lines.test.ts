import { applyOptimisticCartItem, createOptimisticPosCartItem } from '@/pos/shelf/cart/optimisticRows';
import { serverRow, syncedLine, unsentLine } from '@/pos/testing/cartLines';
import { cloneAddonData, getPosCartFingerprint, legacyFingerprint, lineMatchKey, parseAddonData } from './lineKeys';
import { addItemToLines, buildOrderCartRows, changeLineQty, ensureLine, needsOp, pruneLines, setLineQty, toQty } from './lines';

const addons = (details: Record<number, object>) => ({ 7: { addon_details: details as never } });

test('quantities are whole and never below 0', () => {
  expect(['2.7', '-1', 'abc', null, undefined, true, 1 / 0].map(toQty)).toEqual([2, 0, 0, 0, 0, 1, 0]);
});

test('add-ons are read from objects and from JSON text', () => {
  expect(['{"7":{}}', '[]', '{', '3', '', 4, null].map(parseAddonData)).toEqual([{ 7: {} }, [], null, null, null, null, null]);
  expect(['{}', 4, null].map(cloneAddonData)).toEqual([{}, {}, {}]);
});

test.each([
  [{}, '1||||'],
  [{ product_varian_id: 0, addon_data: {} }, '1||||'],
  [{ product_varian_id: '4', booking_date: '2025-03-01T00:00:00Z', booking_session_id: 9 }, '1|4|2025-03-01|9|'],
  [{ addon_data: addons({ 32: { qty: 2, price: 5 }, 31: {}, 33: { qty: 0 } }) }, '1||||7:31x1,7:32x2'],
  [{ addon_data: JSON.stringify(addons({ 31: { qty: '2' } })) }, '1||||7:31x2'],
  [{ pass_holder_label: ' Ibu  Sari ' }, '1|||||pass:|Ibu Sari|'],
])('the match key of %j is %s', (choice, key) => {
  expect(lineMatchKey({ product_id: 1, ...choice })).toBe(key);
});

test('a fingerprint is the same for any order of keys, and for a line and an optimistic row', () => {
  const choice = { cart_session: 's', product_id: 1 };
  expect(getPosCartFingerprint(choice)).toBe('s|1||||{}');
  expect(legacyFingerprint({ ...choice, addon_data: '{"b":[2,1],"a":{"y":1,"x":"z"}}' }, 't')).toBe(
    't|1||||{"a":{"x":"z","y":1},"b":[2,1]}',
  );
  expect(createOptimisticPosCartItem(choice)._fingerprint).toBe(unsentLine()._fingerprint);
});

test('equal choices make one line, whatever their add-ons cost, and different choices make different lines', () => {
  const product = { id: 1, product_variants: [{ id: 4 }] };
  const picked = addons({ 31: { qty: 1, price: 500 } });
  let lines = addItemToLines([], { product, product_id: 1, product_varian_id: '4', addon_data: picked, qty: -3 }, 1);
  lines = addItemToLines(lines, { product_id: 1, product_varian_id: 4, addon_data: addons({ 31: { price: 900 } }), qty: 2 }, 1);
  lines = addItemToLines(lines, { product, product_id: 1 }, 1);
  expect(lines).toMatchObject([
    { qty: 3, product_variants: { id: 4 }, _sync_status: 'PENDING' },
    { qty: 1, product_variants: null },
  ]);
  expect(lines[0]._key).not.toBe(lines[1]._key);
  expect(lines[0].addon_data).not.toBe(picked);
});

test('adding a removed or failed line again resets its status', () => {
  const removed = setLineQty([syncedLine()], 'srv-5', 0).map((line) => ({
    ...line,
    _sync_status: 'FAILED' as const,
    _attempt: 4,
  }));
  expect(addItemToLines(removed, { product_id: 1 })).toMatchObject([
    { _key: 'srv-5', qty: 1, _is_pending_delete: false, _sync_status: 'PENDING', _attempt: 0 },
  ]);
});

test('a change without effect returns the same list', () => {
  const lines = [syncedLine()];
  for (const same of [setLineQty(lines, 'srv-5', '2'), setLineQty(lines, 'x', 1), changeLineQty(lines, 'srv-5')])
    expect(same).toBe(lines);
  expect(changeLineQty(lines, 'srv-5', -9)).toMatchObject([{ qty: 0, _is_pending_delete: true, _stale: true }]);
});

test.each([
  ['synced', syncedLine(), false, true],
  ['changed', syncedLine({ qty: 3 }), true, true],
  ['set back after an update without a response', syncedLine({ _unanswered: 'UPDATE' }), true, true],
  ['removed', syncedLine({ qty: 0 }), true, true],
  ['removed before it was sent', unsentLine({ qty: 0 }), false, false],
  ['removed after a create without a response', unsentLine({ qty: 0, _create_uncertain: true }), true, true],
])('whether a line must be sent, and whether it stays in the list: %s', (_, line, mustSend, isKept) => {
  expect([needsOp(line), pruneLines([line]).length === 1]).toEqual([mustSend, isKept]);
});

test('an order contains the rows of the visible lines, with their notes', () => {
  const lines = [
    syncedLine(),
    syncedLine({ _key: 'a', _server_id: 6 }),
    syncedLine({ _key: 'b', qty: 0, _is_pending_delete: true }),
  ];
  expect(buildOrderCartRows(lines, { a: 'no ice' })).toEqual([
    { id: 5, notes: null },
    { id: 6, notes: 'no ice' },
  ]);
});

test('a line, a server row and an optimistic row of another screen all become lines', () => {
  const line = syncedLine();
  expect(ensureLine(line)).toBe(line);
  expect(ensureLine(serverRow())).toMatchObject({ _key: 'srv-5', _server_qty: 2, _sync_status: null });
  expect(ensureLine(serverRow({ id: 'local-a', local_id: 'local-b' }))).toMatchObject({
    _key: 'local-b',
    _server_id: null,
    _sync_status: 'PENDING',
  });
});

test('a second optimistic add of the same choice increases the quantity of its row', () => {
  const add = (id: string, product_id = 1) =>
    createOptimisticPosCartItem({
      cart_session: 's',
      product_id,
      pendingAction: { type: 'CREATE', action_ids: [id], body: { cart_session: 's', product_id } },
    });
  const first = applyOptimisticCartItem(null, add('a'));
  expect(applyOptimisticCartItem(applyOptimisticCartItem(first, add('b', 2)), add('c'))).toMatchObject([
    { id: first[0].id, qty: 2, _pending_action: { action_ids: ['c'] } },
    { product_id: 2, qty: 1 },
  ]);
  expect(first[0].qty).toBe(1);
});
