/*
 * Answers read requests for passes and plans. The list and the summary start from the same set,
 * the passes of the caller's shop as listedPass shapes them for that shop's current day. The list
 * then filters, searches, sorts and cuts out one page, while the summary counts and totals the
 * set. A request for a single pass goes to passInFull, which adds holders, scopes, visits and
 * ledger to the same shape, so a change to listedPass shows up in all three answers.
 */
import { sumOf } from '@/lib/numbers/number';
import { matching } from '@/lib/text/search';
import { daysBetween } from '@/lib/time/dates';
import { ownerOrAdmin } from '../../books/creditBook';
import {
  freezeStatusOn,
  freezesOf,
  newestFirst,
  obstacleOf,
  passFor,
  planOf,
  shownPass,
  todayAt,
  valueLeft,
  visitsBy,
} from '../../books/passRecords';
import { listRows } from '../../list';
import { type Domain, ok } from '../../shop';
import type { Row, Store } from '../../store';

/**
 * Stored on the plan with the prefix pass_, which listedPass adds: cap_per_day is read from
 * pass_cap_per_day.
 */
const TERMS = ['cap_per_day', 'cap_per_week', 'freeze_max_days', 'freeze_min_days', 'freeze_fee_product_id'];
/**
 * The length of each unit in months, with 30 days to a month. A plan of 2 WEEK at 140,000 lasts
 * 14/30 of a month, so it counts as 300,000 per month.
 */
const MONTHS_IN: Record<string, number> = { DAY: 1 / 30, WEEK: 7 / 30, MONTH: 1, YEAR: 12 };

/** Returns one page of rows that are already filtered and sorted. */
export function pageOf(store: Store, table: string, rows: Row[], { page = '1', limit = '20' }: Record<string, string>) {
  const { data, metadata } = listRows(store, table, rows, new URLSearchParams({ page, limit }));
  return ok(data, { metadata });
}

/**
 * A term that the plan lacks becomes null, so the terms have the same keys for every plan. The
 * status of each freeze is worked out for today and, coming after the spread, replaces a status
 * stored on the row.
 */
function listedPass(store: Store, pass: Row, today: string): Row {
  const plan = planOf(store, pass);
  return {
    ...shownPass(store, pass, today),
    terms: Object.fromEntries(TERMS.map((term) => [term, plan[`pass_${term}`] ?? null])),
    freezes: freezesOf(store, pass).map((freeze) => ({ ...freeze, status: freezeStatusOn(freeze, today) })),
  };
}

export function passInFull(store: Store, pass: Row): Row {
  const today = todayAt(store, pass.shop_id);
  const { pass_max_holders, pass_scopes } = planOf(store, pass);
  const obstacle = obstacleOf(store, pass, today);
  // The customer takes the first place, so a plan with 3 holders leaves room for at most 2
  // attendees. A plan without a number counts as 1 and shows none.
  const others = store.where('attendees', 'customer_id', pass.customer_id).slice(0, (pass_max_holders ?? 1) - 1);
  // SELF must stay first, because the ids given below are positions in this list and not keys of
  // stored rows. That is why an attendee also carries attendee_id.
  const holders = [{ kind: 'SELF' }, ...others.map(({ id, name }) => ({ kind: 'ATTENDEE', attendee_id: id, name }))];
  // The credits of these entries must add up to the balance on the pass. The recompute field
  // reports whether they do, and a pass without a balance counts as 0.
  const ledger = store.where('pass-ledger', 'customer_pass_id', pass.id);
  return {
    ...listedPass(store, pass, today),
    usable: { ok: !obstacle, reason: obstacle?.reason ?? null },
    holders: holders.map((holder, i) => ({ id: i + 1, status: 'ACTIVE', ...holder })),
    last_checkin_at: visitsBy(store, 'customer_pass_id', pass.id)[0]?.created_at ?? null,
    scopes: (pass_scopes ?? []).map((id: number) => ({ id, name: store.find('products', id)?.product_name })),
    quote: { prorated_value: Math.round(valueLeft(store, pass)) },
    recompute: { matches: sumOf(ledger, 'credits') === (pass.credits_left ?? 0) },
    ledger: newestFirst(ledger),
  };
}

