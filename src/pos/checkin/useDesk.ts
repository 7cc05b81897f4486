import { useRef, useState } from 'react';
import { PosAlerts } from '@/pos/data/alerts';
import { answerOf, type PosAnswer, type PosCallback } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/stores';
import { usePassWords } from '@/pos/passes/usePassWords';
import { checkinErrorMessage } from './checkinTexts';

/** One of the desk's calls, as whoever is signed in. */
export async function askDesk<Data>(call: (done: PosCallback<Data>, session: { token?: string }) => void) {
  const { token } = useUserStore.getState().user;
  const answer = await answerOf<Data>((done) => call(done, { token }));
  return { ...answer, ok: !answer.error && answer.reply?.status !== false };
}

export function useFailureAlert() {
  const words = usePassWords();
  return ({ reply, error }: PosAnswer<unknown>, title: string) =>
    PosAlerts.error(checkinErrorMessage(error ?? reply, words.t, words) || PosAlerts.apiErrorMessage(reply, error), title);
}

/** Work of which only one runs at a time. `running` is what the one under way was started for. */
export function useOneAtATime<Subject>() {
  const [running, setRunning] = useState<Subject | null>(null);
  const underWay = useRef(false);
  async function run(subject: Subject, work: () => Promise<unknown>) {
    if (underWay.current) return;
    underWay.current = true;
    setRunning(subject);
    try {
      await work();
    } finally {
      underWay.current = false;
      setRunning(null);
    }
  }
  return [running, run] as const;
}
