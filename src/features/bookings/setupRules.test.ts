/*
 * Checks the rules behind the booking setup: services, settings, working hours, time off, blocked
 * dates, calendar sessions and the day shown in a month. The tests call the functions directly,
 * without rendering a component. Many cases are table rows that change a few fields of a default
 * form, so a row shows only what matters for its rule.
 */
import { t } from '@/core/i18n/translate';
import { blockRecord } from './blockedDates/api';
import * as blocks from './blockedDates/blocks';
import { sessionValues } from './calendars/api';
import { chosenDay, validateSession } from './calendars/calendarRules';
import { BOOKING_DEFAULT_SETTINGS, type BookingSettings } from './records/setupRecords';
import { type RulesForm, serviceRecord } from './services/api';
import { payNow, validate } from './services/serviceRules';
import { buildAttendeeFields, NEW_FIELD, relabelled, slugifyFieldKey, toEditableFields } from './settings/attendeeFields';
import { type BookingSettingsForm, toForm, toPayload, withOffset } from './settings/settingsForm';
import { toWeek, validWeek } from './staff/staffWeek';
import { NO_TIME_OFF, toTimeOff } from './staff/timeOff';

describe('the rules of a service', () => {
  const form = (changes: Partial<RulesForm>) => ({ ...serviceRecord.values(), ...changes });
  // `between` returns the limits themselves, so an expected '5-240' also proves which range was
  // applied.
  const words = { required: 'required', invalid: 'invalid', between: (min: number, max: number) => `${min}-${max}` };

  // Some rows sit at the end of a range: a `minNotice` of 86400 passes and 86401 fails. The row
  // with only `duration: '3'` has no error because the default mode is 'FIXED', where the fields
  // for time slots do not count.
  test.each<[Partial<RulesForm>, object]>([
    [{ mode: 'DURATION', buffer: '', minNotice: '86400' }, {}],
    [
      { mode: 'DURATION', duration: '', interval: '3' },
      { duration: 'required', interval: '5-240' },
    ],
    [
      { mode: 'DURATION', minNotice: '86401', maxAdvance: '0' },
      { minNotice: '0-86400', maxAdvance: '1-730' },
    ],
    [{ duration: '3' }, {}],
    [{ depositType: 'PERCENT', depositValue: '100' }, { depositValue: 'invalid' }],
    [{ depositType: 'FIXED', depositValue: '' }, { depositValue: 'required' }],
    [{ depositType: 'FIXED', depositValue: '1000000000' }, {}],
  ])('the rules %j have the errors %j', (changes, errors) => expect(validate(form(changes), words)).toEqual(errors));

  // The form still holds a staff mode and a deposit value that do not apply, and the body must
  // override both. `toStrictEqual` also fails on extra keys whose value is undefined.
  test('a service with a fixed time sends no fields for time slots, and "no deposit" is sent as 0', () =>
    expect(serviceRecord.payload(form({ staffMode: 'AUTO', depositValue: '30' }))).toStrictEqual({
      mode: 'FIXED',
      staff_mode: 'NONE',
      deposit_type: 'NONE',
      deposit_value: 0,
    }));

  // 33 percent of 999 is 329.67, which is rounded down to 329, and the rest is 999 - 329 = 670, so
  // both parts add up to the price. There is no split if the deposit equals the price or the price
  // is 0.
  test.each([
    ['PERCENT', '33', 999, { now: 329, rest: 670 }],
    ['FIXED', '999', 999, null],
    ['FIXED', '10', 0, null],
  ] as const)('a deposit of %s %s for a price of %d is split correctly', (depositType, depositValue, price, split) =>
    expect(payNow(form({ depositType, depositValue, price }))).toEqual(split),
  );
});

