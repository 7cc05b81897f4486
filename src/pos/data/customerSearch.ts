import { phoneDigits } from '@/lib/text/search';
import type { PosCustomer } from './customerRecord';

const textOf = ({ fullname, email, phone }: PosCustomer) =>
  [fullname, email, phone, String(phone ?? '').replace(/\D/g, '')].join('\n').toLowerCase();

/**
 * Returns a function that searches by name, e-mail address and phone number. In phone numbers, only the digits count.
 * Prepares the texts of thousands of customers once, so that each typed key only compares them.
 */
export function customerSearch<Customer extends PosCustomer>(customers: Customer[]) {
  let texts: string[] | undefined;
  return (search: string): Customer[] => {
    if (!search) return customers;
    texts ??= customers.map(textOf);
    const wanted = [search.toLowerCase(), phoneDigits(search)].filter(Boolean);
    return customers.filter((_, place) => wanted.some((text) => texts![place].includes(text)));
  };
}
