import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { readBeforeWrite } from '@/core/api/client';
import { readAgain } from '@/core/api/readAgain';
import { useT } from '@/core/i18n/translate';
import '@/texts/common';

/** Returns a check for an irreversible action. The check throws if the record has changed since the screen showed it. */
export function useStaleCheck(...staleKeys: QueryKey[]) {
  const t = useT();
  const cache = useQueryClient();
  return async (isUnchanged: () => Promise<boolean | string>, messageKey = 'common.statusChanged') => {
    const result = await readBeforeWrite(isUnchanged);
    if (result === true) return;
    await readAgain(cache, ...staleKeys);
    throw new Error(result || t(messageKey));
  };
}
