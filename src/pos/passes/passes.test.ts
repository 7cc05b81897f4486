import { translateText } from '@/pos/phrases/translate';
import {
  passCoveredAmount,
  passUseStatus,
  pickToDrop,
  prunePicks,
  redeemCartRows,
  redeemPassFacts,
  redeemReasonText,
  UNUSABLE_REASONS,
} from './passRedeem';
import {
  buildPassLineFields,
  canRenewAtCounter,
  findDuplicatePassLine,
  isBookingLine,
  normalizeHolderLabel,
  orderHasPassLine,
  passProductIdSet,
  sortCustomerPasses,
  startDateBounds,
  todayYmd,
} from './passRules';
import {
  describePlan,
  ERROR_MESSAGES,
  joiningFeeProductId,
  passErrorMessage,
  passFacts,
  RENEWAL_MESSAGES,
  receiptPassLines,
  renewalErrorMessage,
} from './passTexts';

const plan = (terms: object) => ({ id: 7, pass: { kind: 'time', ...terms } });
const failed = (data: object) => Object.assign(new Error('Failed'), { response: { status: 422, data } });
const TODAY = '2025-01-25';

test("today is the day in the device's time zone, not in UTC", () =>
  expect(todayYmd(new Date('2025-01-24T18:00:00Z'))).toBe(TODAY));

test.each([
  [plan({ start_max_days: 14 }), '2025-02-08'],
  [plan({ start_max_days: -1 }), '2025-03-26'],
  [plan({ start_max_days: 'soon' }), '2025-03-26'],
  [{ pass: { kind: 'OTHER', start_max_days: 14 } }, '2025-03-26'],
])('the pass %j can start until %s', (product, max) => expect(startDateBounds(product, TODAY)).toEqual({ min: TODAY, max }));

test.each([
  [TODAY, true],
  ['2025-03-26', true],
  ['2025-01-24', false],
  ['2025-03-27', false],
  ['2025-02-30', false],
  ['2025-2-1', false],
])('a chosen start on %s is accepted: %s, and is ignored if the pass starts when it is paid', (startDate, ok) => {
  const choice = { startDate, holderLabel: ' Ani ' };
  expect(buildPassLineFields(plan({ start_mode: 'CHOOSE' }), choice, TODAY)).toEqual(
    ok ? { ok, fields: { pass_start_date: startDate, pass_holder_label: 'Ani' } } : { ok, code: 'PASS_START_INVALID' },
  );
  expect(buildPassLineFields(plan({}), choice, TODAY)).toEqual({ ok: true, fields: { pass_holder_label: 'Ani' } });
});

test.each([
  ['<b> \u200b ', ''],
  [' Ani \u0007 Budi\u202e', 'Ani Budi'],
  ['a'.repeat(150), 'a'.repeat(100)],
  [`${'a'.repeat(99)}😀😀`, `${'a'.repeat(99)}😀`],
  [12, ''],
])('the holder name %j is cleaned to %j', (text, cleaned) => expect(normalizeHolderLabel(text)).toBe(cleaned));

test('a pass is already in the cart if the holder and the first day are the same', () => {
  const line = { product_id: 7, qty: 1, pass_start_date: '2025-02-01T00:00:00', pass_holder_label: 'Ani ' };
  const candidate = { product_id: '7', pass_start_date: '2025-02-01', pass_holder_label: 'Ani' };
  const others = [{ qty: 0 }, { _is_pending_delete: true }, { pass_holder_label: 'ani' }].map((other) => ({ ...line, ...other }));
  expect(findDuplicatePassLine(others, candidate)).toBeNull();
  expect(findDuplicatePassLine([...others, line], candidate)).toBe(line);
});

test.each([
  [{ product_id: 7, qty: 1 }, true],
  [{ product_id: 7, qty: 0 }, false],
  [{ product_id: 8, qty: 1 }, false],
  [{ product_id: 8, qty: 1, products: { pass_kind: 'TIME' } }, true],
  [{ product_id: 8, qty: 1, pass_holder_label: 'Ani' }, true],
])('an order with the line %j sells a pass: %s', (line, sells) =>
  expect(orderHasPassLine([line], passProductIdSet([plan({}), { id: 8 }]))).toBe(sells),
);

test.each([
  [{ booking_date: TODAY, booking_session_id: 3, qty: 1 }, true],
  [{ booking_date: TODAY, booking_start: '10:00', qty: 2 }, false],
  [{ booking_date: TODAY, qty: 1 }, false],
])('the line %j books exactly one place: %s', (line, isBooking) => expect(isBookingLine(line)).toBe(isBooking));

test('describePlan lists the terms of a pass', () => {
  const terms = {
    period: { unit: 'MONTH', count: 3 },
    credits: 1,
    valid_days: 90,
    cap_per_day: 0,
    cap_per_week: 4,
    max_holders: 1,
  };
  expect(describePlan(plan(terms))).toEqual(['3 months', '1 credit', 'valid 90 days', 'max 4 per week']);
  expect(describePlan(plan({ period: { unit: 'YEAR', count: 1 }, max_holders: 2 }), (text) => translateText(text, 'id'))).toEqual(
    ['1 tahun', 'hingga 2 pemegang'],
  );
});

