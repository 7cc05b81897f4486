/*
 * Checks the pure functions of the calendar plan: grouping and status, the round trip of a stored
 * time through the form, suggested times, payloads and the shared text. The first test also runs
 * `agendaOf` on the same posts, so that the lists and the calendar are compared side by side.
 */
import { agendaOf } from '../agenda';
import type { MarketingPost } from '../records';
import {
  BLANK_PLAN,
  instantOf,
  planPayload,
  planValues,
  postsByDay,
  schedulePayload,
  scheduleValues,
  shareTextOf,
  statusChip,
} from './plan';

const today = '2026-03-10';
/**
 * The day is not padded, so it must have two digits. The fixed offset makes these times WIB.
 */
const at = (day: number, time = '09:00') => `2026-03-${day}T${time}:00+07:00`;
/**
 * Post 1 starts at midnight WIB, which is 17:00 UTC on 9 March, so the expected day needs a test
 * process in a zone like WIB. Post 2 is at 23:30 WIB on 9 March and is overdue. Post 6 has a
 * publication time but the status of a draft, and post 7 has an unreadable time.
 */
const posts: MarketingPost[] = [
  { id: 1, status: 'scheduled', scheduled_at: at(10, '00:00') },
  { id: 2, status: 'draft', scheduled_at: '2026-03-09T16:30:00Z' },
  { id: 3, status: 'scheduled', scheduled_at: at(11) },
  { id: 4, status: 'POSTED', scheduled_at: at(10), published_at: at(12) },
  { id: 5, status: 'draft' },
  { id: 6, status: 'draft', published_at: at(12, '08:00') },
  { id: 7, status: 'scheduled', scheduled_at: 'soon' },
];
const ids = (list: MarketingPost[] = []) => list.map(({ id }) => id);

// Without this, the faked time zone offset would leak into the tests that follow.
afterEach(() => jest.restoreAllMocks());

test('posts are shown on the right day and in the right list', () => {
  const byDay = postsByDay(posts);
  const { due, upcoming, drafts } = agendaOf(posts, today).lists;
  expect([due, upcoming, drafts, byDay.get(today), byDay.get('2026-03-12')].map(ids)).toEqual([[2, 1], [3], [5], [1], [6, 4]]);
  expect(posts.map((post) => statusChip(post, today).key).join(' ')).toBe(
    'scheduled overdue scheduled posted draft draft scheduled',
  );
});

test.each([-420, 300, -780])('an unedited schedule is saved unchanged if the phone is %i minutes from UTC', (offset) => {
  // The offsets stand for zones seven hours ahead of UTC, five behind and thirteen ahead. The form
  // must show WIB in all three.
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(offset);
  const post = { id: 1, scheduled_at: '2026-03-10T20:00:42.000Z', hashtags_text: 'a  b' };
  const shown = scheduleValues(post);
  expect([shown.date, shown.time]).toEqual(['2026-03-11', '03:00']);
  expect(schedulePayload(shown)).toMatchObject({
    status: 'scheduled',
    scheduled_at: post.scheduled_at,
    hashtags: ['a', 'b'],
  });
  // One minute of difference counts as an edit, so the typed time is sent and the 42 stored
  // seconds are gone.
  expect(schedulePayload({ ...shown, time: '03:01' }).scheduled_at).toBe('2026-03-11T03:01:00+07:00');
  expect(instantOf({ ...shown, date: '2026-02-30' })).toBeNull();
});

test.each([
  [today, '10:25', today, '11:00'],
  [today, '23:20', '2026-03-11', '00:00'],
  ['2026-03-02', '10:25', '2026-03-11', '09:00'],
  ['2026-03-20', '10:25', '2026-03-20', '09:00'],
])('the form for a post on %s that is opened at %s suggests %s %s', (day, clock, date, time) => {
  expect(planValues(day, today, Date.parse(at(10, clock)))).toMatchObject({ date, time });
});

test.each([
  ['', '10:00', ['draft', null]],
  [today, '', ['scheduled', at(10)]],
  [today, '24:00', null],
])('a plan for the date "%s" and time "%s" is sent correctly', (date, time, expected) => {
  const payload = planPayload({ ...BLANK_PLAN, date, time });
  expect(payload && [payload.status, payload.scheduled_at]).toEqual(expected);
});

test('a shared caption has one # in front of each hashtag', () => {
  expect(shareTextOf({ id: 1, caption: 'Halo', hashtags: ['promo', '#sale'] })).toBe('Halo\n\n#promo #sale');
  expect(shareTextOf({ id: 1 })).toBe('');
});
