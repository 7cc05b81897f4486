import { translateText } from '@/pos/phrases/translate';
import {
  canAttend,
  canSearchPhone,
  checkinErrorMessage,
  completionNote,
  ERROR_MESSAGES,
  personName,
  REASON_MESSAGES,
  reasonMessage,
  timeRange,
} from './checkinTexts';

test.each([
  ['cap_reached', 'week', "This week's limit of this Membership is used up."],
  ['CAP_REACHED', undefined, "Today's limit of this Membership is used up."],
  ['New_reason', undefined, 'New_reason'],
  [null, undefined, ''],
])('the reason %s for refusing a member has the correct text', (reason, cap, text) =>
  expect(reasonMessage(reason, { cap })).toBe(text),
);

test.each([
  [503, {}, ERROR_MESSAGES.CHECKIN_NOT_CONFIGURED],
  [503, { code: 'MODULE_OFF' }, ERROR_MESSAGES.MODULE_OFF.replace('{checkin}', 'Door')],
  [422, { code: 'OTHER', message: 'Their words' }, ''],
])('a failure with status %d and body %j has the correct message', (status, data, text) =>
  expect(checkinErrorMessage({ response: { status, data } }, undefined, { checkinWord: 'Door' })).toBe(text),
);

test.each([
  [null, ''],
  [{ already_completed: true, code: 'COMPLETE_TOO_EARLY' }, 'Attended. The booking is completed.'],
  [{ code: 'COMPLETE_TOO_EARLY' }, 'Attended. The booking completes after the session starts.'],
  [{ code: 'COMPLETE_BALANCE_DUE' }, 'Attended. The booking is not completed: its order is not fully paid.'],
  [{ code: 'OTHER' }, 'Attended.'],
])('the completion %j has the correct note', (completion, note) => expect(completionNote(completion)).toBe(note));

test('a search needs 6 digits, times and names are formatted, and only a booked person can attend', () => {
  expect(['0813-11', '0813 1'].map(canSearchPhone)).toEqual([true, false]);
  expect([timeRange('09:00:00', '10:30:00'), timeRange(null, '10:30'), timeRange()]).toEqual(['09:00–10:30', '10:30', '']);
  expect([{ attendee_name: 'Nadia', customer: { fullname: 'Putri' } }, {}].map(personName)).toEqual(['Nadia', '-']);
  expect([{ status: 'booked' }, { status: 'BOOKED', attended: true }, { status: 'NO_SHOW' }].map(canAttend)).toEqual([
    true,
    false,
    false,
  ]);
});

test('every reason and error has an Indonesian text', () => {
  const texts = [REASON_MESSAGES, ERROR_MESSAGES].flatMap(Object.values);
  expect(texts.filter((text) => translateText(text, 'id') === text)).toEqual([]);
});
