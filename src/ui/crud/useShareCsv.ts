import { readBeforeWrite } from '@/core/api/client';
import { useT } from '@/core/i18n/translate';
import type { CsvFile } from '@/lib/text/csv';
import { exportCsv } from '@/platform/files/shareFile';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/stock/stock';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';

export function useShareCsv(failedText?: string) {
  const t = useT();
  const toast = useToast();
  const { run, busy } = useOneAtATime();
  const share = (file: CsvFile | (() => Promise<CsvFile>)) =>
    run(async () => {
      try {
        const { name, text } = typeof file === 'function' ? await readBeforeWrite(file) : file;
        await exportCsv(name, text);
        return true;
      } catch (error) {
        toast.error(failureText(error, failedText ?? t('stockAdj.exportFailed')));
        return false;
      }
    });
  return { share, busy };
}
