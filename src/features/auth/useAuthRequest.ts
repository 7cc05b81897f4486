/*
 * Gives auth forms a `send` that runs a request and turns refusals and errors into `failure`. A
 * caller gets the response only if its status is exactly `true`, and otherwise `undefined`, so it
 * needs no catch.
 */
import { useState } from 'react';
import { usePick } from '@/core/i18n/translate';
import type { AuthReply } from '@/core/session/authCalls';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { mayHaveWorked } from './codes/codeFailures';

const UNKNOWN_ERROR = { id: 'Terjadi kesalahan', en: 'Something went wrong' };

export function useAuthRequest() {
  const pick = usePick();
  const { busy, run } = useOneAtATime();
  const [failure, setFailure] = useState<string | null>(null);
  const [isOutcomeUnknown, setUnsure] = useState(false);

  /** Resolves to the response if the request succeeded. `refusalText` is the text for a refusal without a message. */
  const send = (sendRequest: () => Promise<AuthReply>, refusalText: string): Promise<AuthReply | undefined> =>
    run(async () => {
      setFailure(null);
      try {
        const response = await sendRequest();
        if (response.status === true) return response;
        setFailure(response.message || refusalText);
      } catch (error) {
        // Not reset by later tries: if the first save loses its answer and the second is refused,
        // the first may still have worked.
        if (mayHaveWorked(error as Error)) setUnsure(true);
        setFailure(error instanceof Error ? error.message : pick(UNKNOWN_ERROR));
      }
      return undefined;
    });

  return { busy, failure, isOutcomeUnknown, send };
}
