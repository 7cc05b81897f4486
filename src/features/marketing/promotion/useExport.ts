import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { buildCsv, type CsvColumn } from '@/lib/text/csv';
import { exportCsv } from '@/platform/files/shareFile';
import { useToast } from '@/ui/toast/ToastProvider';

/** Returns a function that exports rows as a CSV file. If the rows could not be loaded, pass undefined to show an error. */
export function useExport<Row>(what: 'campaigns' | 'posts', columns: readonly CsvColumn<Row>[]) {
  const toast = useToast();
  const { run } = useOneAtATime();
  const fail = () => toast.error(`Unable to export ${what}`);
  return (rows?: readonly Row[]) => {
    if (!rows) return fail();
    if (rows.length === 0) return toast.error(`No ${what} to export`);
    run(() => exportCsv(`marketing-${what}`, buildCsv(columns, rows)).catch(fail));
  };
}
