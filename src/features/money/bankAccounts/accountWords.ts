import type { BankAccount, BankOption } from './api';

export function accountMask(number: BankAccount['account_no']): string {
  const digits = String(number ?? '').replace(/\D/g, '');
  if (!digits) return '•••• ----';
  return digits.length > 4 ? `•••• ${digits.slice(-4)}` : digits;
}

export function bankOf({ banks, bank_id }: BankAccount, options: BankOption[] = []) {
  const listedBank = options.find(({ value }) => Number(value) === Number(bank_id));
  return { name: banks?.name || listedBank?.name, code: banks?.code || listedBank?.code };
}
