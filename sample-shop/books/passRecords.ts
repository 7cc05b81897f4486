import { isModuleOn } from '@/lib/shop/shopModules';
import { addDays, daysBetween, shopToday } from '@/lib/time/dates';
import { addMonths, lastDayOf, monthOf } from '@/lib/time/monthGrid';
import { Refusal } from '../shop';
import type { Row, Store } from '../store';

export function needModule(shopRow: Row, module: string) {
  if (!isModuleOn({ modules: shopRow.modules }, module))
    throw new Refusal(403, 'MODULE_OFF', 'Fitur ini belum dinyalakan', { module });
}

export const todayAt = (store: Store, shop_id: number): string => shopToday(store.find('shops', shop_id)!.timezone);

/** Returns the first day after a plan that begins on `start`, or null if the plan never ends. */
export function endOfPeriod(plan: Row, start: string): string | null {
  const { pass_period_unit: unit, pass_period_count: count, pass_valid_days: days } = plan;
  if (!unit) return days ? addDays(start, days) : null;
  if (unit === 'DAY' || unit === 'WEEK') return addDays(start, count * (unit === 'WEEK' ? 7 : 1));
  const month = addMonths(monthOf(start), count * (unit === 'YEAR' ? 12 : 1));
  return [month + start.slice(7), lastDayOf(month)].sort()[0];
}

export const logPass = (store: Store, pass: Row, type: string, entry: object = {}): Row =>
  store.add('pass-ledger', { shop_id: pass.shop_id, customer_pass_id: pass.id, type, credits: 0, days: 0, ...entry });

/** The person and the reason for a line in the history of a pass. */
export const byStaff = (user: Row, reason: unknown) => ({ reason: reason || null, actor_name: user.staff_name ?? user.fullname });

export function needReason(reason: unknown) {
  if (typeof reason !== 'string' || reason.trim().length < 3) throw new Refusal(422, 'REASON_REQUIRED', 'Tulis alasannya');
}

export function passFor(store: Store, shopRow: Row, id: unknown): Row {
  const pass = store.find('passes', id);
  if (pass?.shop_id !== shopRow.id) throw new Refusal(404, 'PASS_NOT_FOUND', 'Paket tidak ditemukan');
  return pass!;
}

export function grantPass(store: Store, plan: Row, customer_id: number, starts_at: string, more: object, entry?: object): Row {
  const pass = store.add('passes', {
    shop_id: plan.shop_id,
    customer_id,
    product_id: plan.id,
    kind: plan.pass_kind,
    status: 'ACTIVE',
    starts_at,
    ends_at: endOfPeriod(plan, starts_at),
    credits_total: plan.pass_credits ?? null,
    credits_left: plan.pass_credits ?? null,
    holder_label: null,
    origin: 'SALE',
    origin_sales_id: null,
    price_paid: plan.price,
    auto_renew: false,
    ...more,
  });
  logPass(store, pass, 'ISSUE', { credits: pass.credits_total ?? 0, ...entry });
  return pass;
}

export function cancelPass(store: Store, pass: Row, entry?: object) {
  if (pass.status === 'CANCELED') return;
  store.change(pass, { status: 'CANCELED' });
  logPass(store, pass, 'CANCEL', entry);
}

export const freezesOf = (store: Store, pass: Row): readonly Row[] => store.where('pass-freezes', 'customer_pass_id', pass.id);

/** Returns the status of a freeze on a day. If the freeze ended early, `closed` contains its status. */
export function freezeStatusOn({ closed, starts_on, ends_on }: Row, day: string): string {
  if (closed) return closed;
  if (day < starts_on) return 'SCHEDULED';
  return day <= ends_on ? 'ACTIVE' : 'ENDED';
}

/** Freezes a pass, and at once moves its end by the number of frozen days. */
export function freezePass(store: Store, pass: Row, starts_on: string, days: number, entry?: object) {
  const span = { starts_on, ends_on: addDays(starts_on, days - 1), days, actual_days: null };
  store.add('pass-freezes', { shop_id: pass.shop_id, customer_pass_id: pass.id, ...span });
  if (pass.ends_at) store.change(pass, { ends_at: addDays(pass.ends_at, days) });
  logPass(store, pass, 'FREEZE', { days: pass.ends_at ? days : 0, ...entry });
}

export const planOf = (store: Store, pass: Row): Row => store.find('products', pass.product_id)!;
export const passesOf = (store: Store, customer: Row): readonly Row[] => store.where('passes', 'customer_id', customer.id);

export const passSoldBy = (store: Store, line: Row): Row | undefined => store.where('passes', 'origin_line_id', line.id)[0];

