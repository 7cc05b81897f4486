import { PosAlerts } from '@/pos/data/alerts';
import type { Context } from '@/pos/data/api';
import { wasAccepted } from '@/pos/data/refusal';
import { asPromise, type PosCallback, type PosResult, REPEATABLE_MS } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { checkinErrorMessage } from './checkinTexts';

/** The timeout can be short, because a repeated check-in charges the member only once. */
export const deskContext = (): Context => ({ token: useUserStore.getState().user.token, timeoutMs: REPEATABLE_MS });

/** Sends a request of the check-in desk. `ok` is false if the request failed or the back end refused it. */
export async function sendDeskRequest<Data>(call: (done: PosCallback<Data>, context: Context) => void) {
  const result = await asPromise<Data>((done) => call(done, deskContext()));
  return { ...result, ok: wasAccepted(result) };
}

export function useFailureAlert() {
  const passWords = usePassTexts();
  return ({ response, error }: PosResult<unknown>, title: string) =>
    PosAlerts.error(
      checkinErrorMessage(error ?? response, passWords.t, passWords) || PosAlerts.apiErrorMessage(response, error),
      title,
    );
}
