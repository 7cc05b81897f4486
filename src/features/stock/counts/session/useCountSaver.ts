import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { readAgain } from '@/core/api/readAgain';
import { useT } from '@/core/i18n/translate';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/counts';
import { opnameKeys, useSaveOpnameCountsMutation } from '../api';
import { createCountSaver } from './countSaver';

/** The saver of one session, for as long as its page is open. Leaving sends what is left, and says so if that fails. */
export function useCountSaver(id: number, isWritable: boolean) {
  const t = useT();
  const toast = useToast();
  const cache = useQueryClient();
  const save = useSaveOpnameCountsMutation(id);
  const [saver] = useState(() => createCountSaver(save));

  // Also when it was closed from another phone: counts that can never be saved would bar the review for good.
  useEffect(() => {
    if (!isWritable) saver.drop();
  }, [isWritable, saver]);

  const leave = useEffectEvent(async () => {
    if (!(await saver.flushCounts())) toast.error(t('opname.save.error'));
    readAgain(cache, opnameKeys.lines(id));
  });
  useEffect(() => () => void leave(), []);

  return saver;
}
