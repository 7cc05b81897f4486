/*
 * Lists tables through the shared `useTableList`, with a fixed request and order.
 */
import { fnbTable } from '@/pos/bills/tableCalls';
import { useTableList } from '@/pos/bills/useTables';

const FREE: Parameters<typeof useTableList>[0] = {
  call: fnbTable,
  // `numeric` puts A2 before A10.
  order: (a, b) => String(a.table_number).localeCompare(String(b.table_number), undefined, { numeric: true }),
};

/** Returns the free tables. */
export const useFnbTables = () => useTableList(FREE);
