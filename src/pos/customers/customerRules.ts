import type { PosCustomer } from '@/pos/data/customerRecord';

export type CustomerView = 'list' | 'thumbnail' | 'table';

export const customerKey = ({ id, fullname, email }: PosCustomer): string => String(id ?? `${fullname}-${email}`);

export const orDash = (value?: string | number | null): string => String(value || '-');
export const pointsOf = ({ points }: PosCustomer): number => Number(points) || 0;

/** Prepares thousands of customers once, so that each key typed only has to compare. Blanks count. */
export function customerSearch<Customer extends PosCustomer>(customers: Customer[]) {
  let texts: string[] | undefined;
  return (search: string): Customer[] => {
    if (!search) return customers;
    texts ??= customers.map(({ fullname, email, phone }) => [fullname, email, phone].join('\n').toLowerCase());
    const wanted = search.toLowerCase();
    return customers.filter((_, place) => texts![place].includes(wanted));
  };
}
