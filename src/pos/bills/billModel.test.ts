/*
 * Checks the rules for bills on plain objects, without a server or mocks. Most cases are rows of a
 * table that vary one field at a time, often by spreading the shared `open` bill. The split tests
 * share three lines, one of them null and one partly refunded, so the same data exercises
 * quantities, rounding and validation.
 */
import {
  buildSplitPayload,
  canOperateBill,
  getMergeSources,
  getMoveTargets,
  getOpenBills,
  newSplitRequestId,
  parseApiResult,
  previewSplit,
  previewSplitEven,
  stepSplitQty,
  validateSplit,
} from './billModel';

const open = { id: 5, status: 'PAYMENT-WAITING' };

// An empty `open_sales` array wins over `current_order`, which is used only if the array is
// missing. In the last row, id 0 counts as an id, while the null entry and the null id are
// dropped.
test.each([
  [{ open_sales: [], current_order: open }, []],
  [{ current_order: open }, [5]],
  [{ current_order: { ...open, status: 'PAID' } }, []],
  [{ open_sales: [{ id: 0 }, null, { id: null }] }, [0]],
])('the open bills of %j are found', (table, ids) => expect(getOpenBills({ id: 1, ...table }).map(({ id }) => id)).toEqual(ids));

test('a bill counts its items only if the sale has no item count', () => {
  // Each quantity is cut to a whole number before it is added: 2 + 3 + 1 = 6, not 6.9.
  const sales_detail = [{ qty: 2 }, { qty: '3' }, { qty: 1.9 }];
  // The empty `fullname` falls through to `customer_name`. The second sale states a count of 0,
  // which must not be replaced by the sum of its lines.
  const open_sales = [
    { id: 1, sales_detail, total_price: '7.5', customers: { fullname: '' }, customer_name: 'Ani' },
    { id: 2, sales_detail, item_count: 0 },
  ];
  expect(getOpenBills({ id: 1, open_sales })).toEqual([
    { id: 1, sales_no: '', total_price: 7.5, item_count: 6, customer_name: 'Ani', created_at: null },
    { id: 2, sales_no: '', total_price: 0, item_count: 0, customer_name: null, created_at: null },
  ]);
});

// In the first row, table id 0 falls back to the nested table, and the missing order type counts
// as dine-in. The third row fails because it has no table.
test.each([
  [{ fnb_sales: { fnb_table_id: 0, fnb_table: { id: 3 } } }, true],
  [{ fnb_sales: { order_type: 'TAKEAWAY', fnb_table_id: 3 } }, false],
  [{ fnb_sales: { order_type: 'DINE_IN' } }, false],
  [{ fnb_sales: { fnb_table_id: 3 }, status: 'PENDING' }, false],
])('%j may be moved or split: %s', (sale, canOperate) => expect(canOperateBill({ ...open, ...sale })).toBe(canOperate));

test('a bill moves to a free table and merges with the bill of an occupied table', () => {
  // Table 7 is the source, table 1 is occupied despite its `status`, table 2 falls back to
  // `status` because its `operational_status` is empty, and table 3 is inactive.
  const tables = [
    { id: 7, status: 'AVAILABLE', open_sales: [open] },
    { id: 1, status: 'AVAILABLE', operational_status: 'OCCUPIED', open_sales: [open] },
    { id: 2, status: 'AVAILABLE', operational_status: '' },
    { id: 3, status: 'AVAILABLE', is_active: 0 },
    null,
  ];
  // The source id is text here and a number in the list, so this also proves that ids are compared
  // as text.
  expect(getMoveTargets(tables, '7').map(({ id }) => id)).toEqual([2]);
  expect(getMergeSources(tables, '7').map(({ id }) => id)).toEqual([1]);
});

describe('a split by items', () => {
  const rice = { id: 1, qty: 3, total_price: 100_000 };
  // The total of 0 makes the unit cost 15,000 + 2,000 = 17,000. One of the four units is refunded,
  // so three can be moved.
  const tea = { id: 2, qty: 4, refunded_qty: 1, total_price: 0, price: 15_000, addon_price: 2000 };
  const lines = [rice, null, tea];

  test('moves at most what is on the bill', () => {
    expect(stepSplitQty({ 2: 3 }, tea, 1)).toEqual({ 2: 3 });
    expect(stepSplitQty({ 1: 2, 2: 1 }, tea, -1)).toEqual({ 1: 2 });
    // `toStrictEqual` would fail on a `request_id` that is present but undefined.
    expect(buildSplitPayload(lines, { 2: 9 })).toStrictEqual({ items: [{ sales_detail_id: 2, qty: 3 }] });
    expect(buildSplitPayload(lines, {}, newSplitRequestId(5)).request_id).toMatch(/^split-5-[0-9a-z]{8,}-[0-9a-z]{6}$/);
  });

  // The total is 100,000 + 4 × 17,000 = 168,000. One unit of rice costs 33,333.33, rounded to
  // 33,333, and the other bill gets the difference.
  test('is rounded once, so that both parts add up to the total', () =>
    expect(previewSplit(lines, { 1: 1 })).toEqual({
      originalSubtotal: 168_000,
      newSubtotal: 33_333,
      remainingSubtotal: 134_667,
      movedQty: 1,
      remainingQty: 5,
    }));

  test('must leave something on both bills', () => {
    // Moving three units of each line takes everything, since the refunded tea does not count. An
    // empty bill reports 'EMPTY', although nothing remains on it either.
    const checks = [
      validateSplit(lines, {}),
      validateSplit(lines, { 1: 3, 2: 3 }),
      validateSplit(lines, { 1: 3 }),
      validateSplit([], {}),
    ];
    expect(checks).toEqual(['EMPTY', 'ALL_ITEMS', null, 'EMPTY']);
  });
});

// The rows cover a remainder, a request that is not a number, a request above the limit and a
// negative total. In the third row, 5 split 20 ways gives shares of 0 and leaves 5 for the last
// bill.
test.each([
  [100_000, 3, 3, 33_333, 33_334],
  [100_000.5, 'x', 2, 50_000, 50_001],
  [5, 21, 20, 0, 5],
  [-5, 5.7, 5, 0, 0],
])('a bill of %d has the correct shares if the user asks for "%s" bills', (total, wantedWays, ways, share, last) =>
  expect(previewSplitEven(total, wantedWays)).toEqual({ ways, share, last }),
);

// If a request fails, the message in the response body wins over the message of the error itself.
test.each([
  [{ status: true, data: 1 }, null, [true, 1, false, '']],
  [{ status: false, data: 1 }, null, [false, null, false, 'Fallback']],
  [null, { message: 'Failed', response: { status: 404, data: { message: 'Theirs' } } }, [false, null, true, 'Theirs']],
  [null, { message: 'Lost' }, [false, null, false, 'Lost']],
])('the response %j with the error %j is reported correctly', (response, failure, [ok, data, notFound, message]) =>
  expect(parseApiResult(response, failure, 'Fallback')).toEqual({ ok, data, notFound, message }),
);
