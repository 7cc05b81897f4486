import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';

/** Stored as these English words in every language. */
export const EXPENSE_CATEGORIES = ['Rent', 'Salaries', 'Utilities', 'Supplies', 'Marketing', 'Other'] as const;
export const EXPENSE_NOTES_MAX = 50;

export type ExpenseCategory = (typeof EXPENSE_CATEGORIES)[number];

export type ExpenseRecord = {
  id: number;
  expense_name?: string | null;
  date?: string | null;
  amount?: number | string | null;
  category?: string | null;
  notes?: string | null;
};

export type ExpenseBody = { expense_name: string; date: string; amount: number; category: ExpenseCategory; notes: string | null };

type ExpenseParams = ListParams & { category?: ExpenseCategory | null };

function fetchExpenses({ search, category, page = 1, limit = 20 }: ExpenseParams) {
  const filters = { 'deleted_at:isNull': true, category, 'expense_name|notes:ilike': containing(search) };
  return fetchList<ExpenseRecord>('expense', { page, limit, orderBy: 'date', orderDirection: 'desc', filters });
}

const writes = writesOf<ExpenseBody>('expense', 'expense');
const STALE = [['expenses'], ['profit-loss']];

export const useExpensesQuery = (params: ExpenseParams) =>
  useQuery({ queryKey: ['expenses', params], queryFn: () => fetchExpenses(params) });
export const useCreateExpenseMutation = () => useWrite(writes.create, STALE);
export const useUpdateExpenseMutation = () => useWrite(writes.update, STALE);
export const useDeleteExpenseMutation = () => useWrite(writes.remove, STALE);
