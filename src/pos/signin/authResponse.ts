/*
 * Turns the raw reply to a sign-in request into one outcome that the pages can show. A rate limit
 * is recognised by the HTTP status or by the code in the body, and gets a message with the waiting
 * time if that is known. A reply that cannot be read, and a request without a reply, become the
 * same general failure.
 */
import { readJsonRecord } from '@/lib/net/json';
import { textOf } from '@/lib/net/responseBody';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { PosSession } from '@/pos/data/session';
import { asItIs } from '@/pos/phrases/translate';
import { sendPlain } from './deviceApi';
import { FALLBACK, minutesOf, RATE_LIMITED, retryAfterSeconds } from './retryAfter';

export const TITLE = 'Too many attempts';
export const FALLBACK_RETRY = 'Too many attempts. Please try again in {minutes} min.';
export const FAILED = 'Login failed. Please check your connection and try again.';

type SignInOutcome = {
  status?: boolean;
  message?: unknown;
  code?: string;
  data?: PosSession | null;
  rateLimited?: boolean;
  retryAfter?: number;
};

/**
 * Checks the flag and the code, so it also works on a body that did not pass through
 * `readAuthResponse`.
 */
export const isRateLimited = (outcome: SignInOutcome): boolean => !!outcome.rateLimited || outcome.code === RATE_LIMITED;

/**
 * Only the rate limit title goes through `t`. The fallback is returned as it is, so a caller must
 * pass it already translated.
 */
export const failureTitle = (outcome: SignInOutcome, t = asItIs, fallback = 'Failed'): string =>
  isRateLimited(outcome) ? t(TITLE) : fallback;

type ExchangeResult = { response: Pick<Response, 'status' | 'headers'>; text: string };

export function readAuthResponse({ response, text }: ExchangeResult, t = asItIs): SignInOutcome {
  const body = readJsonRecord<SignInOutcome>(text);
  if (response.status !== 429 && body?.code !== RATE_LIMITED) {
    // Without a token, nobody is signed in. So return a failure, even if the response reports success.
    return body && (!body.status || body.data?.token) ? body : { status: false, message: t(FAILED) };
  }
  // Zero or no value means that the waiting time is unknown, which selects the message without
  // minutes.
  const retryAfter = retryAfterSeconds(response, body);
  // A message from the server wins, unless it is blank after trimming.
  const message =
    textOf(body?.message).trim() ||
    (retryAfter ? formatTemplate(t(FALLBACK_RETRY), { minutes: minutesOf(retryAfter) }) : t(FALLBACK));
  // The body is spread first, so the fixed fields win: a 429 reply that claims `status: true`
  // still ends as a failure.
  return { ...body, status: false, code: RATE_LIMITED, rateLimited: true, retryAfter, message };
}

/**
 * The keys are spread into the request body beside the password, so their names are part of the
 * request format.
 */
export type StaffNames = { shop_username: string; staff_username: string };

/** Signs a staff member in by password. Never rejects: the outcome says whether the sign-in worked. */
export const staffLogin = (names: StaffNames, password: string, t = asItIs): Promise<SignInOutcome> =>
  sendPlain('pos/staff/login', { body: { password, ...names } }).then(
    (exchanged) => readAuthResponse(exchanged, t),
    () => ({ status: false, message: t(FAILED) }),
  );
