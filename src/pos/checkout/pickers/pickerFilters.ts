import type { ServerRow } from '@/pos/data/stores';

/** In the order in which they first come. */
export const tableAreas = (tables: readonly ServerRow[]): string[] => [
  ...new Set(tables.map(({ area }) => area).filter(Boolean)),
];

/** The search looks at a table's number and at how many it seats. */
export const filterTables = (tables: readonly ServerRow[], search: string, area: string) =>
  tables
    .filter((table) => !area || table.area === area)
    .filter(({ table_number, capacity }) => [table_number, capacity].some((text) => holds(text ?? '', search)));

export const filterCustomers = (customers: readonly ServerRow[], search: string) =>
  customers.filter(({ fullname }) => fullname !== null && fullname !== undefined && holds(fullname, search));

const holds = (text: unknown, search: string) => String(text).toLowerCase().includes(search.toLowerCase());
