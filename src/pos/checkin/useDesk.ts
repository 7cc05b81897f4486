import { PosAlerts } from '@/pos/data/alerts';
import type { Context } from '@/pos/data/api';
import { answerOf, type PosAnswer, type PosCallback, REPEATABLE_MS } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { usePassWords } from '@/pos/passes/usePassWords';
import { checkinErrorMessage } from './checkinTexts';

/** One of the desk's calls, as whoever is signed in. A queue waits for it, and a check-in that is repeated costs nothing. */
export async function askDesk<Data>(call: (done: PosCallback<Data>, session: Context) => void) {
  const { token } = useUserStore.getState().user;
  const answer = await answerOf<Data>((done) => call(done, { token, timeoutMs: REPEATABLE_MS }));
  return { ...answer, ok: !answer.error && answer.reply?.status !== false };
}

export function useFailureAlert() {
  const words = usePassWords();
  return ({ reply, error }: PosAnswer<unknown>, title: string) =>
    PosAlerts.error(checkinErrorMessage(error ?? reply, words.t, words) || PosAlerts.apiErrorMessage(reply, error), title);
}
