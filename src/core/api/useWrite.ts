import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useT } from '@/core/i18n/translate';
import '@/texts/connection';
import { classifyApiError } from './codedError';
import { readAgain } from './readAgain';
import { isUnanswered, RenewalError } from './send';

function mayHaveArrived(error: unknown): boolean {
  // A lock or a rate limit that the back end names is its own "no", and has its own words.
  const { status, code } = classifyApiError(error);
  return isUnanswered(error) && !(error instanceof RenewalError) && !(status === 429 && code);
}

/**
 * A write, and the keys of what it makes stale. It ends once what is in sight has been read again, so that a form closes
 * over the new rows. A failure has them read again too: its write may have arrived, or have met a change by someone else.
 */
export function useWrite<Input extends unknown[], Result>(
  write: (...input: Input) => Promise<Result>,
  stale: readonly QueryKey[],
) {
  const cache = useQueryClient();
  const t = useT();
  const refresh = () => readAgain(cache, ...stale);

  return async (...input: Input): Promise<Result> => {
    const result = await write(...input).catch((error) => {
      refresh();
      throw mayHaveArrived(error) ? new Error(t('connection.maybeSaved'), { cause: error }) : error;
    });
    await refresh();
    return result;
  };
}
