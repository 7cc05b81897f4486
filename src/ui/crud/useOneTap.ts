import { useRef, useState } from 'react';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useToast } from '@/ui/toast/ToastProvider';
import { failureText } from './useCrudSubmit';

/**
 * Writes that need no form, such as a switch in a row or an entry of its menu; toasts say how they went. `key` names what is
 * written, mostly by its id: a second tap on that waits for nothing and writes nothing, while other rows stay free.
 */
export function useOneTap() {
  const toast = useToast();
  const copy = useCrudCopy();
  const running = useRef(new Set<string | number>());
  const [busy, setBusy] = useState<readonly (string | number)[]>([]);

  /** Answers whether it went well, and never throws. */
  async function run(key: string | number, write: () => Promise<unknown>, successMessage = copy('saved')): Promise<boolean> {
    if (running.current.has(key)) return false;
    setBusy([...running.current.add(key)]);
    try {
      await write();
      toast.success(successMessage);
      return true;
    } catch (thrown) {
      toast.error(failureText(thrown, copy('saveFailed')));
      return false;
    } finally {
      running.current.delete(key);
      setBusy([...running.current]);
    }
  }

  return { run, busy };
}
