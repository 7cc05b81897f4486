import type { BookingCalendarEvent, BookingCalendarFeed, BookingCalendarStaff } from '../records/bookingRecord';
import { laneWidths, staffDayLayout } from './staffDayLayout';

const TUESDAY = '2024-01-02';

const event = (start: string, end: string | null, more: Partial<BookingCalendarEvent> = {}): BookingCalendarEvent => ({
  id: 1,
  product_name: 'Cut',
  status: 'BOOKED',
  state: 'CONFIRMED',
  start,
  end,
  ...more,
});
const person = (more: Partial<BookingCalendarStaff> = {}): BookingCalendarStaff => ({
  id: 1,
  name: 'Rina',
  active: true,
  hours: [],
  time_off: [],
  ...more,
});
const works = (weekday: number, start_minute = 570, end_minute = 1000) => [{ weekday, start_minute, end_minute }];
const away = (start_date: string, start_minute: number | null = null, end_minute: number | null = null) => ({
  start_date,
  end_date: start_date,
  start_minute,
  end_minute,
});

test.each<[string, Partial<BookingCalendarFeed>, object]>([
  ['nobody and nothing', {}, { from: 480, to: 1080, lanes: [{ name: null, working: null }] }],
  [
    'one booking sets the range',
    { events: [event('13:00', '14:00')] },
    { from: 780, to: 840, lanes: [{ blocks: [{ top: 0, height: 58 }] }] },
  ],
  [
    'a short one stays readable',
    { events: [event('17:45', '18:00')] },
    { to: 1080, lanes: [{ blocks: [{ top: 45, height: 28 }] }] },
  ],
  ['no end is an hour', { events: [event('10:30', null)] }, { to: 720, lanes: [{ blocks: [{ height: 58 }] }] }],
  [
    'one that lasts all day',
    { events: [event('00:00', '24:00'), event('10:00', '12:00')] },
    { from: 600, to: 720, lanes: [{ blocks: [{ top: 0, height: 118 }, {}] }] },
  ],
  ['an end before the start', { events: [event('10:50', '09:00')] }, { from: 600, to: 720 }],
  ['not past midnight', { events: [event('23:30', null)] }, { to: 1440, lanes: [{ blocks: [{ height: 28 }] }] }],
  [
    'hours are rounded outwards',
    { staff: [person({ hours: works(2) })] },
    { from: 540, to: 1020, lanes: [{ working: [{ top: 30, height: 430 }], isDayOff: false }] },
  ],
  ['hours on other days only', { staff: [person({ hours: works(1) })] }, { lanes: [{ working: [], isDayOff: true }] }],
  ['no hours at all', { staff: [person()] }, { lanes: [{ working: null, isDayOff: false }] }],
  [
    'time off is cut to the range',
    { staff: [person({ time_off: [away(TUESDAY), away(TUESDAY, 0, 540), away(TUESDAY, 0, 60), away('2024-01-03')] })] },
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
    'active staff, then others with bookings, then nobody',
    {
      staff: [person({ id: 2, active: false, hours: works(2) }), person({ color: '#112233' })],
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
])('at %s in the shop (today: %s), the line for the current time is at %s', (time, isToday, top) => {
  expect(staffDayLayout({ staff: [], events: [], now: `${TUESDAY}T${time}:00+09:00` }, TUESDAY, isToday).nowTop).toBe(top);
});

test('bookings at the same time share the width, and the others use the full lane', () => {
  const events = [event('13:00', '14:00'), event('10:00', '11:00'), event('09:00', '10:30'), event('10:30', '11:30')];
  const [lane] = staffDayLayout({ staff: [], events }, TUESDAY, false).lanes;
  expect(lane!.blocks.map(({ event, column, columns }) => [event.start, column, columns])).toEqual([
    ['09:00', 0, 2],
    ['10:00', 1, 2],
    ['10:30', 0, 2],
    ['13:00', 0, 1],
  ]);
});

const laneOf = (together: number) =>
  staffDayLayout({ staff: [], events: Array(together).fill(event('09:00', '10:00')) }, TUESDAY, false).lanes[0]!;

test.each([
  [320, [0], [276], false],
  [426, [0, 1, 1], [128, 128, 128], true],
  [428, [1, 1, 0], [128, 128, 128], false],
  [320, [10], [840], true],
  [544, [3, 1], [312, 188], false],
])('in a grid %i wide, the lanes for %j simultaneous bookings have the right width', (grid, together, widths, scrolls) =>
  expect(laneWidths(grid, together.map(laneOf))).toMatchObject({ widths, scrolls }),
);
