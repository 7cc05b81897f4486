/*
 * Checks the rules of signing in by table: how typed codes and PINs are cleaned, how responses
 * become messages, and how wait times are read. One test replaces `fetch` to follow the wait time
 * from the header through `fetchRoster` to `pinFailure`. The tables expect exact English texts, so
 * a changed phrase has to be changed here too.
 */
import { FAILED, readAuthResponse } from './authResponse';
import { parseDeviceRecord } from './device';
import { fetchRoster } from './deviceApi';
import { applyDigit, formatEnrolCodeInput, isPinComplete, normalizeEnrolCode } from './pin';
import { pinFailure } from './pinFailure';
import { FALLBACK, retryAfterSeconds } from './retryAfter';

// Each row holds the typed text, the text shown and the code to send. The dash appears with the
// fifth character. A ninth character is cut from the display but still makes the code invalid, so
// `ab12cd345` gives null.
test.each([
  ['ab', 'AB', null],
  ['ab12', 'AB12', null],
  ['ab12c', 'AB12-C', null],
  [' a-b12 cd34', 'AB12-CD34', 'AB12-CD34'],
  ['ab12cd345', 'AB12-CD34', null],
])('the typed code %j is shown as %s, and the complete code is %s', (typed, shown, sent) => {
  expect([formatEnrolCodeInput(typed), normalizeEnrolCode(typed)]).toEqual([shown, sent]);
});

test('a PIN accepts only digits, and only until it is complete', () => {
  expect([applyDigit('1', 'a'), applyDigit('1', '23'), applyDigit('1234', '5', 4)]).toEqual(['1', '12', '1234']);
  expect(['1234', '12345', '123456'].map((pin) => isPinComplete(pin, 5))).toEqual([false, true, false]);
  // An unknown minimum (NaN) falls back to `PIN_MIN`, and 0 cannot lower it. A minimum of 5 does
  // raise it, so four digits are then too few.
  expect([isPinComplete('123', 0, 0), isPinComplete('1234', 0, Number.NaN), isPinComplete('1234', 0, 5)]).toEqual([
    false,
    true,
    false,
  ]);
});

test.each([
  [401, { code: 'INVALID_PIN', attempts_left: 1 }, 'invalid', 'Wrong PIN. 1 try left.'],
  [401, { code: 'INVALID_PIN', attempts_left: 0 }, 'invalid', 'Wrong PIN. 0 tries left.'],
  [401, { code: 'INVALID_PIN', attempts_left: null }, 'invalid', 'Wrong PIN. Try again.'],
  [423, { code: 'PIN_LOCKED', retry_after: 61 }, 'locked', 'This PIN is locked. Try again in 2 min.'],
  [429, { code: 'DEVICE_LOCKED' }, 'device_locked', 'Too many wrong PINs on this till. Try again later.'],
  [200, { code: 'RATE_LIMITED', retry_after: 0.2 }, 'rate_limited', 'Too many attempts. Try again in 1 min.'],
  [403, { code: 'ROLE_FORBIDDEN' }, 'forbidden', 'Your role cannot do this.'],
  [422, { code: 'STAFF_REQUIRED' }, 'other', 'Enter your PIN (4 to 6 digits).'],
  [409, { code: 'NEW', message: 'Toko tutup' }, 'other', 'Toko tutup'],
  [500, null, 'other', 'Something went wrong. Please try again.'],
  [0, null, 'network', 'Could not reach the server. Check your connection and try again.'],
])('the response %i %j is a failure of the kind "%s"', (status, body, kind, message) => {
  expect(pinFailure(status, body)).toMatchObject({ kind, message });
});

const response = (status: number, wait = '') => ({ status, headers: new Headers({ 'Retry-After': wait }) });

test.each([
  ['{}', 90, 'Too many attempts. Try again in 2 min.'],
  ['', 0, FALLBACK],
])('the wait time in the header of a 429 response with the body %j is read as %i seconds', async (text, retryAfter, message) => {
  // The body has no wait time, so the 90 seconds can only come from the header. They are 1.5
  // minutes, shown as 2.
  globalThis.fetch = async () => new Response(text, response(429, '90'));
  const { status, body } = await fetchRoster('device');
  expect(pinFailure(status, body)).toMatchObject({ retryAfter, message });
});

// A wait time in the body wins over the header, and 4.5 seconds are rounded up to 5. A past date
// and unreadable text both mean 0.
test.each([
  ['61', {}, 61],
  ['61', { retry_after: 4.5 }, 5],
  ['Thu, 01 Jan 2026 00:00:30 GMT', {}, 30],
  ['Wed, 31 Dec 2025 00:00:00 GMT', {}, 0],
  ['soon', {}, 0],
])('the header Retry-After %j with the body %j means %i seconds', (header, body, seconds) => {
  expect(retryAfterSeconds(response(429, header), body, Date.parse('2026-01-01'))).toBe(seconds);
});

// Even a response with a true status fails here if its data is empty.
test.each([
  [429, '', 'Too many attempts. Please try again in 2 min.'],
  [200, '{"code":"RATE_LIMITED","message":" Sabar "}', 'Sabar'],
  [502, 'Bad gateway', FAILED],
  [200, '{"status":true,"message":"OK","data":{}}', FAILED],
])('after the response %i %j to a password, nobody is signed in', (status, text, message) => {
  expect(readAuthResponse({ response: response(status, '61'), text })).toMatchObject({ status: false, message });
});

test.each([null, '{', '[]', '{"token":""}', '{"token":5}'])('the stored text %j is not read as an enrolment', (stored) => {
  expect(parseDeviceRecord(stored)).toBeNull();
});
