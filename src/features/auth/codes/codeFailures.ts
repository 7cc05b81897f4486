import { type ApiEnvelope, ApiError } from '@/core/api/envelope';
import { isResultUnknown } from '@/core/api/send';
import '@/texts/auth/recovery';

/** A refusal by the back end, or a thrown error. */
export type Failure = ApiEnvelope | Error;

export const failureOf = (request: Promise<ApiEnvelope>): Promise<Failure | null> =>
  request.then(
    (response) => (response.status === true ? null : response),
    (error) => error,
  );

const CODE_FAILURES = ['CODE_INVALID', 'CODE_EXPIRED', 'TOO_MANY_ATTEMPTS'];

function codeFailure(failure: Failure): string | undefined {
  const response = failure instanceof ApiError ? failure.body : (failure as ApiEnvelope);
  const knownCode = CODE_FAILURES.find((code) => code === response?.code);
  return knownCode ?? (failure instanceof ApiError && failure.status === 429 ? 'TOO_MANY_ATTEMPTS' : undefined);
}

/** Whether the failure is about the code: it is wrong or expired, or there were too many tries. */
export const isCodeFailure = (failure: Failure): boolean => codeFailure(failure) !== undefined;

/** Whether a failed request may have worked. A code or link that is valid only once may then be used up. */
export const mayHaveWorked = (failure: Failure): boolean => isResultUnknown(failure) && !isCodeFailure(failure);

export function codeErrorText(translate: (key: string) => string, failure: Failure): string {
  const code = codeFailure(failure);
  return code ? translate(`recovery.${code}`) : failure.message || translate('recovery.generic');
}
