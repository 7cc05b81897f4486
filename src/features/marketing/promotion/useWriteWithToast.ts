import { Keyboard } from 'react-native';
import { isResultUnknown } from '@/core/api/send';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { NotSentError } from '@/ui/crud/useCrudSubmit';
import { useToast } from '@/ui/toast/ToastProvider';

/** Returns the text of the error if nothing was sent or the result of the request is unknown. Otherwise, returns `errorText`. */
export const failureOr = (error: unknown, errorText: string): string =>
  error instanceof Error && (error instanceof NotSentError || isResultUnknown(error) || isResultUnknown(error.cause))
    ? error.message
    : errorText;

/** Runs one write at a time and shows the result in a toast. `saveWithToast` resolves to whether the write succeeded. */
export function useWriteWithToast() {
  const toast = useToast();
  const { run, busy } = useOneAtATime();
  const saveWithToast = (write: () => Promise<unknown>, successText: string, errorText: string) =>
    run(async () => {
      // Text that is typed during the write would be lost when the form closes.
      Keyboard.dismiss();
      try {
        await write();
        toast.success(successText);
        return true;
      } catch (error) {
        toast.error(failureOr(error, errorText));
        return false;
      }
    });
  return { saveWithToast, busy, showError: toast.error };
}
