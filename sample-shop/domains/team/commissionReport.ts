/*
 * Serves the commission figures and payouts, to managers for the whole shop and to staff for
 * themselves. Each route first turns the caller into a `Scope`, and the shared functions then work
 * on that scope alone. Reports book outstanding commission before they read the ledger. At startup
 * the code also prepares a history for the restaurant, with older sales divided and earlier
 * commission paid out.
 */
import type { Context } from 'hono';
import { addDays, daysBetween, isIsoDay, presetRange, shopToday } from '@/lib/time/dates';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { type Days, totalsBy } from '../reports/figures';
import { amountOf, bookCommission, bookPayout, dayOfEntry, entriesIn, entriesOf, netIn } from './commissionBook';
import { managerOf, staffNamed } from './manager';

/**
 * Each function returns the first day of the bucket. Weeks start on Monday: a Wednesday (3) goes
 * back (3 + 6) % 7 = 2 days, and a Sunday (0) goes back 6.
 */
const BUCKETS: Record<string, (day: string) => string> = {
  day: (day) => day,
  week: (day) => addDays(day, -((new Date(day).getUTCDay() + 6) % 7)),
  month: (day) => `${day.slice(0, 8)}01`,
};

/**
 * Takes unchecked input from a query or a body. A missing value becomes the text `undefined`,
 * which is not a date and is refused.
 */
function checkedDays({ from, to }: Record<string, unknown>): Days {
  const days = { from: String(from), to: String(to) };
  if (!isIsoDay(days.from) || !isIsoDay(days.to) || days.from > days.to)
    throw new Refusal(422, 'INVALID_RANGE', 'Periode tidak valid');
  if (daysBetween(days.from, days.to) > 366) throw new Refusal(422, 'RANGE_TOO_LARGE', 'Periode paling lama setahun');
  return days;
}

/**
 * Turns one entry into columns to add up. Amounts lose their sign here, so a reversal of -2500
 * gives `reversed` 2500 and `net` -2500. A payout counts only in `paid` and leaves `net` as it is.
 */
function figuresOf({ type, amount }: Row) {
  const [earned, reversed, paid] = ['ACCRUAL', 'REVERSAL', 'PAYOUT'].map((kind) => (kind === type ? Math.abs(amount) : 0));
  return { sales_count: Number(type === 'ACCRUAL'), earned, reversed, net: earned - reversed, paid };
}