/** Returns the paid value of the credits or days that are left. */
export function valueLeft(store: Store, pass: Row): number {
  if (statusOn(store, pass, todayAt(store, pass.shop_id)) === 'EXPIRED') return 0;
  if (pass.credits_total) return (pass.price_paid * pass.credits_left) / pass.credits_total;
  if (!pass.ends_at) return pass.price_paid;
  return (pass.price_paid * shownPass(store, pass).days_left) / daysBetween(pass.starts_at, pass.ends_at);
}

/**
 * Returns the status of a pass on a day. If the pass is not cancelled, its status depends on its dates and its freezes.
 */
export function statusOn(store: Store, pass: Row, day: string): string {
  if (pass.status !== 'ACTIVE') return pass.status;
  if (day < pass.starts_at) return 'PENDING';
  if (freezesOf(store, pass).some((freeze) => freezeStatusOn(freeze, day) === 'ACTIVE')) return 'FROZEN';
  if (!pass.ends_at || day < pass.ends_at) return 'ACTIVE';
  return daysBetween(pass.ends_at, day) < planOf(store, pass).pass_grace_days ? 'PAST_DUE' : 'EXPIRED';
}

export function shownPass(store: Store, pass: Row, today = todayAt(store, pass.shop_id)): Row {
  const { product_name } = planOf(store, pass);
  return {
    ...pass,
    status: statusOn(store, pass, today),
    valid_through: pass.ends_at && addDays(pass.ends_at, -1),
    days_left: pass.ends_at && Math.max(0, daysBetween([today, pass.starts_at].sort()[1], pass.ends_at)),
    product_name,
    product: { product_name },
    customer: { fullname: store.find('customers', pass.customer_id)?.fullname },
  };
}

export type Obstacle = { reason: string; cap?: 'DAY' | 'WEEK' };

const mondayOf = (day: string) => addDays(day, -((new Date(day).getUTCDay() + 6) % 7));

/** Returns why a pass cannot be used on a day, or undefined if it can. */
export function obstacleOf(store: Store, pass: Row, day: string, daysOfUnsavedUses: string[] = []): Obstacle | undefined {
  const status = statusOn(store, pass, day);
  if (status !== 'ACTIVE') return { reason: status === 'PENDING' ? 'NOT_STARTED' : status };
  if (pass.credits_left !== null && pass.credits_left <= daysOfUnsavedUses.length) return { reason: 'NO_CREDITS' };
  const uses = store.where('pass-uses', 'customer_pass_id', pass.id).filter((use) => use.status !== 'RESTORED');
  const days = [...uses.map((use): string => use.used_on), ...daysOfUnsavedUses];
  const { pass_cap_per_day: daily, pass_cap_per_week: weekly } = planOf(store, pass);
  if (daily && days.filter((other) => other === day).length >= daily) return { reason: 'CAP_REACHED', cap: 'DAY' };
  if (weekly && days.filter((other) => mondayOf(other) === mondayOf(day)).length >= weekly)
    return { reason: 'CAP_REACHED', cap: 'WEEK' };
  return undefined;
}

/** Counts a use towards the limits of the pass, and takes a credit if the pass has credits. */
export function chargePass(store: Store, pass: Row, used_on: string, line?: Row, entry?: object): Row {
  const credits = pass.credits_left === null ? 0 : 1;
  if (credits) store.change(pass, { credits_left: pass.credits_left - 1 });
  if (line) store.change(line, { pass_use_status: 'USED' });
  logPass(store, pass, 'USE', { credits: -credits || 0, used_on, ...entry });
  const about = { sales_id: line?.sales_id ?? null, sales_detail_id: line?.id ?? null };
  return store.add('pass-uses', { ...about, shop_id: pass.shop_id, customer_pass_id: pass.id, used_on, credits, status: 'USED' });
}

export function restoreUse(store: Store, use: Row, entry?: object) {
  const pass = store.find('passes', use.customer_pass_id)!;
  if (use.credits) store.change(pass, { credits_left: pass.credits_left + use.credits });
  store.change(use, { status: 'RESTORED' });
  logPass(store, pass, 'RESTORE', { credits: use.credits, used_on: use.used_on, ...entry });
  if (use.sales_detail_id) store.change(store.find('sales_detail', use.sales_detail_id)!, { pass_use_status: 'RESTORED' });
}

export const newestFirst = (rows: readonly Row[]): Row[] =>
  [...rows].sort((a, b) => b.created_at.localeCompare(a.created_at) || b.id - a.id);

export const visitsBy = (store: Store, column: string, id: number): Row[] =>
  newestFirst(store.where('checkins', column, id).filter((row) => row.result === 'OK' && !row.voided_at));