describe('the settings', () => {
  // Goes the whole way from stored settings through `toForm` to `toPayload`. `changes` are applied
  // in between, like edits of a user.
  const savedSettings = (stored: Partial<BookingSettings>, changes?: Partial<BookingSettingsForm>) =>
    toPayload({ ...toForm({ ...BOOKING_DEFAULT_SETTINGS, ...stored }), ...changes }, 'en');
  // `auto_complete_since` is not part of the request body, so it must not be in the expected value
  // either.
  const { auto_complete_since: _, ...defaults } = BOOKING_DEFAULT_SETTINGS;

  // The rows hold values that a conversion could easily lose: 0 hours must not become null, and
  // the option '1,5 m' must stay whole although it contains a comma.
  test.each<Partial<BookingSettings>>([
    {},
    { auto_complete_hours: 0, reminder_offsets_minutes: [1440, 30], pass_no_show_forfeits: 0 },
    { provider_cancel_refund: 'AUTO_REFUND_REQUEST', no_show_pays_provider: 1, no_show_auto_minutes: 45 },
    {
      attendee_mode: 'OFF',
      attendee_fields: [{ key: 'old_key', label: 'Size', type: 'select', required: true, options: ['1,5 m', '2 m'] }],
    },
  ])('saving the unedited settings %j changes nothing', (stored) =>
    expect(savedSettings(stored)).toStrictEqual({ ...defaults, ...stored }),
  );

  // The third row breaks two rules and expects the error for the hours, which fixes the order of
  // the checks. The fallback 'a text' keeps an empty translation from matching an empty result.
  test.each<[Partial<BookingSettingsForm>, string]>([
    [{ reschedule: false, maxCount: '11' }, 'booking.set.invalid'],
    [{ autoOn: true, autoMinutes: '20', grace: '30' }, 'booking.set.invalid'],
    [{ autoOn: true, completeOn: true, completeHours: '' }, 'r18.auto.hoursInvalid'],
    [{ autoOn: true, completeOn: true }, 'r18.err.AUTO_RULES_CONFLICT'],
    [{ customReminders: true }, 'r18.rem.needOne'],
    [{ meetingUrl: 'javascript:alert(1)' }, 'r18.err.INVALID_MEETING_URL'],
    [{ attendeeSupported: true, attendeeFields: [NEW_FIELD] }, 'r19.att.labelInvalid'],
  ])('the settings %j are refused', (changes, key) => expect(savedSettings({}, changes)).toBe(t('en', key) || 'a text'));

  // 10080 minutes are exactly seven days and pass, while one more is refused. In the last row, 5
  // is in range and new, so only the full list can be the reason.
  test.each([
    [[30], 10_080, [10_080, 30]],
    [[], 10_081, 'r18.rem.range'],
    [[30], 30, 'r18.rem.duplicate'],
    [[4, 3, 2, 1], 5, 'r18.rem.max'],
  ])('with the reminders %j, a new reminder of %d minutes is added or refused correctly', (offsets, minutes, result) =>
    expect(withOffset(offsets, minutes)).toEqual(result),
  );

  // A key must start with a letter, hence the prefix in 'f_2nd_guest'. In the last row the slug
  // has 31 + 2 = 33 characters; the cut to 32 leaves an underscore at the end, which is then
  // removed.
  test.each([
    ['No. HP', 'no_hp'],
    ['Café Ölçüm', 'cafe_olcum'],
    ['2nd guest', 'f_2nd_guest'],
    ['?!', 'f'],
    [`${'a'.repeat(31)} b`, 'a'.repeat(31)],
  ])('the label %s becomes the key %s', (label, key) => expect(slugifyFieldKey(label)).toBe(key));

  test('only the key of a new question follows its label, and stored options are split at commas only after an edit', () => {
    // `toEditableFields` marks the field as touched, and this is what protects its key in the next
    // check.
    const [saved] = toEditableFields([{ key: 'name', label: 'Who', type: 'select', options: ['a, b'] }]);
    expect(relabelled([saved], 0, 'Other').key).toBe('name');
    // The label gives the key 'name', which the saved field already uses, so the numbering starts
    // at 2.
    expect(relabelled([saved, NEW_FIELD], 1, 'Name').key).toBe('name_2');
    // The edited text no longer equals the joined stored options, so it is split: the empty part
    // is dropped, and 'a' and 'A' count as different.
    expect(buildAttendeeFields([{ ...saved, optionsText: 'a, A,, b' }], 'en')).toMatchObject([{ options: ['a', 'A', 'b'] }]);
    expect(buildAttendeeFields([{ ...saved, optionsText: 'a, a' }], 'en')).toMatch(/different answers/);
  });
});

// The intervals may come in any order and may touch, as at 13:00 in the first row, but they must
// not overlap or end before they start.
test.each([
  ['13:00-17:00 09:00-13:00', true],
  ['00:00-23:59', true],
  ['09:00-17:00 10:00-11:00', false],
  ['17:00-09:00', false],
  ['9:00-24:00', false],
])('the working hours "%s" of a day are checked (valid: %s)', (day, isValid) => {
  const intervals = day.split(' ').map((times) => ({ start: times.split('-')[0], end: times.split('-')[1] }));
  expect(validWeek(toWeek([{ weekday: 3, intervals }]))).toBe(isValid);
});

