import type { BankAccount, BankOption } from './api';

/** The last four digits of an account's number: enough to tell it from the others. */
export function accountMask(number: BankAccount['account_no']): string {
  const digits = String(number ?? '').replace(/\D/g, '');
  if (!digits) return '•••• ----';
  return digits.length > 4 ? `•••• ${digits.slice(-4)}` : digits;
}

/** The bank that came with an account, else the one of its id in the list of banks. */
export function bankOf({ banks, bank_id }: BankAccount, options: BankOption[] = []) {
  const listed = options.find(({ value }) => Number(value) === Number(bank_id));
  return { name: banks?.name || listed?.name, code: banks?.code || listed?.code };
}
