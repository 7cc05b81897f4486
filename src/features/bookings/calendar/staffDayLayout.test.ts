import type { BookingCalendarEvent, BookingCalendarFeed, BookingCalendarStaff } from '../records/bookingRecord';
import { laneWidths, staffDayLayout } from './staffDayLayout';

const TUESDAY = '2024-01-02';

const event = (start: string, end: string | null, changes: Partial<BookingCalendarEvent> = {}): BookingCalendarEvent => ({
  id: 1,
  product_name: 'Cut',
  status: 'BOOKED',
  state: 'CONFIRMED',
  start,
  end,
  ...changes,
});
const person = (changes: Partial<BookingCalendarStaff> = {}): BookingCalendarStaff => ({
  id: 1,
  name: 'Rina',
  active: true,
  hours: [],
  time_off: [],
  ...changes,
});
const workingHours = (weekday: number, start_minute = 570, end_minute = 1000) => [{ weekday, start_minute, end_minute }];
const timeOff = (start_date: string, start_minute: number | null = null, end_minute: number | null = null) => ({
  start_date,
  end_date: start_date,
  start_minute,
  end_minute,
});

test.each<[string, Partial<BookingCalendarFeed>, object]>([
  ['a day without staff and bookings shows 8:00 to 18:00', {}, { from: 480, to: 1080, lanes: [{ name: null, working: null }] }],
  [
    'without working hours, the calendar shows only the hours that have bookings',
    { events: [event('13:00', '14:00')] },
    { from: 780, to: 840, lanes: [{ blocks: [{ top: 0, height: 58 }] }] },
  ],
  [
    'a short booking is high enough to be readable',
    { events: [event('17:45', '18:00')] },
    { to: 1080, lanes: [{ blocks: [{ top: 45, height: 28 }] }] },
  ],
  [
    'a booking without an end lasts an hour',
    { events: [event('10:30', null)] },
    { to: 720, lanes: [{ blocks: [{ height: 58 }] }] },
  ],
  [
    'a booking that lasts all day does not extend the visible hours',
    { events: [event('00:00', '24:00'), event('10:00', '12:00')] },
    { from: 600, to: 720, lanes: [{ blocks: [{ top: 0, height: 118 }, {}] }] },
  ],
  ['a booking that ends before its start counts as 15 minutes', { events: [event('10:50', '09:00')] }, { from: 600, to: 720 }],
  ['the calendar ends at midnight', { events: [event('23:30', null)] }, { to: 1440, lanes: [{ blocks: [{ height: 28 }] }] }],
  [
    'the calendar shows the working hours, extended to full hours',
    { staff: [person({ hours: workingHours(2) })] },
    { from: 540, to: 1020, lanes: [{ working: [{ top: 30, height: 430 }], isDayOff: false }] },
  ],
  [
    'a staff member who works only on other days has a day off',
    { staff: [person({ hours: workingHours(1) })] },
    { lanes: [{ working: [], isDayOff: true }] },
  ],
  [
    'a staff member without working hours of their own has no day off',
    { staff: [person()] },
    { lanes: [{ working: null, isDayOff: false }] },
  ],
  [
    'time off outside the visible hours is cut off',
    {
      staff: [person({ time_off: [timeOff(TUESDAY), timeOff(TUESDAY, 0, 540), timeOff(TUESDAY, 0, 60), timeOff('2024-01-03')] })],
    },
    {
      lanes: [
        {
          timeOff: [
            { top: 0, height: 600 },
            { top: 0, height: 60 },
          ],
        },
      ],
    },
  ],
  [
    'active staff come first, then inactive staff with bookings, then bookings without staff',
    {
      staff: [person({ id: 2, active: false, hours: workingHours(2) }), person({ color: '#112233' })],
      events: [
        event('10:00', '11:00'),
        event('10:00', '11:00', { staff: { id: 2 } }),
        event('12:00', '13:00', { staff: { id: 1 }, state: 'COMPLETED' }),
      ],
    },
    {
      from: 540,
      lanes: [
        { name: 'Rina', blocks: [{ color: '#112233', isDone: true, isFaded: true }] },
        { name: '#2', working: null, blocks: [{ isFaded: false }] },
        { name: null, blocks: [{ top: 60 }] },
      ],
    },
  ],
])('%s', (_, feed, expected) => {
  expect(staffDayLayout({ staff: [], events: [], ...feed }, TUESDAY, false)).toMatchObject(expected);
});

test.each([
  ['10:30', true, 150],
  ['18:00', true, 600],
  ['07:59', true, null],
  ['10:30', false, null],
])('at %s in the shop (today: %s), the line for the current time is at %s (null: no line)', (time, isToday, top) => {
  expect(staffDayLayout({ staff: [], events: [], now: `${TUESDAY}T${time}:00+09:00` }, TUESDAY, isToday).nowTop).toBe(top);
});

test('bookings at the same time share the width of the lane, and a single booking uses the full width', () => {
  const events = [event('13:00', '14:00'), event('10:00', '11:00'), event('09:00', '10:30'), event('10:30', '11:30')];
  const [lane] = staffDayLayout({ staff: [], events }, TUESDAY, false).lanes;
  expect(lane!.blocks.map(({ event, column, columns }) => [event.start, column, columns])).toEqual([
    ['09:00', 0, 2],
    ['10:00', 1, 2],
    ['10:30', 0, 2],
    ['13:00', 0, 1],
  ]);
});

const laneOf = (bookingCount: number) =>
  staffDayLayout({ staff: [], events: Array(bookingCount).fill(event('09:00', '10:00')) }, TUESDAY, false).lanes[0]!;

test.each([
  [320, [0], [276], false],
  [426, [0, 1, 1], [128, 128, 128], true],
  [428, [1, 1, 0], [128, 128, 128], false],
  [320, [10], [840], true],
  [544, [3, 1], [312, 188], false],
])(
  'in a grid that is %i points wide, lanes with %j bookings at the same time have the right widths',
  (grid, bookingCounts, widths, scrolls) =>
    expect(laneWidths(grid, bookingCounts.map(laneOf))).toMatchObject({ widths, scrolls }),
);
