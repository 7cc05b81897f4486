/*
 * Checks the broadcast rules with edge cases: refusals whose code and message disagree, counts
 * that exceed the total, missing segments, long names and impossible dates. The time tests pass in
 * a fixed `now`, so their results do not depend on the day they run.
 */
import { WaBroadcastError } from './errors';
import { duplicateValues, progressOf, readSchedule, segmentLabel, sendValues } from './rules';

// The code is checked before the message, and in any letter case. BROADCAST_DISABLED must match
// exactly, which is why the variant with _SOON ends as 'other'.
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

test('the progress bar is never more than full, and is hidden before anything is counted', () => {
  // 150 + 30 + 20 = 200 is more than the total of 100, so the widths are shares of 200.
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
])('the segment %s is shown as %s', (id, label) => {
  expect(
    segmentLabel(id, [
      { id: 4, name: 'Gold' },
      { id: 5, name: '' },
    ]),
  ).toBe(label);
});

// 97 letters, a space and "(c" make exactly 100 characters.
test.each([
  ['x'.repeat(97), `${'x'.repeat(97)} (c`],
  [null, '(copy)'],
])('a copy has no id, and its name is not too long', (name, copied) => {
  expect(duplicateValues({ id: 3, name, segment_id: '4' }, '(copy)')).toEqual({ name: copied, segment_id: 4, message: '' });
});

/**
 * In UTC this moment is still 2 March, so a date taken from UTC would suggest the wrong
 * "tomorrow".
 */
const now = Date.parse('2026-03-03T00:30:00+07:00');

test('the suggested time is tomorrow morning in WIB', () => {
  expect(sendValues(now)).toMatchObject({ date: '2026-03-04', time: '09:00' });
});

test.each([
  ['2026-02-30', '09:00', { errorKey: 'scheduleInvalid' }],
  ['2026-03-04', '24:00', { errorKey: 'scheduleInvalid' }],
  ['2026-03-03', '00:30', { errorKey: 'schedulePast' }],
  [' 2026-03-03', '00:31', { scheduledAt: '2026-03-03T00:31:00+07:00' }],
])('the time "%s" "%s" is read as %s', (date, time, result) => {
  expect(readSchedule(date, time, now)).toEqual(result);
});
