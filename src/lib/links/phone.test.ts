/*
 * Checks how stored and typed phone numbers become chat links and dial links, with and without a
 * country code.
 */
import { buildWhatsAppLink, dialLink, isValidPhone, normalizePhone, whatsappUrl } from './phone';

// An undefined `leastDigits` selects the default of 8. The digits are counted before the country
// code is added: "0812345" has 7, so it fails by default but passes with 6.
test.each([
  ['0812-3456 7890', undefined, 'https://wa.me/6281234567890'],
  ['+62 (812) 3456', undefined, 'https://wa.me/628123456'],
  [81234567, undefined, 'https://wa.me/6281234567'],
  ['+81 90 1234 5678', undefined, 'https://wa.me/819012345678'],
  ['0812345', undefined, null],
  ['0812345', 6, 'https://wa.me/62812345'],
  [null, 1, null],
])('whatsappUrl(%p) with `leastDigits` %p returns %p', (phone, leastDigits, link) =>
  expect(whatsappUrl(phone, { leastDigits })).toBe(link),
);

// Here the limits of 8 to 15 digits apply to the number after the country code was added.
test.each([
  ['0812-3456-7890', '6281234567890', true],
  ['812 3456 7890', '6281234567890', true],
  ['+62 812 3456 7890', '6281234567890', true],
  ['+81 90 1234 5678', '819012345678', true],
  ['12345', '12345', false],
  ['1234567890123456', '1234567890123456', false],
])('the typed number %p becomes %p, and is valid: %p', (typed, number, valid) =>
  expect([normalizePhone(typed), isValidPhone(typed)]).toEqual([number, valid]),
);

test.each([
  ['(+62) 812-3456', 'tel:+628123456'],
  ['*21*0812#', 'tel:210812'],
  ['-', null],
])('dialLink(%p) returns %p', (phone, link) => expect(dialLink(phone)).toBe(link));

test('the link to a chat contains the message', () => {
  expect(buildWhatsAppLink('0812', ' Kopi & teh ')).toBe('https://wa.me/62812?text=Kopi%20%26%20teh');
  // Without any digit, the result is an empty text, not a link with only a message.
  expect(buildWhatsAppLink('-', 'Halo')).toBe('');
});
