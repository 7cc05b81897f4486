import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { type ExpenseCategory, type ExpenseRecord, expenseBody, expenseValues } from './expenseRules';

type ExpenseParams = ListParams & { category?: ExpenseCategory | null };

function fetchExpenses({ search, category, page = 1, limit = 20 }: ExpenseParams) {
  const filters = { 'deleted_at:isNull': true, category, 'expense_name|notes:ilike': containing(search) };
  return fetchList<ExpenseRecord>('expense', { page, limit, orderBy: 'date', orderDirection: 'desc', filters });
}

export const expenseRecord = plainRecord('expense', 'expense', {
  values: expenseValues,
  payload: expenseBody,
  stale: [['expenses'], ['profit-loss']],
});

export const useExpensesQuery = (params: ExpenseParams) =>
  useQuery({ queryKey: ['expenses', params], queryFn: () => fetchExpenses(params) });
export const useDeleteExpenseMutation = () => useRecordDelete(expenseRecord);
