/*
 * Checks that refusals and thrown errors are sorted into failures of the code and other failures,
 * and that each kind gets its text.
 */
import { ApiError } from '@/core/api/envelope';
import { codeErrorText, isCodeFailure } from './codeFailures';

/**
 * Puts the key in angle brackets, so a translated text differs visibly from a message that was
 * passed through unchanged: `recovery.generic` becomes `<generic>`.
 */
const copy = (key: string) => `<${key.replace('recovery.', '')}>`;

test.each([
  ['a refused code', { status: false, code: 'CODE_INVALID', message: 'No' }, '<CODE_INVALID>', true],
  ['a refused code with an HTTP error', new ApiError('No', 422, { code: 'CODE_EXPIRED' }), '<CODE_EXPIRED>', true],
  ['too many requests, without a code', new ApiError('Too Many Requests', 429, {}), '<TOO_MANY_ATTEMPTS>', true],
  ['another refusal', new ApiError('Password too weak', 422, { code: 'WEAK' }), 'Password too weak', false],
  ['a refusal without a message', { status: false }, '<generic>', false],
  ['a lost connection', new Error('No connection'), 'No connection', false],
])('the failure "%s" has the right kind and text', (_, failure, text, isCode) => {
  expect([codeErrorText(copy, failure), isCodeFailure(failure)]).toEqual([text, isCode]);
});
