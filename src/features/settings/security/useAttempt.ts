import { useLocale } from '@/core/i18n/localeStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useToast } from '@/ui/toast/ToastProvider';
import { errorText } from './errorText';

/** Runs one action at a time. If the action fails, `onFailure` or a toast shows the error. */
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
