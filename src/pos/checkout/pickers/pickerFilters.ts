import type { FnbTable } from '@/pos/bills/billModel';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { customerSearch } from '@/pos/data/customerSearch';

export const withoutInactiveTables = (tables: readonly FnbTable[]) =>
  tables.filter(
    ({ operational_status, is_active }) => operational_status !== 'INACTIVE' && is_active !== 0 && is_active !== false,
  );

export const tableAreas = (tables: readonly FnbTable[]): string[] => [...new Set(tables.flatMap(({ area }) => area || []))];

export const filterTables = (tables: readonly FnbTable[], search: string, area: string) =>
  tables
    .filter((table) => !area || table.area === area)
    .filter(({ table_number, capacity }) => [table_number, capacity].some((text) => containsText(text ?? '', search)));

/** Returns the search function of the customer list. Customers whose name is missing are never found. */
export const namedCustomerSearch = (customers: readonly PosCustomer[]) =>
  customerSearch(customers.filter(({ fullname }) => typeof fullname === 'string'));

const containsText = (text: unknown, search: string) => String(text).toLowerCase().includes(search.toLowerCase());
