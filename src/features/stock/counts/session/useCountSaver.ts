import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { readAgain } from '@/core/api/readAgain';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/counts';
import { cacheCounts, opnameKeys, useSaveOpnameCountsMutation } from '../api';
import { isOpnameOpen } from '../records';
import { type CountSaver, createCountSaver } from './countSaver';

/** Keeps unsaved counts after the user has left the page, because the user may return. */
const unfinishedSavers = new Map<string, CountSaver>();

export function useCountSaver(id: number, status: string) {
  const t = useT();
  const toast = useToast();
  const cache = useQueryClient();
  const save = useSaveOpnameCountsMutation(id);
  const [key] = useState(() => `${useAuthStore.getState().user?.id}:${id}`);
  const [saver] = useState(() => unfinishedSavers.get(key) ?? createCountSaver(save));

  // Stop saving when the stock-take has ended, because the back end would refuse further counts.
  useEffect(() => {
    if (status === 'FINALIZED') saver.close().then(() => readAgain(cache, opnameKeys.lines(id)));
    else if (!isOpnameOpen(status)) saver.discardUnsaved();
  }, [status, saver, cache, id]);

  const saveOnLeave = useEffectEvent(async () => {
    unfinishedSavers.set(key, saver);
    if (!(await saver.flushCounts())) toast.error(t('opname.save.error'));
    else if (saver.store.getState().state !== 'saving') {
      unfinishedSavers.delete(key);
      // If the user returns, the page shows the cached lines until they are re-read.
      cacheCounts(cache, id, saver.store.getState().edits);
    }
    readAgain(cache, opnameKeys.lines(id));
  });
  useEffect(() => () => void saveOnLeave(), []);

  return saver;
}
