import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { addDays, clockIn, daysBetween, isIsoDay } from '@/lib/time/dates';
import { ownerOrAdmin } from '../../books/creditBook';
import {
  byStaff,
  needModule,
  needReason,
  newestFirst,
  passesOf,
  planOf,
  restoreUse,
  statusOn,
  todayAt,
  visitsBy,
} from '../../books/passRecords';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { pageOf } from './lists';

/** The log of check-ins, its reports, and the cancelling of a check-in. Only owners and admins may use these endpoints. */
export const checkinLog: Domain = (shop) => {
  const { api, store } = shop;
  const managedShop = (c: Context) => ownerOrAdmin(shop.caller(c));

  function inRange(c: Context) {
    const shopRow = managedShop(c);
    const { from = '', to = '' } = c.req.query();
    if (!isIsoDay(from) || !isIsoDay(to) || from > to || daysBetween(from, to) > 366) throw invalid('Rentang tanggal tidak sah');
    return {
      shopRow,
      from,
      to,
      rows: store.where('checkins', 'shop_id', shopRow.id).filter(({ day }) => day >= from && day <= to),
    };
  }

  function shown(row: Row): Row {
    const [branch, pass] = [store.find('shop-branches', row.branch_id), store.find('passes', row.customer_pass_id)];
    const [customer, attendee] = [store.find('customers', row.customer_id), store.find('attendees', row.attendee_id)];
    return {
      ...row,
      branch: branch ? { name: branch.branch_name } : null,
      pass: pass ? { product_name: planOf(store, pass).product_name } : null,
      customer: customer ? { fullname: customer.fullname } : null,
      attendee: attendee ? { name: attendee.name } : null,
    };
  }

  api.get('/checkins', (c) => {
    const query = c.req.query();
    const rows = inRange(c).rows.filter(({ result }) => !query.result || result === query.result);
    return c.json(pageOf(store, 'checkins', newestFirst(rows).map(shown), query));
  });

  api.post('/checkins/:id{[0-9]+}/void', async (c) => {
    const shopRow = managedShop(c);
    needModule(shopRow, 'checkin');
    const { reason } = await bodyOf(c);
    const row = store.find('checkins', c.req.param('id'));
    if (!row || row.shop_id !== shopRow.id) throw new Refusal(404, 'CHECKIN_NOT_FOUND', 'Check-in tidak ditemukan');
    if (row.result !== 'OK' || row.voided_at)
      throw new Refusal(409, 'CHECKIN_NOT_VOIDABLE', 'Check-in ini tidak bisa dibatalkan');
    needReason(reason);
    const use = store.find('pass-uses', row.pass_use_id);
    if (use) restoreUse(store, use, byStaff(shop.caller(c).user, reason));
    return c.json(ok(shown(store.change(row, { voided_at: new Date().toISOString(), void_reason: reason }))));
  });

  api.get('/checkins/reports/heatmap', (c) => {
    const { shopRow, from, to, rows } = inRange(c);
    const grid = Array.from({ length: 7 }, () => Array<number>(24).fill(0));
    const by_day = Array.from({ length: daysBetween(from, to) + 1 }, (_, i) => ({ date: addDays(from, i), ok: 0, denied: 0 }));
    let peak: { weekday: number; hour: number; count: number } | null = null;
    for (const { day, result, created_at, voided_at } of rows) {
      if (voided_at) continue;
      by_day[daysBetween(from, day)][result === 'OK' ? 'ok' : 'denied'] += 1;
      if (result !== 'OK') continue;
      const clock = clockIn(shopRow.timezone, Date.parse(created_at))!;
      const [weekday, hour] = [(clock.getUTCDay() + 6) % 7, clock.getUTCHours()];
      grid[weekday][hour] += 1;
      if (!peak || grid[weekday][hour] > peak.count) peak = { weekday, hour, count: grid[weekday][hour] };
    }
    return c.json(ok({ total: sumOf(by_day, 'ok'), peak, grid, by_day }));
  });

  api.get('/checkins/reports/inactive', (c) => {
    const shopRow = managedShop(c);
    const today = todayAt(store, shopRow.id);
    const members = store.where('customers', 'shop_id', shopRow.id).flatMap((customer) => {
      const passes = passesOf(store, customer).filter((pass) => statusOn(store, pass, today) === 'ACTIVE');
      if (customer.deleted_at || passes.length === 0) return [];
      const [last] = visitsBy(store, 'customer_id', customer.id);
      return {
        customer: { id: customer.id, fullname: customer.fullname, phone: customer.phone },
        days_since: last ? daysBetween(last.day, today) : null,
        passes: passes.map((pass) => ({ product_name: planOf(store, pass).product_name })),
      };
    });
    const away = ({ days_since }: (typeof members)[number]) => days_since ?? Number.MAX_SAFE_INTEGER;
    const rows = members.filter((member) => away(member) >= Number(c.req.query('days'))).sort((a, b) => away(b) - away(a));
    return c.json(ok(rows.slice(0, Number(c.req.query('limit')) || 50)));
  });
};
