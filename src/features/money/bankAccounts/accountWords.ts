import type { BankAccount, BankOption } from './api';

/** Shows only the last four digits of an account number. */
export function accountMask(number: BankAccount['account_no']): string {
  const digits = String(number ?? '').replace(/\D/g, '');
  if (!digits) return '•••• ----';
  return digits.length > 4 ? `•••• ${digits.slice(-4)}` : digits;
}

/** Returns the bank from the account's own data or, if it is missing there, from the list of banks. */
export function bankOf({ banks, bank_id }: BankAccount, options: BankOption[] = []) {
  const listedBank = options.find(({ value }) => Number(value) === Number(bank_id));
  return { name: banks?.name || listedBank?.name, code: banks?.code || listedBank?.code };
}
