/*
 * Turns the status and body of a failed request into a kind that callers can branch on and a
 * translated message that they can show. A known code in the body decides first, then the status.
 * The wait time comes from the body alone, so a `Retry-After` header counts only if the caller has
 * already copied it there.
 */
import type { JsonRecord } from '@/lib/net/http';
import { textOf } from '@/lib/net/responseBody';
import { asItIs } from '@/pos/phrases/translate';
import { FALLBACK, formatWait, RATE_LIMITED, waitSecondsOf } from './retryAfter';

export type PinFailureInfo = {
  kind: 'device_invalid' | 'invalid' | 'locked' | 'device_locked' | 'rate_limited' | 'forbidden' | 'other' | 'network';
  message: string;
  /** Set if the till is no longer enrolled. */
  clearDevice?: true;
  attemptsLeft?: number | null;
  /** The wait time in whole seconds, or 0 if the response does not contain it. */
  retryAfter?: number;
};

const CODE_NOT_VALID = 'That code is not valid. It may have expired or been used. Ask the owner for a new one.';

/** Describes a failed enrolment or sign-in by PIN. The back end decides how many wrong PINs it accepts. */
export function pinFailure(status: number, body?: JsonRecord | null, t = asItIs): PinFailureInfo {
  const retryAfter = waitSecondsOf(body);
  // The wait is rounded up to minutes: 61 seconds read as "2 min". Without a wait time, the other
  // text is used, because the first one would end after "in".
  const withWaitTime = (kind: PinFailureInfo['kind'], beforeWait: string, withoutWaitTime: string) => ({
    kind,
    retryAfter,
    message: retryAfter ? `${t(beforeWait)} ${formatWait(retryAfter, t)}.` : t(withoutWaitTime),
  });
  const tooMany = () => withWaitTime('rate_limited', 'Too many attempts. Try again in', FALLBACK);

  switch (body?.code) {
    case 'DEVICE_INVALID':
      return {
        kind: 'device_invalid',
        clearDevice: true,
        message: t('This till is no longer enrolled. Sign in with your password, or ask the owner for a new enrolment code.'),
      };
    case 'INVALID_PIN': {
      // `Number(null)` is 0, so a null count becomes NaN first. Otherwise it would be shown as "0
      // tries left".
      const triesLeft = Number(body.attempts_left ?? Number.NaN);
      if (!Number.isFinite(triesLeft)) return { kind: 'invalid', attemptsLeft: null, message: t('Wrong PIN. Try again.') };
      const message = `${t('Wrong PIN.')} ${triesLeft} ${t(triesLeft === 1 ? 'try left.' : 'tries left.')}`;
      return { kind: 'invalid', attemptsLeft: triesLeft, message };
    }
    case 'PIN_LOCKED':
      return withWaitTime(
        'locked',
        'This PIN is locked. Try again in',
        'This PIN is locked. Try again later, or ask the owner to unlock it.',
      );
    case 'DEVICE_LOCKED':
      return withWaitTime(
        'device_locked',
        'Too many wrong PINs on this till. Try again in',
        'Too many wrong PINs on this till. Try again later.',
      );
    case RATE_LIMITED:
      return tooMany();
    case 'ROLE_FORBIDDEN':
      return { kind: 'forbidden', message: t('Your role cannot do this.') };
    case 'ENROLMENT_INVALID':
      return { kind: 'other', message: t(CODE_NOT_VALID) };
    case 'STAFF_REQUIRED':
    case 'VALIDATION_ERROR':
    case 'PIN_INVALID':
      return { kind: 'other', message: t('Enter your PIN (4 to 6 digits).') };
  }
  // Catches a 429 whose code is absent or not listed above.
  if (status === 429) return tooMany();
  // An OK response without usable data also ends here: `usePinSignIn` passes its status with a
  // null body.
  if (status) return { kind: 'other', message: textOf(body?.message) || t('Something went wrong. Please try again.') };
  return { kind: 'network', message: t('Could not reach the server. Check your connection and try again.') };
}
