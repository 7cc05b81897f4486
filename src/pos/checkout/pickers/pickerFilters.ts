import type { FnbTable } from '@/pos/bills/billModel';
import type { PosCustomer } from '@/pos/data/customerRecord';

/** Returns the areas in the order of their first table. */
export const tableAreas = (tables: readonly FnbTable[]): string[] => [...new Set(tables.flatMap(({ area }) => area || []))];

/** Finds tables by their number and their seats. */
export const filterTables = (tables: readonly FnbTable[], search: string, area: string) =>
  tables
    .filter((table) => !area || table.area === area)
    .filter(({ table_number, capacity }) => [table_number, capacity].some((text) => holds(text ?? '', search)));

export const filterCustomers = (customers: readonly PosCustomer[], search: string) =>
  customers.filter(({ fullname }) => fullname !== null && fullname !== undefined && holds(fullname, search));

const holds = (text: unknown, search: string) => String(text).toLowerCase().includes(search.toLowerCase());
