import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { type ExpenseCategory, type ExpenseRecord, expenseBody, expenseDay, expenseValues, monthTotal } from './expenseRules';

type ExpenseParams = ListParams & { category?: ExpenseCategory | null };

function fetchExpenses({ search, category, page = 1, limit = 20 }: ExpenseParams, signal: AbortSignal) {
  const filters = { 'deleted_at:isNull': true, category, 'expense_name|notes:ilike': containing(search) };
  return fetchList<ExpenseRecord>('expense', { page, limit, orderBy: 'date', orderDirection: 'desc', filters }, signal);
}

export const expenseRecord = plainRecord('expense', 'expense', {
  values: expenseValues,
  payload: expenseBody,
  stale: [['expenses'], ['profit-loss']],
});

/** Adds up the expenses of a month. Reads the newest expenses first, back to that month. */
async function fetchMonthTotal(params: Omit<ExpenseParams, 'page' | 'limit'>, month: string, signal: AbortSignal) {
  const limit = 200;
  for (let page = 1, sum = 0; ; page += 1) {
    const { rows, total } = await fetchExpenses({ ...params, page, limit }, signal);
    sum += monthTotal(rows, month);
    if (rows.length === 0 || page * limit >= total || expenseDay(rows.at(-1)?.date) < month) return sum;
  }
}

/** Aborts outdated searches, because each search can read hundreds of rows. */
export const useMonthTotalQuery = (params: Omit<ExpenseParams, 'page' | 'limit'>, month: string) =>
  useQuery({
    queryKey: ['expenses', 'month', month, params],
    queryFn: ({ signal }) => fetchMonthTotal(params, month, signal),
  });

export const useExpensesQuery = (params: ExpenseParams) =>
  useQuery({ queryKey: ['expenses', params], queryFn: ({ signal }) => fetchExpenses(params, signal) });
export const useDeleteExpenseMutation = () => useRecordDelete(expenseRecord);
