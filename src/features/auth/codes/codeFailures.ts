import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { isUnanswered } from '@/core/api/send';
import '@/texts/auth/recovery';

/** A reply that was no yes, or what was thrown in its place. */
export type Failure = ApiEnvelope | Error;

/** What went wrong with a request, if anything did. */
export const failureOf = (request: Promise<ApiEnvelope>): Promise<Failure | null> =>
  request.then(
    (reply) => (reply.status === true ? null : reply),
    (error) => error,
  );

const CODE_FAILURES = ['CODE_INVALID', 'CODE_EXPIRED', 'TOO_MANY_ATTEMPTS'];

function codeFailure(failure: Failure): string | undefined {
  const reply = failure instanceof ApiError ? failure.body : (failure as ApiEnvelope);
  const known = CODE_FAILURES.find((code) => code === reply?.code);
  return known ?? (failure instanceof ApiError && failure.status === 429 ? 'TOO_MANY_ATTEMPTS' : undefined);
}

/** Whether it was the code that was refused, and not something else. */
export const isCodeFailure = (failure: Failure): boolean => codeFailure(failure) !== undefined;

/** No answer came: a code or a link that works once may be spent by now. */
export const mayHaveWorked = (failure: Failure): boolean => isUnanswered(failure) && !isCodeFailure(failure);

/** `copy` looks a text up in the language of the moment. */
export function codeErrorText(copy: (key: string) => string, failure: Failure): string {
  const code = codeFailure(failure);
  return code ? copy(`recovery.${code}`) : failure.message || copy('recovery.generic');
}
