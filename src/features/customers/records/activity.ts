import { t } from '@/core/i18n/translate';
import { num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { DAY, readInstant } from '@/lib/time/dates';
import '@/texts/customers/customers';
import type { CustomerRecord } from './api';

/**
 * Says how many days ago a customer last ordered, counted in full periods of 24 hours. If the date is unknown, says how many
 * orders the customer has.
 */
export function activityOf({ last_order_at, total_orders }: CustomerRecord, locale: AppLocale, now: number): string {
  const last = readInstant(last_order_at);
  if (last === undefined)
    return num(total_orders) > 0 ? t(locale, 'customers.orders', { count: num(total_orders) }) : t(locale, 'customers.noOrders');
  const days = Math.floor((now - last) / DAY);
  return days > 0 ? t(locale, 'customers.orderedDaysAgo', { days }) : t(locale, 'customers.orderedToday');
}
