import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { exchange } from '@/lib/http';
import '@/texts/connection';

const say = (key: string) => t(useLocaleStore.getState().locale, key);

/** The device's own words for a lost connection help nobody: this fails in the user's language. */
export async function send(address: string, init: RequestInit, seconds?: number) {
  try {
    return await exchange(address, init, seconds);
  } catch (cause) {
    if (init.signal?.aborted) throw cause;
    throw new Error(say('connection.lost'), { cause });
  }
}

/** The words for a refusal that brought none. */
export const statusText = ({ status, statusText }: Response): string =>
  status >= 500 ? say('connection.serverTrouble') : statusText;
