import { useState } from 'react';
import { usePick } from '@/core/i18n/translate';
import type { AuthReply } from '@/core/session/authCalls';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { mayHaveWorked } from './codes/codeFailures';

const BROKEN = { id: 'Terjadi kesalahan', en: 'Something went wrong' };

/**
 * The request of a signed-out form, and why the last one failed. `unsure` once a try got no answer: it may have worked, and a
 * link that works once is refused from then on.
 */
export function useAuthRequest() {
  const pick = usePick();
  const { busy, run } = useOneAtATime();
  const [failure, setFailure] = useState<string | null>(null);
  const [unsure, setUnsure] = useState(false);

  /** Answers the reply only where it was a yes. `refusal` is for a no without a word. */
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
