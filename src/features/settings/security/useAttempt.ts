import { useLocale } from '@/core/i18n/localeStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useToast } from '@/ui/toast/ToastProvider';
import { errorText } from './errorText';

/** Runs one request of the security page at a time. Its failure is put into words, for a toast unless a sheet takes them. */
export function useAttempt(onFailure?: (message: string) => void) {
  const locale = useLocale();
  const toast = useToast();
  const { run, busy } = useOneAtATime();
  const tell = onFailure ?? toast.error;
  return { busy, run: (work: () => Promise<void>) => run(() => work().catch((error) => void tell(errorText(error, locale)))) };
}
