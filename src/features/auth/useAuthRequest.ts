import { useState } from 'react';
import { usePick } from '@/core/i18n/translate';
import type { AuthReply } from '@/core/session/authCalls';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { mayHaveWorked } from './codes/codeFailures';

const BROKEN = { id: 'Terjadi kesalahan', en: 'Something went wrong' };

/**
 * The request of a form before the sign-in, and its last error. `unsure` is true after a try without a response: it may have
 * worked, and a link that is valid once is then refused.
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
        const reply = await ask();
        if (reply.status === true) return reply;
        setFailure(reply.message || refusal);
      } catch (error) {
        if (mayHaveWorked(error as Error)) setUnsure(true);
        setFailure(error instanceof Error ? error.message : pick(BROKEN));
      }
      return undefined;
    });

  return { busy, failure, unsure, send };
}