/** The lists of passes and plans. These lists work even if the shop has switched off the passes module. */
export const passLists: Domain = (shop) => {
  const { api, store } = shop;

  function passesAt(shopRow: Row) {
    const today = todayAt(store, shopRow.id);
    const all = store.where('passes', 'shop_id', shopRow.id).map((pass) => listedPass(store, pass, today));
    const running = all.filter(({ status }) => status === 'ACTIVE' || status === 'FROZEN');
    // A pass without an end date is never counted as ending. The ranges overlap: a running pass
    // that ends in 5 days is in both the 7-day and the 30-day count.
    const endingIn = (days: number) => running.filter(({ ends_at }) => ends_at && daysBetween(today, ends_at) <= days);
    return { all, running, endingIn };
  }

  api.get('/passes', (c) => {
    const query = c.req.query();
    const { all, endingIn } = passesAt(shop.caller(c).shop);
    // A filter that is absent or empty lets every pass through. Values are compared as text
    // because query values are strings. With expiring_in_days only ACTIVE and FROZEN passes
    // remain, so adding another status finds nothing.
    const filtered = (query.expiring_in_days ? endingIn(Number(query.expiring_in_days)) : all).filter((pass) =>
      ['status', 'product_id', 'customer_id'].every((field) => !query[field] || String(pass[field]) === query[field]),
    );
    const found = matching(filtered, query.q ?? '', (pass) => [pass.customer.fullname, pass.product_name, pass.holder_label]);
    // Sorts a copy, because sort works in place. ISO dates sort correctly as text, and a missing
    // end date turns into the word "null", which comes after the digits, so such passes go last.
    // Without this sort, the highest id comes first.
    const rows = [...found].sort((a, b) => (query.sort === 'ends_at' ? String(a.ends_at).localeCompare(b.ends_at) : b.id - a.id));
    return c.json(pageOf(store, 'passes', rows, query));
  });

  api.get('/passes/summary', (c) => {
    const { all, running, endingIn } = passesAt(ownerOrAdmin(shop.caller(c)));
    const by_status: Record<string, number> = {};
    for (const { status } of all) by_status[status] = (by_status[status] ?? 0) + 1;
    const total = (worth: (pass: Row) => number) => Math.round(sumOf(running, worth));
    // Spreads the price over the period: 600,000 for 3 MONTH gives 200,000. A plan without a
    // period unit adds 0.
    const monthly = (pass: Row) => {
      const { pass_period_unit: unit, pass_period_count: count } = planOf(store, pass);
      return unit ? pass.price_paid / (MONTHS_IN[unit] * count) : 0;
    };
    // The listed rows are reshaped copies, so the stored pass is fetched again by its id for
    // valueLeft. A pass without credits_total adds nothing.
    const deferred_credit_value = total((pass) => (pass.credits_total ? valueLeft(store, store.find('passes', pass.id)!) : 0));
    const ending = { expiring_7: endingIn(7).length, expiring_30: endingIn(30).length };
    return c.json(ok({ by_status, ...ending, mrr: total(monthly), deferred_credit_value }));
  });

  // The pattern accepts digits only, so it cannot catch /passes/summary.
  api.get('/passes/:id{[0-9]+}', (c) => c.json(ok(passInFull(store, passFor(store, shop.caller(c).shop, c.req.param('id'))))));

  api.get('/pass-plans', (c) => {
    const plans = store.where('products', 'shop_id', shop.caller(c).shop.id).filter((row) => row.pass_kind && !row.deleted_at);
    return c.json(ok(plans.map(({ id, product_name, status }) => ({ product_id: id, product_name, status }))));
  });
};
