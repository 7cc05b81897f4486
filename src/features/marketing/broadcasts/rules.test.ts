import { WaBroadcastError } from './errors';
import { bookedMoment, duplicateValues, progressOf, segmentLabel, sendValues } from './rules';

test.each([
  ['BROADCAST_DISABLED', 'No quota', 'template'],
  ['wa_template_rejected', '', 'template'],
  ['WA_QUOTA', 'The template is fine', 'quota'],
  [null, 'Template needs KUOTA', 'quota'],
  [null, "Broadcasting isn't enabled", 'template'],
  ['BROADCAST_DISABLED_SOON', 'Unable to send broadcast', 'other'],
])('a refusal with %s and "%s" is of the kind %s', (code, message, kind) => {
  expect(new WaBroadcastError(message, code).kind).toBe(kind);
});

test('progress fills its bar by what is done where that is more than the total, and is none before anything counts', () => {
  expect(progressOf({ id: 1, total: '100', sent_count: '150', failed_count: 30, skipped_count: 20 })).toEqual({
    counts: { done: 200, total: 100, sent: 150, failed: 30, skipped: 20 },
    widths: [75, 15, 10],
  });
  expect(progressOf({ id: 1, total: 'x', sent_count: -3 })).toBeNull();
});

test.each([
  [null, '-'],
  ['4', 'Gold'],
  [5, '#5'],
  [6, '#6'],
])('segment %s is called %s', (id, label) => {
  expect(
    segmentLabel(id, [
      { id: 4, name: 'Gold' },
      { id: 5, name: '' },
    ]),
  ).toBe(label);
});

test.each([
  ['x'.repeat(97), `${'x'.repeat(97)} (c`],
  [null, '(copy)'],
])('a duplicate is new, and its name fits', (name, copied) => {
  expect(duplicateValues({ id: 3, name, segment_id: '4' }, '(copy)')).toEqual({ name: copied, segment_id: 4, message: '' });
});

const now = Date.parse('2026-03-03T00:30:00+07:00');

test('a send is proposed for tomorrow morning by the WIB calendar', () => {
  expect(sendValues(now)).toMatchObject({ date: '2026-03-04', time: '09:00' });
});

test.each([
  ['2026-02-30', '09:00', { fault: 'scheduleInvalid' }],
  ['2026-03-04', '24:00', { fault: 'scheduleInvalid' }],
  ['2026-03-03', '00:30', { fault: 'schedulePast' }],
  [' 2026-03-03', '00:31', { at: '2026-03-03T00:31:00+07:00' }],
])('booking %s %s', (date, time, result) => {
  expect(bookedMoment(date, time, now)).toEqual(result);
});
