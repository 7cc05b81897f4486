import { useState } from 'react';
import { Keyboard } from 'react-native';
import { isResultUnknown, isWriteUnconfirmed } from '@/core/api/send';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { NotSentError } from '@/ui/crud/useCrudSubmit';
import { useToast } from '@/ui/toast/ToastProvider';

/** Returns the text of the error if nothing was sent or the result of the request is unknown. Otherwise, returns `errorText`. */
export const failureOr = (error: unknown, errorText: string): string =>
  error instanceof Error && (error instanceof NotSentError || isResultUnknown(error) || isResultUnknown(error.cause))
    ? error.message
    : errorText;

/**
 * Runs one write at a time and shows the result in a toast. `saveWithToast` resolves to whether the write succeeded.
 * `maybeSaved` is the warning that the last write may be saved. Show it in a form that creates a record, because a second tap
 * could create the record twice.
 */
export function useWriteWithToast() {
  const toast = useToast();
  const { run, busy } = useOneAtATime();
  const [maybeSaved, setMaybeSaved] = useState<string>();
  const saveWithToast = (write: () => Promise<unknown>, successText: string, errorText: string) =>
    run(async () => {
      // Text that is typed during the write would be lost when the form closes.
      Keyboard.dismiss();
      setMaybeSaved(undefined);
      try {
        await write();
        toast.success(successText);
        return true;
      } catch (error) {
        const failure = failureOr(error, errorText);
        toast.error(failure);
        if (isWriteUnconfirmed(error)) setMaybeSaved(failure);
        return false;
      }
    });
  return { saveWithToast, busy, maybeSaved, showError: toast.error };
}