export const commissionReport: Domain = (shop) => {
  const { api, store } = shop;
  // Searches all users and not `staffOf`, so that entries of staff marked as deleted still get a
  // name.
  const named = <T extends Record<string, unknown>>(row: T) => ({
    ...row,
    staff_name: store.find('users', row.staff_id)!.staff_name,
  });

  // Divide the older sales of the restaurant between two cashiers, and pay out the commission from before last month.
  const restaurant = store.find('shops', 2)!;
  const [rina] = store.where('users', 'staff_username', 'rina');
  const past = store.where('sales', 'shop_id', restaurant.id).slice(0, -30);
  // Must come before the booking below, which fixes the seller of each paid sale for good.
  for (const sale of past) if (sale.sold_by_name && sale.id % 3 === 0) sale.sold_by_name = rina.staff_name;
  bookCommission(store, restaurant);
  // The last day before last month. If last month began on 1 May, this is 30 April, and the
  // payouts are dated 1 May.
  const settled = addDays(presetRange('lastMonth', restaurant.timezone).from, -1);
  for (const staff_id of new Set(entriesOf(store, restaurant).map((entry) => entry.staff_id))) {
    const days = { from: addDays(settled, -90), to: settled };
    const paid = {
      staff_id,
      paid_by_name: 'Budi Kenanga',
      paid_at: `${addDays(settled, 1)}T03:00:00.000Z`,
      note: 'Bersama gaji',
    };
    bookPayout(store, restaurant, { ...days, ...paid, amount: netIn(store, restaurant, days, staff_id) });
  }

  type Scope = { shopRow: Row; staffId?: number };
  // Without `staff_id` in the query this is `NaN`, which the filters treat as no filter.
  const ofShop = (c: Context): Scope => ({ shopRow: managerOf(shop, c).shop, staffId: Number(c.req.query('staff_id')) });
  // The id comes from the session, so a `staff_id` in the query has no effect on the
  // `/my-commission` routes.
  function ofCaller(c: Context): Scope {
    const { shop: shopRow, user } = shop.caller(c);
    if (user.auth_type !== 'staff') throw new Refusal(403, 'NOT_A_STAFF_ACCOUNT', 'Ini bukan akun staf');
    if (user.staff_role === 'KITCHEN') throw new Refusal(403, 'ROLE_FORBIDDEN', 'Akun ini tidak punya komisi');
    return { shopRow, staffId: user.id };
  }

  // Newest first; entries of the same moment are ordered by the higher id. Sorting is done on the
  // filtered array, so the ledger keeps its order.
  function requestedEntries(c: Context, { shopRow, staffId }: Scope) {
    bookCommission(store, shopRow);
    return entriesIn(store, shopRow, checkedDays(c.req.query()), staffId).sort(
      (a, b) => b.occurred_at.localeCompare(a.occurred_at) || b.id - a.id,
    );
  }

  function summary(c: Context, scope: Scope) {
    const { shopRow } = scope;
    const entries = requestedEntries(c, scope);
    const group = Object.keys(BUCKETS).find((name) => name === c.req.query('group')) ?? 'day';
    // The open balance includes all days, not only those of the report.
    const owedTo = (id?: number) => amountOf(entriesOf(store, shopRow).filter((entry) => !id || entry.staff_id === id));
    const staff = totalsBy(entries, (entry) => entry.staff_id, figuresOf).map(([staff_id, sum]) =>
      named({ staff_id, ...sum, balance_owed: owedTo(staff_id) }),
    );
    // The key joins a date of ten characters and the staff id, so `2030-04-0112` splits into
    // `2030-04-01` and 12. A bucket date of any other length would break the split.
    const periods = totalsBy(entries, (entry) => `${BUCKETS[group](dayOfEntry(shopRow, entry))}${entry.staff_id}`, figuresOf).map(
      ([key, sum]) => named({ bucket: key.slice(0, 10), group, staff_id: Number(key.slice(10)), ...sum }),
    );
    // Without entries there is no group at all, so the defaults supply the zeros.
    const { earned = 0, reversed = 0, net = 0, paid = 0 } = totalsBy(entries, () => 0, figuresOf)[0]?.[1] ?? {};
    return c.json(ok({ totals: { earned, reversed, net, paid, balance_owed: owedTo(scope.staffId) }, staff, periods }));
  }

  // Pages count from 1: page 2 with 20 rows takes indexes 20 to 39. `total` counts the rows of all
  // pages.
  function page(c: Context, rows: Row[]) {
    const [number, size] = [Number(c.req.query('page')) || 1, Number(c.req.query('per_page')) || 20];
    return c.json(ok({ rows: rows.slice((number - 1) * size, number * size).map(named), total: rows.length }));
  }
  function ledger(c: Context, scope: Scope) {
    const type = c.req.query('type');
    return page(
      c,
      requestedEntries(c, scope).filter((entry) => !type || entry.type === type),
    );
  }
  const payoutsOf = ({ shopRow, staffId }: Scope) =>
    store.where('commission-payouts', 'shop_id', shopRow.id).filter((payout) => !staffId || payout.staff_id === staffId);

  api.get('/staff-commission/summary', (c) => summary(c, ofShop(c)));
  api.get('/staff-commission/ledger', (c) => ledger(c, ofShop(c)));
  api.get('/my-commission', (c) => summary(c, ofCaller(c)));
  api.get('/my-commission/ledger', (c) => ledger(c, ofCaller(c)));
  api.get('/staff-commission/payouts', (c) => page(c, payoutsOf(ofShop(c)).reverse()));

  api.post('/staff-commission/payouts', async (c) => {
    const { shop: shopRow, user } = managerOf(shop, c);
    const body = await bodyOf(c);
    const staffId = staffNamed(store, shopRow, body.staff_id).id;
    const days = checkedDays(body);
    // The last day must be over in the time zone of the shop, because sales of today can still add
    // commission.
    if (days.to >= shopToday(shopRow.timezone)) throw new Refusal(422, 'PERIOD_NOT_CLOSED', 'Periode ini belum berakhir');
    // Two periods overlap if each starts no later than the other ends. After a payout for days 1
    // to 15, a request for 15 to 31 is refused, as both contain day 15.
    if (payoutsOf({ shopRow, staffId }).some((payout) => payout.period_from <= days.to && payout.period_to >= days.from))
      throw new Refusal(409, 'PERIOD_ALREADY_PAID', 'Periode ini sudah dibayar');
    bookCommission(store, shopRow);
    const amount = netIn(store, shopRow, days, staffId);
    if (amount <= 0) throw new Refusal(422, 'NOTHING_TO_PAY', 'Tidak ada yang perlu dibayar');
    // The client sends the amount that it expects to pay. If a sale or refund has changed it
    // since, nothing is paid and the answer carries the current amount.
    if (amount !== body.amount) throw new Refusal(409, 'AMOUNT_CHANGED', 'Jumlahnya sudah berubah', { amount_due: amount });
    return c.json(
      ok(
        named(
          bookPayout(store, shopRow, { ...days, staff_id: staffId, amount, note: body.note ?? '', paid_by_name: user.fullname }),
        ),
      ),
      201,
    );
  });
};
