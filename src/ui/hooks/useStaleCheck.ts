import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { readBeforeWrite } from '@/core/api/client';
import { readAgain } from '@/core/api/readAgain';
import { useT } from '@/core/i18n/translate';
import '@/texts/common';

/**
 * Returns a check to run before an irreversible action. If the record is no longer as the screen shows it, the check re-reads the
 * queries in `staleKeys` and throws. If `isUnchanged` resolves to a text, that text is the message. Without the check, the action
 * could undo a colleague's change.
 */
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
