/*
 * Gives the sample members their passes and replays the history of each one. A pass is granted
 * with a start in the past, and its story then adds visits, freezes, cancellation and invoices.
 * Days are given as a number of days ago, so the history moves along with today. Hours and methods
 * are computed from the pass id and the day instead of at random, so the same data gives the same
 * history.
 */
import { addDays, wibToIso } from '@/lib/time/dates';
import { priceOrder } from '../../books/orderPricing';
import { cancelPass, chargePass, freezePass, grantPass, todayAt } from '../../books/passRecords';
import { writeSale } from '../../books/saleRecords';
import { DENIED, HELD_PASSES, type Story } from '../../data/passes';
import type { Shop } from '../../shop';
import type { Row } from '../../store';
import { addRenewal, renewalOrder } from './renewals';

type Named = Record<'product' | 'customer', (name: string) => Row>;

/** The hours of the sample check-ins. Most members come after work. */
const HOURS = ['17', '10', '18', '17', '13', '19', '09', '18', '16', '17', '11'];
const METHODS = ['QR_MEMBER', 'QR_MEMBER', 'SEARCH', 'QR_MEMBER', 'QR_DOOR'];
const DAYS_APART = 3;

/** Adds the passes of the members with their history. Nobody has checked in today yet. */
export function addMembers(shop: Shop, shopRow: Row, { product, customer }: Named) {
  const { store } = shop;
  const today = todayAt(store, shopRow.id);
  const branch_id = store.where('shop-branches', 'shop_id', shopRow.id)[0].id;
  const day = (ago: number) => addDays(today, -ago);
  // Never gives a time later than yesterday: an age of 0 or less is raised to 1, which keeps today
  // free of events.
  const at = (ago: number, time = '08:30') => ({ created_at: wibToIso(day(Math.max(1, ago)), time) });
  const byOwner = (reason?: string) => ({ reason, actor_name: 'Dewi Anggrek' });
  const addCheckin = (ago: number, time: string, fields: object) =>
    store.add('checkins', { shop_id: shopRow.id, branch_id, day: day(ago), attendee_id: null, ...at(ago, time), ...fields });

  function visit(pass: Row, ago: number) {
    // Pass 3 on a visit 4 days ago has turn 3 * 7 + 4 = 25. That picks HOURS[3], "17", and minute
    // 10 + 325 % 50 = 35, so the time is 17:35. Minutes run from 10 to 59 and need no leading
    // zero.
    const turn = pass.id * 7 + ago;
    const time = `${HOURS[turn % HOURS.length]}:${10 + ((turn * 13) % 50)}`;
    // The pass is charged first, because the check-in stores the id and the credits of that use.
    const use = chargePass(store, pass, day(ago), undefined, at(ago, time));
    const charged = { customer_id: pass.customer_id, customer_pass_id: pass.id, pass_use_id: use.id, credits_used: use.credits };
    addCheckin(ago, time, { ...charged, result: 'OK', method: METHODS[turn % METHODS.length] });
  }

  function tell(pass: Row, { visits: [count, last] = [0, 0], usedAt, frozen, canceled, invoices = [] }: Story) {
    // Runs from the oldest visit to the latest, so uses are recorded in date order. A count of 3
    // with the last visit 2 days ago gives visits 8, 5 and 2 days ago.
    for (let left = count - 1; left >= 0; left -= 1) visit(pass, last + left * DAYS_APART);
    if (usedAt) chargePass(store, pass, day(usedAt), undefined, at(usedAt));
    if (frozen) freezePass(store, pass, day(frozen[0]), frozen[1], { ...at(frozen[0]), ...byOwner(frozen[2]) });
    // Dated one day after the last visit, but no later than yesterday. It comes after the visits,
    // which still need a usable pass.
    if (canceled) cancelPass(store, pass, { ...at(last - 1), ...byOwner(canceled) });
    // Invoices are listed from oldest to newest: three of them are dated 3, 2 and 1 days ago. The
    // order behind an OPEN invoice waits for payment, and the others share the status of their
    // invoice.
    invoices.forEach((status, i) => {
      const about = {
        branch_id,
        status: status === 'OPEN' ? 'PAYMENT-WAITING' : status,
        created_at: at(invoices.length - i).created_at!,
      };
      addRenewal(store, pass, writeSale(shop, priceOrder(store, shopRow, renewalOrder(store, pass)), about), status);
    });
  }

  for (const [name, plan, ago, story = {}] of HELD_PASSES) {
    const { holder = null, autoRenew = false, granted } = story;
    // A pass given for free has a price of 0, so it adds nothing to the monthly income in the
    // summary. Otherwise the spread adds no fields.
    const more = { holder_label: holder, auto_renew: autoRenew, ...(granted && { origin: 'GRANT', price_paid: 0 }) };
    tell(grantPass(store, product(plan), customer(name).id, day(ago), more, { ...at(ago), ...byOwner(granted) }), story);
  }
  // An entry without a name is a refused visitor whom the shop could not match to a customer.
  for (const [name, ago, time, reason] of DENIED)
    addCheckin(ago, time, { customer_id: name && customer(name).id, result: 'DENIED', reason, method: 'QR_MEMBER' });
}
