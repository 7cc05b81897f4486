/*
 * Decides which customers of a shop belong to a segment. `checkedRules` turns the stored rules
 * into pairs, and `customersMatching` builds a `Subject` for each customer and tests it against
 * the functions in `RULES`. Nothing is cached, so the answer follows the data of the moment.
 * Asking is not a pure read, because ranking the customers can change their membership level.
 */
import { readJsonRecord } from '@/lib/net/json';
import { DAY, daysBetween } from '@/lib/time/dates';
import { passesOf, statusOn, todayAt, visitsBy } from '../../books/passRecords';
import { linesOf } from '../../books/saleRecords';
import { Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { rankedCustomers, type Standing } from './standing';

type Subject = Standing & { store: Store; customer: Row; today: string };

/**
 * Counts in days with fractions. A missing time is infinitely long ago, so it fails every "less
 * than" rule and passes every "more than" rule.
 */
const daysSince = (time: string | null | undefined) => (time ? (Date.now() - Date.parse(time)) / DAY : Number.POSITIVE_INFINITY);

/**
 * `Math.min` without arguments is Infinity, so no rows means the same as a missing time.
 */
const daysSinceLast = (rows: readonly Row[]) => Math.min(...rows.map((row) => daysSince(row.created_at)));

const daysSinceCheckin = ({ store, customer }: Subject) => daysSinceLast(visitsBy(store, 'customer_id', customer.id));

const bought = ({ store, orders }: Subject, test: (line: Row) => boolean) =>
  orders.some((sale) => linesOf(store, sale).some(test));

/**
 * The test must hold for one and the same pass. Two separate rules, however, may be met by two
 * different passes.
 */
const holds = ({ store, customer, today }: Subject, test: (pass: Row, status: string) => boolean) =>
  passesOf(store, customer).some((pass) => test(pass, statusOn(store, pass, today)));

const hasEverHadPass = (who: Subject) => holds(who, () => true);

/**
 * The keys are also the list of permitted rules. `never` lets functions with different value types
 * share one table, so the type of a stored value is not checked.
 */
const RULES: Record<string, (who: Subject, value: never) => boolean> = {
  // Someone without orders has an infinite number of days, so the count keeps them out. The next
  // rule needs no such guard, because Infinity is never less than `days`.
  last_order_days_gt: (who, days: number) => who.total_orders > 0 && daysSince(who.last_order_at) > days,
  last_order_days_lt: (who, days: number) => daysSince(who.last_order_at) < days,
  order_count_gte: (who, count: number) => who.total_orders >= count,
  total_spend_gte: (who, amount: number) => who.total_spent >= amount,
  total_spend_lte: (who, amount: number) => who.total_spent <= amount,
  // Any order within the period rules the customer out, whatever product it was for. A customer
  // who never ordered can match.
  viewed_not_bought_days: ({ store, customer, last_order_at }, days: number) =>
    daysSinceLast(store.where('product-views', 'customer_id', customer.id)) <= days && daysSince(last_order_at) > days,
  membership_id: (who, id: number) => who.customer.membership_id === id,
  purchased_product_id: (who, id: number) => bought(who, (line) => line.product_id === id),
  purchased_category_id: (who, id: number) =>
    bought(who, (line) => who.store.find('products', line.product_id)?.product_category_id === id),
  // Takes the month out of the text: '1990-03-04' gives '03', then 3. Without a birth date the
  // result is NaN, which equals no month.
  birthday_month: (who, month: number) => Number(who.customer.birth_date?.slice(5, 7)) === month,
  pass_status: (who, wanted: string) => holds(who, (_, status) => status === wanted),
  pass_product_id: (who, id: number) =>
    holds(who, (pass, status) => pass.product_id === id && status !== 'EXPIRED' && status !== 'CANCELED'),
  // A pass without an end date never matches.
  pass_ends_in_days: (who, days: number) =>
    holds(who, (pass, status) => status === 'ACTIVE' && !!pass.ends_at && daysBetween(who.today, pass.ends_at) <= days),
  // Customers who had a pass but never came do match, while those who never had a pass are left
  // out.
  last_checkin_days_gt: (who, days: number) => hasEverHadPass(who) && daysSinceCheckin(who) > days,
  last_checkin_days_lt: (who, days: number) => daysSinceCheckin(who) < days,
  // With false, this finds the customers without a phone. The value must be a real boolean, since
  // the text "true" equals neither.
  has_phone: (who, yes: boolean) => !!who.customer.phone === yes,
  has_email: (who, yes: boolean) => !!who.customer.email === yes,
  no_orders: (who, yes: boolean) => (who.total_orders === 0) === yes,
};

/** Returns the rules of a segment, which are stored as a record or as JSON. Throws if a rule is unknown. */
export function checkedRules(stored: unknown): [key: string, value: unknown][] {
  const rules = readJsonRecord(stored);
  if (!rules || Object.keys(rules).some((key) => !Object.hasOwn(RULES, key)))
    throw new Refusal(422, 'SEGMENT_RULES_INVALID', 'Syarat segmen tidak dikenal');
  return Object.entries(rules);
}

/** Returns the customers who match all rules now, sorted by name. Includes customers who do not want marketing messages. */
export function customersMatching(store: Store, shopRow: Row, rules: unknown): Row[] {
  // The rules are checked before the ranking, so refused rules change no membership level.
  const conditions = checkedRules(rules);
  const { customers, standingOf } = rankedCustomers(store, shopRow);
  const today = todayAt(store, shopRow.id);
  // An empty set of rules matches everyone, because `every` is true for an empty list.
  const matches = (who: Subject) => conditions.every(([key, value]) => RULES[key](who, value as never));
  // The ranking also returns deleted customers, so they are filtered out here.
  return customers
    .filter((customer) => !customer.deleted_at && matches({ ...standingOf(customer), store, customer, today }))
    .sort((a, b) => a.fullname.localeCompare(b.fullname));
}
