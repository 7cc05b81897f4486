import { num, sumOf, wholeText } from '@/lib/numbers/number';
import { isIsoDay, localDate } from '@/lib/time/dates';

/** The back end stores these English names, even if the app is shown in Indonesian. */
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

/** The day of an expense. A stored time becomes a day in the phone's time zone. */
export function expenseDay(date: ExpenseRecord['date']): string {
  if (!date || /^\d{4}-\d\d-\d\d$/.test(date)) return date ?? '';
  const instant = Date.parse(date);
  return Number.isNaN(instant) ? date.slice(0, 10) : localDate(instant);
}

/** Adds up the expenses of a `month` such as "2024-02". */
export const monthTotal = (rows: ExpenseRecord[], month: string): number =>
  sumOf(
    rows.filter(({ date }) => expenseDay(date).startsWith(month)),
    ({ amount }) => num(amount),
  );

export const categoryOf = (stored: ExpenseRecord['category']): ExpenseCategory =>
  EXPENSE_CATEGORIES.find((category) => category === stored) ?? 'Other';

export const expenseValues = (expense?: ExpenseRecord) => ({
  id: expense?.id,
  expense_name: expense?.expense_name ?? '',
  date: expense ? expenseDay(expense.date) : localDate(),
  amount: expense?.amount == null ? '' : wholeText(expense.amount),
  category: categoryOf(expense?.category),
  notes: expense?.notes ?? '',
});

type ExpenseValues = ReturnType<typeof expenseValues>;

/** Returns the text key of an error for each invalid field. The form itself checks for missing fields. */
export const expenseFaults = ({ date, amount }: ExpenseValues): Record<string, string> => ({
  ...(date.trim() && !isIsoDay(date.trim()) && { date: 'expenses.dateInvalid' }),
  ...(!/^\d*$/.test(amount.trim()) && { amount: 'expenses.amountInvalid' }),
});

export const expenseBody = (form: ExpenseValues) => ({
  expense_name: form.expense_name.trim(),
  date: form.date.trim(),
  amount: Number.parseInt(form.amount, 10),
  category: form.category,
  notes: form.notes.trim().slice(0, EXPENSE_NOTES_MAX) || null,
});
