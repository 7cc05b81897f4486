import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { exchange, isPassingTrouble, TimeLimitError } from '@/lib/net/http';
import { isCutShort } from '@/platform/net/cutShort';
import '@/texts/connection';

const say = (key: string) => t(useLocaleStore.getState().locale, key);

/** No answer of the back end has come. The device's own words for that help nobody: these are in the user's language. */
export class ConnectionError extends Error {
  name = 'ConnectionError';

  constructor(cause?: unknown) {
    super(say('connection.lost'), { cause });
  }
}

/** The token could not be renewed, so the request that waited for it has certainly not been carried out. */
export class RenewalError extends ConnectionError {}

/** The back end has said neither yes nor no: the same request may get through later, and a write may have done so already. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof ConnectionError ||
  // By its status, which the refusals of `featureCall` and `r18Call` carry as well.
  (error instanceof Error && 'status' in error && isPassingTrouble(Number(error.status)));

/** The same of what a write has thrown, which carries the request's own error, however often it was worded: it may have gone through. */
export const gotNoAnswer = (error: unknown): boolean =>
  error instanceof Error && (isUnanswered(error.cause) || gotNoAnswer(error.cause));

/** Its user has waited long enough: nothing tries again by itself. */
export const ranOutOfTime = (error: unknown): boolean => error instanceof Error && error.cause instanceof TimeLimitError;

export async function send(address: string, init: RequestInit, seconds?: number) {
  try {
    const answer = await exchange(address, init, seconds);
    if (isCutShort(answer.reply, answer.text)) throw new Error('Half an answer');
    return answer;
  } catch (cause) {
    if (init.signal?.aborted) throw cause;
    throw new ConnectionError(cause);
  }
}

/** The words for a refusal that brought none. */
export const statusText = ({ status, statusText }: Response): string =>
  status >= 500 ? say('connection.serverTrouble') : statusText;
