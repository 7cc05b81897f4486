/*
 * Checks that a meeting link is cleaned, is empty if nothing was typed, and is null if it is
 * invalid.
 */
import { cleanMeetingUrl } from './meetingUrl';

/**
 * The start has 12 characters, so this link has exactly the 500 that are allowed.
 */
const long = `https://a.b/${'x'.repeat(488)}`;
test.each([
  [undefined, ''],
  ['  ', ''],
  [' https://meet.test/a\u200bb ', 'https://meet.test/ab'],
  ['HTTPS://meet.test:443?x', 'HTTPS://meet.test:443?x'],
  ['http://meet.test', null],
  ['https://user@meet.test', null],
  ['https://meet.test/me@home', 'https://meet.test/me@home'],
  ['https://localhost/', null],
  ['https://meet.', null],
  ['https://meet.test/a b', null],
  [long, long],
  [`${long}x`, null],
])('the meeting link %p is cleaned to %p', (link, cleaned) => {
  expect(cleanMeetingUrl(link)).toBe(cleaned);
});