// The rows start from a period with only a start date. A blank reason and a missing end date are
// left out of the body. 2025-02-30 has the right format but is not a real day, and an end time
// without a start time is refused.
test.each([
  [{ reason: ' ' }, { start_date: '2025-03-02' }],
  [
    { endDate: '2025-03-02', start: '09:00', end: '12:00' },
    { start_date: '2025-03-02', end_date: '2025-03-02', start: '09:00', end: '12:00' },
  ],
  [{ endDate: '2025-03-01' }, null],
  [{ startDate: '2025-02-30' }, null],
  [{ end: '12:00' }, null],
])('the time off %j becomes the request %j (null if the period is invalid)', (changes, body) =>
  expect(toTimeOff({ ...NO_TIME_OFF, startDate: '2025-03-02', ...changes })).toStrictEqual(body),
);

describe('blocked dates', () => {
  const products = [{ id: 7, product_name: 'Spa', seller_id: 3 }];
  // Row 2 has its dates in reverse order, and row 1 has no end. Each row has a different scope:
  // everyone, a product, a seller and a calendar.
  const rows = [
    { id: 1, date_start: '2025-01-05' },
    { id: 2, date_start: '2025-04-03T00:00:00Z', date_end: '2025-04-01', product_id: 7, seller_id: 3 },
    { id: 3, date_start: '2025-02-01', date_end: '2025-02-02', seller_id: 9 },
    { id: 4, date_start: '2025-03-01', date_end: '2045-01-01', calendar_id: 5 },
  ];
  const all = blocks.toBlocks({ rows, products, sellers: [], calendars: [] }, 'en');
  // The current day is fixed at 2025-03-10, so the result does not depend on the clock.
  const ids = (day: string | undefined, time: 'all' | 'past') =>
    blocks.filterBlocks(all, day, time, '2025-03-10').map(({ id }) => id);

  test('are listed with names and labels, in the right order', () => {
    // The lists of sellers and calendars are empty, so rows 3 and 4 must fall back to labels with
    // the id. Row 2 has a product and a seller, and the product gives the name.
    expect(all.map(({ target }) => target)).toEqual(['All sellers', 'Spa', 'Seller #9', '#5']);
    expect(all[1].rangeLabel).toBe('1 Apr 2025 → 3 Apr 2025');
    // Blocks that are running or still to come are listed first, then the past ones with the
    // latest on top. A chosen day overrides the 'past' filter: 2040-01-01 finds block 4, which
    // runs until 2045.
    expect([ids(undefined, 'all'), ids(undefined, 'past'), ids('2040-01-01', 'past')]).toEqual([[4, 2, 3, 1], [3, 1], [4]]);
    // A block without an end covers only its first day. Lying inside a block is not enough for a
    // mark, as 2040-01-01 in block 4 shows.
    expect(['2025-01-05', '2025-01-06', '2040-01-01'].map((day) => blocks.isMarked(all, day))).toEqual([true, false, false]);
  });

  test('are saved with only the id of their scope, and for a product also with its seller', () => {
    const { values, payload } = blockRecord(products);
    // The seller is removed and a calendar added to show that the body follows the scope: seller 3
    // must come from product 7, and the calendar must be sent as null.
    const form = { ...values(rows[1]), seller_id: null, calendar_id: 5 };
    expect(payload(form)).toMatchObject({ seller_id: 3, product_id: 7, calendar_id: null });
    expect(payload({ ...form, scope: 'global' })).toMatchObject({ seller_id: null, product_id: null });
    // The reversed dates of row 2 are put in order for the list, but the form reports them as an
    // error.
    expect(blocks.validate({ ...form, scope: 'seller' })).toEqual({ date_end: 'endBeforeStart', seller_id: 'required' });
  });
});

// Day 1 is chosen unless a row changes it, so only the last row can lack a day. Equal start and
// end times are refused.
test.each([
  [{ start_time: '09:00', end_time: '09:00' }, { end_time: 'endAfterStart' }],
  [
    { start_time: '', end_time: '24:00' },
    { start_time: 'required', end_time: 'timeFormat' },
  ],
  [{ allDay: true, days: [] }, { days: 'daysRequired' }],
])('the session %j has the errors %j', (changes, errors) =>
  expect(validateSession({ ...sessionValues(), days: [1], ...changes })).toEqual(errors),
);

// A picked day wins even without entries, but only within the shown month, so the one in February
// gives way to today. In the last row, today has an empty entry, and the first day with bookings
// or blocked dates is 2025-03-05.
test.each([
  ['2025-03-20', '2025-03-09', '2025-03-20'],
  ['2025-02-20', '2025-03-09', '2025-03-09'],
  [undefined, '2025-03-01', '2025-03-05'],
])('a month shows the entries of the chosen day, of today, or of the first day with entries (%#)', (picked, today, shown) => {
  const dates = { '2025-03-01': {}, '2025-03-05': { bookings: [{ id: 1 }] }, '2025-03-09': { blocked_dates: [{ id: 1 }] } };
  expect(chosenDay({ dates }, '2025-03', picked, today)).toBe(shown);
});
