import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { buildCsv, type CsvColumn } from '@/lib/text/csv';
import { exportCsv } from '@/platform/files/shareFile';
import { useToast } from '@/ui/toast/ToastProvider';

/** Returns a function that exports rows as a CSV file. If the rows could not be loaded, pass undefined to show an error. */
export function useExport<Row>(rowName: 'campaigns' | 'posts', columns: readonly CsvColumn<Row>[]) {
  const toast = useToast();
  const { run } = useOneAtATime();
  const showError = () => toast.error(`Unable to export ${rowName}`);
  return (rows?: readonly Row[]) => {
    if (!rows) return showError();
    if (rows.length === 0) return toast.error(`No ${rowName} to export`);
    run(() => exportCsv(`marketing-${rowName}`, buildCsv(columns, rows)).catch(showError));
  };
}
