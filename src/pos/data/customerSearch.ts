import { phoneDigits } from '@/lib/text/search';
import type { PosCustomer } from './customerRecord';

const searchText = ({ fullname, email, phone }: PosCustomer) =>
  [fullname, email, phone, String(phone ?? '').replace(/\D/g, '')].join('\n').toLowerCase();

export function customerSearch<Customer extends PosCustomer>(customers: Customer[]) {
  let customerTexts: string[] | undefined;
  return (search: string): Customer[] => {
    if (!search) return customers;
    // Prepare the texts once, not for each typed letter, because a shop can have thousands of customers.
    customerTexts ??= customers.map(searchText);
    const wanted = [search.toLowerCase(), phoneDigits(search)].filter(Boolean);
    return customers.filter((_, index) => wanted.some((text) => customerTexts![index].includes(text)));
  };
}
