/*
 * Fills each shop's expense table with sample rows from the last 90 days before exposing it as a
 * resource.
 */
import { addDays, shopToday } from '@/lib/time/dates';
import { EXPENSES } from '../../data/expenses';
import { resource } from '../../resource';
import type { Domain } from '../../shop';

export const expenses: Domain = (shop) => {
  const { store } = shop;
  for (const { id, shop_username, timezone } of store.rows('shops')) {
    const today = shopToday(timezone);
    // The offset staggers entries: index 2 with everyDays 30 starts at 31 % 30 = 1, giving 1, 31
    // and 61 days ago.
    for (const [i, [expense_name, category, amount, everyDays, notes = null]] of EXPENSES[shop_username].entries())
      for (let daysAgo = (9 + i * 11) % everyDays; daysAgo < 90; daysAgo += everyDays)
        store.add('expense', { shop_id: id, expense_name, category, amount, notes, date: addDays(today, -daysAgo) });
  }
  resource(shop, 'expense', { search: ['expense_name', 'notes'] });
};
