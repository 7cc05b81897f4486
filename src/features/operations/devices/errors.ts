/*
 * Links the refusal codes of the PIN and till requests to text keys, and builds from them the one
 * translator that the queries' screen and the writes share.
 */
import { refusalWords } from '@/core/api/refusalWords';
import '@/texts/operations/pins';

/**
 * `ROLE_FORBIDDEN` uses the same text key as the `forbidden` option below, so both refusals read
 * the same.
 */
const PIN_ERROR_KEYS = {
  PIN_INVALID: 'pin.error.invalid',
  PIN_LENGTH: 'pin.error.length',
  PIN_TOO_WEAK: 'pin.error.weak',
  PIN_UNAVAILABLE: 'pin.error.unavailable',
  ROLE_NOT_ALLOWED: 'pin.error.role',
  STAFF_NOT_FOUND: 'pin.error.staffNotFound',
  NO_PIN: 'pin.error.noPin',
  RATE_LIMITED: 'pin.error.rateLimited',
  PIN_ONLY_NEEDS_6_DIGITS: 'pin.error.pinOnly',
  INVALID_MIN_LENGTH: 'pin.error.minLength',
  INVALID_SESSION_HOURS: 'pin.error.sessionHours',
  TOO_MANY_PENDING_CODES: 'pin.error.tooManyCodes',
  INVALID_BRANCH: 'pin.error.branch',
  DEVICE_NOT_FOUND: 'pin.error.deviceNotFound',
  ROLE_FORBIDDEN: 'pin.error.forbidden',
};

export const pinErrorMessage = refusalWords({
  codes: PIN_ERROR_KEYS,
  forbidden: 'pin.error.forbidden',
  generic: 'pin.error.generic',
});
