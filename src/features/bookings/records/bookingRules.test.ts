/*
 * Checks the rules that turn booking data into texts, links, requests and offered actions, by
 * calling plain functions without rendering a component or reaching a server. Records come from
 * the `booking` helper, which fills in just enough for the function under test. Many cases share
 * one assertion, so a failing array or table row points to the input at the same position.
 * Expected wording belongs to the 'en' texts, so a changed translation can fail a test although
 * the logic is intact.
 */
import { dialLink } from '@/lib/links/phone';
import { toInt } from '@/lib/numbers/number';
import { weekdayOf } from '@/lib/time/dates';
import { minutesToHm } from '@/lib/time/timeOfDay';
import { mapLinkOf } from '../detail/bookingFacts';
import { type BookingFilters, bookingsParams, hasValidDates, startingFilters } from '../list/bookingFilters';
import { completionOutcome, providerOutcome, timeChoices } from '../sheets/sheetRules';
import { BookingError } from './bookingCall';
import { formatMinutesSpan } from './bookingModel';
import type { BookingRecord } from './bookingRecord';
import { attendeeLines, canceledByText, completePolicyText, providerPolicyText, stateLabel } from './bookingTexts';
import { bookingErrorMessage } from './errors';
import { offeredActions } from './offeredActions';

/**
 * `money` is an empty object because `offeredActions` reads `booking.money.deposit_status` without
 * a null check. The cast hides absent fields from the type checker, so a test must pass each
 * further field that its function needs.
 */
const booking = (changes: object = {}) => ({ status: 'BOOKED', money: {}, ...changes }) as BookingRecord;

test('a date has the right weekday, times and durations are shown as texts, and whole numbers are read', () => {
  expect(weekdayOf('2024-01-01')).toBe(1);
  // A missing or invalid number gives an empty text, a negative one is raised to midnight, and
  // 449.5 is rounded to 450, which is 7 * 60 + 30. The end of the day stays "24:00" and does not
  // wrap to "00:00".
  expect([null, Number.NaN, -5, 449.5, 1440].map(minutesToHm)).toEqual(['', '', '00:00', '07:30', '24:00']);
  // `toEqual` tells 0 from -0, so "-0" has to come back as a plain 0. The arrow function keeps the
  // index that `map` passes from reaching `toInt` as a second argument.
  expect([' 042 ', '-3', '-0', '4.2', '+4', ''].map((text) => toInt(text))).toEqual([42, -3, 0, null, null, null]);
  // Units that are zero are left out, except when the whole span is 0. For example, 3000 is 2 *
  // 1440 + 120, hence two days and two hours.
  expect([0, 61, 1440, 3000].map((span) => formatMinutesSpan(span, 'en'))).toEqual([
    '0 minutes',
    '1 hour 1 minute',
    '1 day',
    '2 days 2 hours',
  ]);
});

test('a link that is made from a shopper’s text can only dial a number or open a place on the map', () => {
  // Only digits and the leading plus survive. Without `*` and `#`, a text such as "*21*0812#"
  // cannot run a dialling code on the phone. A text without digits gives no link.
  expect(['+62 812-3', '*21*0812#', 'none'].map(dialLink)).toEqual(['tel:+628123', 'tel:210812', null]);
  // Returns the coordinates from the link, or undefined if there is no link.
  const query = (latitude: string | number | null, longitude: number) => mapLinkOf({ latitude, longitude })?.split('query=')[1];
  // Zero is a valid latitude, but 0,0 together counts as no location. A null must not pass as 0,
  // which is what `Number(null)` would make of it.
  expect([query('-7.5', 110), query(0, 110), query(0, 0), query(null, 110), query('x', 1)]).toEqual([
    '-7.5,110',
    '0,110',
    undefined,
    undefined,
    undefined,
  ]);
});

