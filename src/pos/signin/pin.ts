import { PIN_MAX, PIN_MIN, sanitizePin } from '@/lib/shop/pin';

export const applyDigit = (pin: string, key: string, limit = PIN_MAX): string =>
  pin.length < limit ? pin + sanitizePin(key, 1) : pin;

export const backspace = (pin: string): string => pin.slice(0, -1);

/** `exactLength` is the length of this staff member's PIN, or 0 if it is not known. */
export const isPinComplete = (pin: string, exactLength = 0, minLength = PIN_MIN): boolean =>
  exactLength >= PIN_MIN ? pin.length === exactLength : pin.length >= Math.max(PIN_MIN, minLength || 0);

const codeCharacters = (text: string) => text.toUpperCase().replace(/[^A-Z0-9]/g, '');

/** Formats an enrolment code while the user types it, for example as "AB12-C". */
export const formatEnrolCodeInput = (text: string): string =>
  codeCharacters(text)
    .slice(0, 8)
    .replace(/^(.{4})(?=.)/, '$1-');

export const normalizeEnrolCode = (text: string): string | null =>
  codeCharacters(text).length === 8 ? formatEnrolCodeInput(text) : null;
