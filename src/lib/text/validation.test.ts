/*
 * Runs tables of sample input through the e-mail check and the check of a new password with its
 * repetition, and compares the exact results.
 */
import { isEmail, newPasswordErrors } from './validation';

test.each([
  ['sari@melati.test', true],
  ['sari.m+toko@mail.melati.co.id', true],
  ['sari@melati.test ', false],
  [' sari@melati.test', false],
  ['sari@melati', false],
  ['sari@melati,com', false],
  ['sari@@melati.test', false],
  ['sari@melati..test', false],
  ['@melati.test', false],
  ['', false],
])('the e-mail address "%s" is valid: %s', (text, valid) => {
  expect(isEmail(text)).toBe(valid);
});

test.each([
  ['12345', '12345', 'Password must be at least 6 characters', false],
  ['123456', '', false, 'Please confirm your password'],
  ['123456', '123457', false, 'Passwords do not match'],
  ['123456', '123456', false, false],
])('the new password "%s", repeated as "%s", has the errors %p and %p', (password, again, first, second) => {
  // `toEqual` tells false from an empty text, so a field without an error must be exactly false.
  // An empty repetition also differs from '123456', but the request to confirm wins because it is
  // tested first.
  expect(newPasswordErrors(password, again)).toEqual({ password: first, repeated: second });
});
