import { t } from '@/core/i18n/translate';
import { num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { DAY, readInstant } from '@/lib/time/dates';
import '@/texts/customers/customers';
import type { CustomerRecord } from './api';

/** Says when a customer last ordered, or how many orders the customer has. */
export function activityOf({ last_order_at, total_orders }: CustomerRecord, locale: AppLocale, now: number): string {
  const last = readInstant(last_order_at);
  if (last === undefined)
    return num(total_orders) > 0 ? t(locale, 'customers.orders', { count: num(total_orders) }) : t(locale, 'customers.noOrders');
  // Count periods of 24 hours, not calendar days.
  const days = Math.floor((now - last) / DAY);
  return days > 0 ? t(locale, 'customers.orderedDaysAgo', { days }) : t(locale, 'customers.orderedToday');
}