test('a code without a translation is shown unchanged', () => {
  expect([canceledByText('CUSTOMER', 'en'), canceledByText('ADMIN', 'en')]).toEqual(['The customer', 'ADMIN']);
  expect(stateLabel(booking({ state: 'ON_HOLD' }), 'id')).toBe('ON_HOLD');
});

test('only the questions that an attendee has answered are listed', () => {
  // Covers an answer of 0, which counts as answered, an answer of only spaces, an empty label,
  // which is replaced by the key, and a question without data.
  const fields = [{ key: 'age', label: 'Age' }, { key: 'blank' }, { key: 'size', label: '' }, { key: 'missing' }];
  expect(attendeeLines({ fields, data: { age: 0, blank: ' ', size: 'M' } })).toEqual(['Age: 0', 'size: M']);
});

// SAME_SLOT has its text in `ERROR_KEYS`, while INVALID_MEETING_URL gets one from
// `r18CodeMessage`. The other rows have no known code, so they show the error's own message or,
// without a usable one, the general text.
test.each([
  [new BookingError('x', 'SAME_SLOT'), /current time/],
  [new BookingError('x', 'INVALID_MEETING_URL'), /https/],
  [new BookingError('Request failed', 'UNKNOWN'), /^Request failed$/],
  [new BookingError('', 'UNKNOWN'), /went wrong/],
  ['thrown text', /went wrong/],
])('the error "%s" has the right message', (error, words) => expect(bookingErrorMessage(error, 'en')).toMatch(words));

test.each([
  ['TOO_EARLY', /too early/, /from -\./, /from -\./],
  ['NOT_BOOKED', /be completed/, /be canceled/, /no-show/],
  ['OTHER', /^Told$/, /^Told$/, /^Told$/],
])('a refusal with the code %s has a text for each action', (code, complete, cancel, noShow) => {
  // The entry has no `earliest`, so the TOO_EARLY texts must show a dash instead of a time. The
  // code OTHER has no text, which leaves the message "Told".
  const entry = { allowed: false, code, message: 'Told' };
  expect(completePolicyText({ policy: { complete: entry } }, 'en')).toMatch(complete);
  expect(providerPolicyText(entry, 'cancel', 'en')).toMatch(cancel);
  expect(providerPolicyText(entry, 'no-show', 'en')).toMatch(noShow);
});

describe('offered actions', () => {
  const VIEWERS = {
    owner: { isCashier: false, isOwnerOrAdmin: true },
    cook: { isCashier: false, isOwnerOrAdmin: false },
    cashier: { isCashier: true, isOwnerOrAdmin: false },
  };
  // These are the flag names inside `can`, which differ from the action keys in the expected
  // texts, for example `collect_balance` and `collect`.
  const names = ['complete', 'reschedule', 'collect_balance', 'no_show', 'cancel', 'provider_cancel', 'provider_no_show'];
  const can = Object.fromEntries(names.map((name) => [name, true]));
  const tooEarly = { policy: { provider_no_show: { allowed: false, code: 'TOO_EARLY' } } };
  const unrefunded = { status: 'CANCELED', money: { deposit_status: 'REFUND_DUE' } };
  // Parentheses mark an action that is visible but disabled. `manageable: false` removes the first
  // four actions on the detail page but changes nothing in a row.
  test.each<[keyof typeof VIEWERS, 'detail' | 'row', object, string]>([
    ['owner', 'detail', {}, '(complete)'],
    ['cashier', 'detail', { can }, 'complete reschedule collect noShow'],
    ['cook', 'row', { can }, 'complete reschedule collect noShow cancel'],
    ['owner', 'detail', { can, manageable: false }, 'providerNoShow providerCancel cancel'],
    ['cashier', 'row', { can, manageable: false }, 'complete reschedule collect noShow'],
    ['owner', 'detail', tooEarly, '(complete) (providerNoShow)'],
    ['owner', 'row', tooEarly, '(complete)'],
    ['owner', 'detail', unrefunded, 'refundPaid'],
    ['cashier', 'detail', unrefunded, ''],
    ['owner', 'row', { ...unrefunded, can }, 'reschedule collect noShow'],
  ])('the %s is offered the right actions in the %s of the booking %j', (viewer, location, changes, expected) => {
    const offered = offeredActions(booking(changes), VIEWERS[viewer], location);
    // The joined text also fixes the order of the actions, not just which ones are offered.
    expect(offered.map(({ key, disabled }) => (disabled ? `(${key})` : key)).join(' ')).toBe(expected);
  });
});

