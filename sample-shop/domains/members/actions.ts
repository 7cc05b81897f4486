import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { addDays, daysBetween, isIsoDay } from '@/lib/time/dates';
import { ownerOrAdmin } from '../../books/creditBook';
import {
  byStaff,
  cancelPass,
  freezePass,
  freezeStatusOn,
  freezesOf,
  grantPass,
  logPass,
  needModule,
  needReason,
  passFor,
  planOf,
  statusOn,
  todayAt,
} from '../../books/passRecords';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { passInFull } from './lists';
import { START_MAX_DAYS } from './passSales';
import { cancelOpenInvoice } from './renewals';

type Ask = { shopRow: Row; today: string; body: Omit<Row, 'id'>; entry: object };

const no = (code: string) => new Refusal(422, code, 'Paket tidak bisa diubah seperti itu');

/** The manual changes of passes by an owner or admin. */
export const passActions: Domain = (shop) => {
  const { api, store } = shop;

  async function askOf(c: Context): Promise<Ask> {
    const caller = shop.caller(c);
    const shopRow = ownerOrAdmin(caller);
    needModule(shopRow, 'passes');
    const body = await bodyOf(c);
    const entry = { ...byStaff(caller.user, body.reason), request_id: body.request_id };
    return { shopRow, today: todayAt(store, shopRow.id), body, entry };
  }

  const doneBefore = ({ shopRow, body }: Ask): Row | undefined =>
    body.request_id && store.where('pass-ledger', 'request_id', body.request_id).find(({ shop_id }) => shop_id === shopRow.id);

  const openFreezeOf = (pass: Row, today: string) =>
    freezesOf(store, pass).find((freeze) => ['SCHEDULED', 'ACTIVE'].includes(freezeStatusOn(freeze, today)));

  /** Ends a freeze. Returns the number of planned days that were not frozen. */
  function endFreeze(freeze: Row, today: string): number {
    const actual_days = Math.max(0, daysBetween(freeze.starts_on, today));
    const end = actual_days > 0 ? { closed: 'ENDED', ends_on: addDays(today, -1) } : { closed: 'CANCELED' };
    store.change(freeze, { actual_days, ...end });
    return freeze.days - actual_days;
  }

  const actions: Record<string, (pass: Row, ask: Ask) => void> = {
    freeze(pass, { today, body, entry }) {
      const { pass_freeze_max_days: most, pass_freeze_min_days: least, pass_freeze_fee_product_id: fee } = planOf(store, pass);
      const { days, starts_on = today, waive_fee, reason } = body;
      const taken = sumOf(freezesOf(store, pass), (freeze) => freeze.actual_days ?? freeze.days);
      if (openFreezeOf(pass, today)) throw no('FREEZE_OPEN_EXISTS');
      if (statusOn(store, pass, today) !== 'ACTIVE') throw no('PASS_BAD_STATE');
      if (!most) throw no('FREEZE_NOT_ALLOWED');
      if (!Number.isInteger(days) || days < (least || 1)) throw no('FREEZE_TOO_SHORT');
      if (taken + days > most) throw no('FREEZE_QUOTA_EXCEEDED');
      if (!isIsoDay(starts_on) || starts_on < today || (pass.ends_at && starts_on >= pass.ends_at))
        throw no('FREEZE_START_INVALID');
      if (fee && !waive_fee) throw no('FREEZE_FEE_REQUIRED');
      if (waive_fee) needReason(reason);
      freezePass(store, pass, starts_on, days, entry);
    },
    unfreeze(pass, { today, entry }) {
      const freeze = openFreezeOf(pass, today);
      if (!freeze) throw no('NO_OPEN_FREEZE');
      const unused = endFreeze(freeze, today);
      if (pass.ends_at) store.change(pass, { ends_at: addDays(pass.ends_at, -unused) });
      logPass(store, pass, 'UNFREEZE', { days: pass.ends_at ? -unused : 0, ...entry });
    },
    adjust(pass, ask) {
      if (doneBefore(ask)) return;
      const { credits = 0, days = 0, reason } = ask.body;
      needReason(reason);
      if (![credits, days].every(Number.isInteger) || (!credits && !days)) throw no('ADJUST_INVALID');
      const [credits_left, ends_at] = [pass.credits_left + credits, pass.ends_at && addDays(pass.ends_at, days)];
      if (credits && (pass.credits_left === null || credits_left < 0)) throw no('ADJUST_INVALID');
      if (days && !(ends_at && isIsoDay(ends_at) && ends_at > pass.starts_at)) throw no('ADJUST_INVALID');
      store.change(pass, {
        ends_at,
        ...(credits && { credits_left, credits_total: Math.max(pass.credits_total, credits_left) }),
      });
      logPass(store, pass, 'ADJUST', { credits, days, ...ask.entry });
    },
    cancel(pass, { shopRow, today, body, entry }) {
      needReason(body.reason);
      const freeze = openFreezeOf(pass, today);
      if (freeze) endFreeze(freeze, today);
      cancelOpenInvoice(shop, shopRow, pass);
      store.change(pass, { auto_renew: false });
      cancelPass(store, pass, entry);
    },
  };

  for (const [name, act] of Object.entries(actions))
    api.post(`/passes/:id{[0-9]+}/${name}`, async (c) => {
      const ask = await askOf(c);
      const pass = passFor(store, ask.shopRow, c.req.param('id'));
      if (pass.status === 'CANCELED') throw no('PASS_BAD_STATE');
      act(pass, ask);
      return c.json(ok(passInFull(store, pass)));
    });

  api.post('/passes/grant', async (c) => {
    const ask = await askOf(c);
    const { shopRow, today, body, entry } = ask;
    const before = doneBefore(ask);
    if (before) return c.json(ok(passInFull(store, passFor(store, shopRow, before.customer_pass_id))));

    const { starts_at = today, holder_label = null } = body;
    const [customer, plan] = [store.find('customers', body.customer_id), store.find('products', body.product_id)];
    needReason(body.reason);
    if (!customer || customer.shop_id !== shopRow.id || customer.deleted_at)
      throw new Refusal(404, 'CUSTOMER_NOT_FOUND', 'Pelanggan tidak ditemukan');
    if (!plan?.pass_kind || plan.shop_id !== shopRow.id || plan.deleted_at)
      throw new Refusal(404, 'PASS_NOT_FOUND', 'Paket tidak ditemukan');
    if (!isIsoDay(starts_at) || starts_at < today || starts_at > addDays(today, START_MAX_DAYS)) throw no('PASS_START_INVALID');
    const pass = grantPass(store, plan, customer.id, starts_at, { origin: 'GRANT', price_paid: 0, holder_label }, entry);
    return c.json(ok(passInFull(store, pass)), 201);
  });
};