test.each([
  [{ status: 'ACTIVE', kind: 'CREDITS', credits_left: 0, credits_total: 10 }, 'No end date · 0/10 credits', false],
  [{ status: 'active', kind: 'TIME', ends_at: 'x', days_left: 1, credits_left: 3 }, '1 day left', true],
  [{ status: 'FROZEN', kind: 'HYBRID', ends_at: 'x', days_left: '3', credits_left: 2 }, '3 days left · 2/0 credits', true],
  [{ status: 'PENDING', kind: 'TIME', ends_at: 'x', starts_at: '2025-02-01 00:00', days_left: null }, 'Starts 2025-02-01', false],
  [{ status: 'EXPIRED', kind: 'TIME', ends_at: 'x', valid_through: TODAY, days_left: 0 }, `Valid through ${TODAY}`, false],
])('the facts of the pass %j are "%s"; it can be renewed at the counter: %s', (pass, facts, renewable) => {
  expect(passFacts({ id: 1, ...pass })).toBe(facts);
  expect(canRenewAtCounter({ id: 1, ...pass })).toBe(renewable);
});

test('active passes come first and ended ones last, each with the newest first', () => {
  const passes = ['CANCELED', 'PAST_DUE', 'active', 'EXPIRED', 'ACTIVE', 'PENDING'].map((status, id) => ({ id, status }));
  expect(sortCustomerPasses(passes).map(({ id }) => id)).toEqual([4, 2, 5, 1, 3, 0]);
  expect(passes[0].id).toBe(0);
});

test.each([
  [failed({ code: 'PASS_NO_CREDITS' }), 'This Card has no credits left.'],
  [{ code: 'PASS_NEW', message: 'Their words' }, 'Their words'],
  [{ code: 'MODULE_OFF', module: 'checkin' }, ''],
  [{ code: 'MODULE_OFF' }, ERROR_MESSAGES.MODULE_OFF.replace('{pass}', 'Card')],
  [{ code: 'COUPON_EXPIRED', message: 'Not ours' }, ''],
  [null, ''],
])('the message for the refusal %j is "%s"', (refusal, text) => expect(passErrorMessage(refusal, undefined, 'Card')).toBe(text));

test('renewal refusals have their own messages, and a missing joining fee names its product', () => {
  expect(renewalErrorMessage({ code: 'PASS_BAD_STATE' })).toBe('This Membership cannot be renewed in its current status.');
  expect(joiningFeeProductId(failed({ code: 'JOINING_FEE_REQUIRED', joining_fee_product_id: '9' }))).toBe(9);
  expect(joiningFeeProductId({ code: 'PASS_QTY_ONE', joining_fee_product_id: 9 })).toBeNull();
  const droppedKey = (line_index: unknown, code = 'PASS_NO_CREDITS') => pickToDrop(failed({ code, line_index }), ['a', 'b']);
  expect([droppedKey('1'), droppedKey(2), droppedKey(null), droppedKey(0.5), droppedKey(0, 'PASS_QTY_ONE')]).toEqual([
    'b',
    null,
    null,
    null,
    null,
  ]);
});

test('passes that were chosen for lines are sent with these lines, and removed if a line is deleted', () => {
  const lines = [
    { _key: 'a', _server_id: 11, id: 'local-1' },
    { _key: 'b', id: 12 },
  ];
  const picks = { a: 5 };
  expect(redeemCartRows(lines, picks, { b: 'Warm' })).toStrictEqual([
    { id: 11, notes: null, customer_pass_id: 5 },
    { id: 12, notes: 'Warm' },
  ]);
  expect(prunePicks(picks, lines)).toBe(picks);
  expect(prunePicks({ a: 5, b: null, gone: 6 }, lines)).toStrictEqual({ a: 5 });
});

test.each([
  [{ usable: true, credits_left: 3, credits_after: 2 }, '', '3 credits left · 2 after this'],
  [
    { code: 'PASS_NOT_USABLE', reason: 'EXPIRED', ends_at: '2025-03-01' },
    'The Membership has expired.',
    'Valid through 2025-02-28',
  ],
  [{ code: 'PASS_NOT_USABLE', reason: 'NEW', credits_after: 2 }, 'This Membership cannot be used today.', ''],
  [{ code: 'PASS_CAP_REACHED', cap: 'WEEK' }, "That week's limit of this Membership is used up.", ''],
  [{ code: 'PASS_CAP_REACHED' }, "That day's limit of this Membership is used up.", ''],
  [{ code: 'OTHER', ends_at: 'never' }, 'Cannot be used for this session.', ''],
])('for the pass %j, the reason against it is "%s" and its facts are "%s"', (offer, reason, facts) => {
  expect(redeemReasonText({ customer_pass_id: 1, ...offer })).toBe(reason);
  expect(redeemPassFacts({ customer_pass_id: 1, ...offer })).toBe(facts);
});

test('the lines of an order show how its passes were used and how much they paid', () => {
  expect(passUseStatus({ booking_details: [null, { pass: { status: 'restored' } }], pass_use_status: 'USED' })).toBe('RESTORED');
  expect(passUseStatus({ booking: {}, pass_use_status: 'USED' })).toBe('USED');
  expect(passCoveredAmount({ pass_covered_amount: '-5' })).toBe(0);
  const line = { customer_pass_id: 3, pass_start_date: '2025-02-01T00:00', pass_holder_label: 'Ani\n' };
  expect(receiptPassLines(line)).toEqual(['  Paid with Membership']);
  expect(receiptPassLines({ ...line, customer_pass_id: null, pass_kind: 'TIME' })).toEqual([
    '  Starts 2025-02-01',
    '  Holder: Ani',
  ]);
});

test('every refusal and reason has an Indonesian text', () => {
  const texts = [ERROR_MESSAGES, RENEWAL_MESSAGES, UNUSABLE_REASONS].flatMap(Object.values);
  expect(texts.filter((text) => translateText(text, 'id') === text)).toEqual([]);
});
