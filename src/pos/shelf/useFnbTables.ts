import { fnbTable } from '@/pos/bills/tableCalls';
import { useTableList } from '@/pos/bills/useTables';

const FREE: Parameters<typeof useTableList>[0] = {
  call: fnbTable,
  order: (a, b) => String(a.table_number).localeCompare(String(b.table_number), undefined, { numeric: true }),
};

/** The free tables. The new-order page lists all tables instead, because guests may order again at theirs. */
export const useFnbTables = () => useTableList(FREE);
