import { formatTemplate } from '@/lib/text/fillTemplate';
import { refusalCode, textOfCode } from '@/pos/data/refusal';
import type { PosRequestError } from '@/pos/data/request';
import { upper } from '@/pos/passes/passRules';
import { DEFAULT_PASS_WORD } from '@/pos/passes/passTexts';
import { asItIs, type Translate } from '@/pos/phrases/translate';
import type { AttendCompletion, Booking, CheckinAnswer, Person } from './checkinCalls';

export const MIN_PHONE_DIGITS = 6;

export const REASON_MESSAGES = {
  TOKEN_INVALID: 'This QR code is not valid for this shop.',
  TOKEN_EXPIRED: 'This QR code has expired. Ask the member to show the live code.',
  NO_PASS: 'No {pass} for this member.',
  NOT_STARTED: 'The {pass} has not started yet.',
  EXPIRED: 'The {pass} has expired.',
  FROZEN: 'The {pass} is frozen today.',
  PAST_DUE: 'The {pass} ran out and is waiting for payment.',
  NO_CREDITS: 'The {pass} has no credits left.',
  CAP_REACHED_DAY: "Today's limit of this {pass} is used up.",
  CAP_REACHED_WEEK: "This week's limit of this {pass} is used up.",
  OUT_OF_SCOPE: 'This {pass} only covers booked sessions.',
  WRONG_BRANCH: 'This {pass} is for another branch.',
  OUTSIDE_HOURS: 'Outside check-in hours.',
  BOOKING_INVALID: 'This booking cannot be checked in.',
};

export const ERROR_MESSAGES = {
  CHECKIN_NOT_CONFIGURED: 'QR check-in is not set up on the server yet. Search by phone instead.',
  MODULE_OFF: 'The {checkin} feature is switched off for this shop. The owner can switch it on in the dashboard.',
  CUSTOMER_NOT_FOUND: 'This customer was not found in this shop.',
  BRANCH_NOT_FOUND: 'This branch was not found.',
  BOOKING_NOT_FOUND: 'This booking was not found.',
  BOOKING_INVALID: 'This booking cannot be checked in.',
  VALIDATION_ERROR: 'Type at least 6 digits of the phone number.',
  ROLE_FORBIDDEN: 'Your role cannot do this.',
};

/** Returns why a member was refused. Returns an unknown reason unchanged. */
export function reasonMessage(
  reason?: string | null,
  { cap }: { cap?: string | null } = {},
  t: Translate = asItIs,
  passWord = DEFAULT_PASS_WORD,
): string {
  const code = upper(reason) === 'CAP_REACHED' ? `CAP_REACHED_${upper(cap) === 'WEEK' ? 'WEEK' : 'DAY'}` : upper(reason);
  const template = textOfCode(REASON_MESSAGES, code);
  return template ? formatTemplate(t(template), { pass: passWord }) : (reason ?? '');
}

/** Returns the till's message for this failure, or an empty text if there is none. */
export function checkinErrorMessage(
  refusal: unknown,
  t: Translate = asItIs,
  { checkinWord = 'Check-in', passWord = DEFAULT_PASS_WORD } = {},
): string {
  const notSetUp = (refusal as PosRequestError | null)?.response?.status === 503;
  const template = textOfCode(ERROR_MESSAGES, refusalCode(refusal)) ?? (notSetUp && ERROR_MESSAGES.CHECKIN_NOT_CONFIGURED);
  return template ? formatTemplate(t(template), { checkin: checkinWord, pass: passWord }) : '';
}

export const phoneDigits = (text: string): string => text.replace(/\D/g, '');
export const canSearchPhone = (text: string): boolean => phoneDigits(text).length >= MIN_PHONE_DIGITS;

export const resultOf = ({ result, duplicate }: Pick<CheckinAnswer, 'result' | 'duplicate'>) => ({
  ok: upper(result) === 'OK',
  duplicate: duplicate === true,
});

export const personName = (row: Person): string =>
  row.attendee?.name || row.attendee_name || row.customer?.fullname || row.fullname || '-';

export const timeRange = (start?: string | null, end?: string | null): string =>
  [start, end].flatMap((time) => (time ? time.slice(0, 5) : [])).join('–');

const isCompleted = (completion?: AttendCompletion | null): boolean => !!(completion?.completed || completion?.already_completed);

export function completionNote(completion?: AttendCompletion | null, t: Translate = asItIs): string {
  if (!completion) return '';
  if (isCompleted(completion)) return t('Attended. The booking is completed.');
  const { code } = completion;
  if (code === 'COMPLETE_TOO_EARLY') return t('Attended. The booking completes after the session starts.');
  const unpaid = code === 'COMPLETE_BALANCE_DUE' || code === 'COMPLETE_ORDER_STATUS';
  return unpaid ? t('Attended. The booking is not completed: its order is not fully paid.') : t('Attended.');
}

export const canAttend = ({ attended, status }: Omit<Booking, 'booking_detail_id'>): boolean =>
  !attended && upper(status) === 'BOOKED';
