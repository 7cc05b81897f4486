import { useLocale } from '@/core/i18n/localeStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useToast } from '@/ui/toast/ToastProvider';
import { errorText } from './errorText';

/**
 * Returns `run`, which starts an action and ignores further calls until the action ends. If the action fails, `onFailure` gets
 * the text of the error. Without `onFailure`, a toast shows the text.
 */
export function useAttempt(onFailure?: (message: string) => void) {
  const locale = useLocale();
  const toast = useToast();
  const { run, busy } = useOneAtATime();
  const showFailure = onFailure ?? toast.error;
  return {
    busy,
    run: (action: () => Promise<void>) => run(() => action().catch((error) => void showFailure(errorText(error, locale)))),
  };
}
