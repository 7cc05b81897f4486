import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import '@/texts/connection';

const say = (key: string) => t(useLocaleStore.getState().locale, key);

/**
 * Sends a request and reads its whole reply. A phone would wait for ever on a connection that has died, and its own words
 * for a lost one help nobody: this fails in time, and in the user's language.
 */
export async function send(address: string, init: RequestInit, seconds = 120): Promise<{ reply: Response; text: string }> {
  const { signal } = init;
  const limit = AbortSignal.timeout(seconds * 1000);
  try {
    const reply = await fetch(address, { ...init, signal: signal ? AbortSignal.any([signal, limit]) : limit });
    const text = await reply.text();
    // A web page that calls itself a success comes from somebody in between, such as the sign-in of a café's wifi.
    if (reply.ok && text && reply.headers.get('content-type')?.includes('text/html'))
      throw new Error('A page in place of an answer');
    return { reply, text };
  } catch (cause) {
    if (signal?.aborted) throw cause;
    throw new Error(say('connection.lost'), { cause });
  }
}

/** The words for a refusal that brought none. */
export const statusText = ({ status, statusText }: Response): string =>
  status >= 500 ? say('connection.serverTrouble') : statusText;
