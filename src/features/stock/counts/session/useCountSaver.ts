import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { readAgain } from '@/core/api/readAgain';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/counts';
import { opnameKeys, useSaveOpnameCountsMutation } from '../api';
import { isOpnameOpen } from '../records';
import { type CountSaver, createCountSaver } from './countSaver';

/** By user and session: savers whose page was left before all was saved. Who comes back finds her counts. */
const leftBehind = new Map<string, CountSaver>();

/** The saver of one session. Leaving its page sends what is left, and says so if that fails. */
export function useCountSaver(id: number, status: string) {
  const t = useT();
  const toast = useToast();
  const cache = useQueryClient();
  const save = useSaveOpnameCountsMutation(id);
  const [key] = useState(() => `${useAuthStore.getState().user?.id}:${id}`);
  const [saver] = useState(() => leftBehind.get(key) ?? createCountSaver(save));

  // Also when it was closed from another phone: counts that can never be saved would bar the review for good.
  useEffect(() => {
    if (status === 'FINALIZED') saver.close().then(() => readAgain(cache, opnameKeys.lines(id)));
    else if (!isOpnameOpen(status)) saver.drop();
  }, [status, saver, cache, id]);

  const leave = useEffectEvent(async () => {
    leftBehind.set(key, saver);
    if (!(await saver.flushCounts())) toast.error(t('opname.save.error'));
    else if (saver.store.getState().state !== 'saving') leftBehind.delete(key);
    readAgain(cache, opnameKeys.lines(id));
  });
  useEffect(() => () => void leave(), []);

  return saver;
}
