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

/**
 * The savers that still had unsaved counts when the user left the page. If the user returns, the page uses the same saver again.
 * The key contains the ids of the user and the stock-take.
 */
const unfinishedSavers = new Map<string, CountSaver>();

/**
 * Returns the object that saves the counts of a stock-take. When the user leaves the page, this hook saves the remaining counts
 * and reports a failure.
 */
export function useCountSaver(id: number, status: string) {
  const t = useT();
  const toast = useToast();
  const cache = useQueryClient();
  const save = useSaveOpnameCountsMutation(id);
  const [key] = useState(() => `${useAuthStore.getState().user?.id}:${id}`);
  const [saver] = useState(() => unfinishedSavers.get(key) ?? createCountSaver(save));

  // Stop saving if this or another device has ended the stock-take. Otherwise, each save would fail, and the review tab would not
  // open.
  useEffect(() => {
    if (status === 'FINALIZED') saver.close().then(() => readAgain(cache, opnameKeys.lines(id)));
    else if (!isOpnameOpen(status)) saver.discardUnsaved();
  }, [status, saver, cache, id]);

  const saveOnLeave = useEffectEvent(async () => {
    unfinishedSavers.set(key, saver);
    if (!(await saver.flushCounts())) toast.error(t('opname.save.error'));
    else if (saver.store.getState().state !== 'saving') unfinishedSavers.delete(key);
    readAgain(cache, opnameKeys.lines(id));
  });
  useEffect(() => () => void saveOnLeave(), []);

  return saver;
}