test('the message after an action says what has happened to the order and the money', () => {
  expect(completionOutcome({ order_reason: 'ERROR' }, 'en')).toMatchObject({ variant: 'warning' });
  expect(completionOutcome({ order_reason: 'OPEN_BOOKINGS' }, 'en').message).toMatch(/^Booking completed\. Its order holds more/);
  // A delivered order outweighs the reason ERROR, so no warning is left.
  expect(completionOutcome({ order_reason: 'ERROR', order_delivered: true }, 'en')).toEqual({ message: 'Booking completed' });
  expect(providerOutcome({ money: 'MANUAL', refund_amount: 5, order_status: 'delivered' }, 'cancel', 'en')).toEqual({
    message:
      'Canceled by the provider. Settle the money with the customer yourself, then record the refund in the order. Its order is finished',
    staysOpen: false,
  });
});

test('the current time of a booking can be chosen only on another day or for another staff member', () => {
  const sessions = [{ session_id: 4, name: 'Pagi', start: '09:00', end: '12:00', available: true, remaining: 2 }];
  const staff = ['Ayu', 'Rina'].map((name, id) => ({ id: id + 7, name }));
  const availability = { staff, sessions, slots: [{ start: '09:00', available: false, reason: 'FULL' }] };
  // The booking has the name of its staff member but no id, so id 7 can be linked to it only
  // through the name "Ayu" in `staff`.
  const bookingToMove = booking({ mode: 'SESSION', session_id: 4, date: 'own', staff: { name: 'Ayu' } });
  const choicesOn = (date: string, staffId?: number) => timeChoices(availability, bookingToMove, { date, staffId }, 'en');
  // Without a chosen staff member, the booking's own session on its own day counts as the current
  // time, although it still has two places left. Slots come before sessions in the result.
  expect(choicesOn('own')).toMatchObject([
    { note: 'Full', disabled: true },
    { note: 'Current', disabled: true },
  ]);
  expect([choicesOn('own', 7)[1].disabled, choicesOn('own', 8)[1].disabled]).toEqual([true, false]);
  expect(choicesOn('other')[1]).toMatchObject({
    label: 'Pagi 09:00-12:00',
    note: '2 left',
    disabled: false,
    target: { session_id: 4 },
  });
});

// Each row has the changed filters, the id of the viewer's staff member and the parameters that
// differ from the common ones. A later `sort` replaces "asc", blank search text is dropped, and
// the scope "all" leaves out the staff id.
test.each<[Partial<BookingFilters>, number | undefined, object]>([
  [{ search: '  ' }, undefined, { date_from: '2024-01-02' }],
  [{ period: 'today' }, 7, { date_from: '2024-01-02', date_to: '2024-01-02', staff_id: '7' }],
  [{ period: 'any', scope: 'all', search: ' a ' }, 7, { sort: 'desc', q: 'a' }],
  [
    { period: 'custom', to: '2024-02-29', staff: 'none', state: 'EXPIRED' },
    undefined,
    { date_to: '2024-02-29', staff_id: 'none', state: 'EXPIRED' },
  ],
])('the filters %j request the right bookings', (changes, staffId, query) => {
  const filters = { ...startingFilters(false), ...changes };
  expect(bookingsParams(filters, '2024-01-02', 20, staffId)).toEqual({ page: 1, limit: 20, sort: 'asc', ...query });
  // 30 February does not exist, but that matters only if the custom period uses the date.
  expect(hasValidDates({ ...filters, from: '2024-02-30' })).toBe(filters.period !== 'custom');
});
