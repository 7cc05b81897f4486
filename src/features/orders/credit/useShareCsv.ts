import { useT } from '@/core/i18n/translate';
import { exportCsv } from '@/platform/shareFile';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useOneAtATime } from '@/ui/hooks/useOneAtATime';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/credit';
import type { CsvFile } from './rules';

export function useShareCsv() {
  const t = useT();
  const toast = useToast();
  const { run } = useOneAtATime();
  return ({ name, text }: CsvFile) =>
    run(() => exportCsv(name, text)).catch((error) => toast.error(failureText(error, t('credit.error.generic'))));
}
