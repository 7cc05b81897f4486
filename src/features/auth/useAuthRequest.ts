import { useState } from 'react';
import { usePick } from '@/core/i18n/translate';
import type { AuthReply } from '@/core/session/authCalls';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { mayHaveWorked } from './codes/codeFailures';

const BROKEN = { id: 'Terjadi kesalahan', en: 'Something went wrong' };

/**
 * Sends the request of a form for users who are not signed in, and keeps its last error. `unsure` is true after a lost
 * response, because the request may have worked.
 */
export function useAuthRequest() {
  const pick = usePick();
  const { busy, run } = useOneAtATime();
  const [failure, setFailure] = useState<string | null>(null);
  const [unsure, setUnsure] = useState(false);

  /** Resolves to the response if the request succeeded. `refusal` is the text for a refusal without a message. */
  const send = (ask: () => Promise<AuthReply>, refusal: string): Promise<AuthReply | undefined> =>
    run(async () => {
      setFailure(null);
      try {
        const response = await ask();
        if (response.status === true) return response;
        setFailure(response.message || refusal);
      } catch (error) {
        if (mayHaveWorked(error as Error)) setUnsure(true);
        setFailure(error instanceof Error ? error.message : pick(BROKEN));
      }
      return undefined;
    });

  return { busy, failure, unsure, send };
}
