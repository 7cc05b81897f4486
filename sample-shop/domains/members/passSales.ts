/*
 * Turns the sale of a plan into a pass, and takes it back when the sale is closed or refunded.
 * Lines are checked when they enter the cart and again when they are ordered. A paid sale either
 * extends an existing pass, if a renewal belongs to it, or grants a new pass for each plan line.
 * The order hooks can report the same sale several times as its status moves on, so the code looks
 * at the renewal status and at passes already issued before it acts.
 */
import { addDays, daysBetween, isIsoDay } from '@/lib/time/dates';
import { onOrder, type TillOrder } from '../../books/orderHooks';
import {
  cancelPass,
  endOfPeriod,
  grantPass,
  logPass,
  needModule,
  passesOf,
  passSoldBy,
  planOf,
  todayAt,
} from '../../books/passRecords';
import { isClosed, isSold, linesOf } from '../../books/saleRecords';
import { type Domain, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { onCartLine } from '../till/cart';

/**
 * Counted from today in the shop. With the extra day of tolerance in checkPassLine, a start up to
 * 61 days ahead is accepted.
 */
export const START_MAX_DAYS = 60;

/** Refuses a line of a cart or an order if the line sells a pass with wrong details, such as an invalid start date. */
function checkPassLine(store: Store, shopRow: Row, line: Omit<Row, 'id'>, line_index?: number) {
  // Unknown and ordinary products pass without a check, since only a product with a pass_kind is a
  // plan.
  const plan = store.find('products', line.product_id);
  if (!plan?.pass_kind) return;
  needModule(shopRow, 'passes');
  const no = (code: string, message: string) => new Refusal(422, code, message, { line_index });
  const { pass_start_date: start, pass_holder_label: holder } = line;
  // Days are ISO texts, so < and > below compare them in date order, but only after isIsoDay has
  // accepted the start.
  const today = todayAt(store, shopRow.id);
  // A paid line grants exactly one pass, so a larger quantity would charge for passes that are
  // never issued.
  if (line.qty !== 1) throw no('PASS_QTY_ONE', 'Paket dijual satu per satu');
  if (line.product_varian_id) throw no('PASS_VARIANT_UNSUPPORTED', 'Paket tidak punya varian');
  // Allow one day before today and one day after the last allowed day, because till and shop may be in different time zones.
  if (start && (!isIsoDay(start) || start < addDays(today, -1) || start > addDays(today, START_MAX_DAYS + 1)))
    throw no('PASS_START_INVALID', 'Tanggal mulai tidak bisa dipakai');
  if (holder && (typeof holder !== 'string' || holder.length > 100)) throw no('PASS_HOLDER_INVALID', 'Nama pemegang tidak sah');
}

function checkOrder(store: Store, { shopRow, customer, lines }: TillOrder) {
  lines.forEach((line, line_index) => {
    const plan = store.find('products', line.product_id)!;
    if (!plan.pass_kind) return;
    checkPassLine(store, shopRow, line, line_index);
    if (!customer) throw new Refusal(422, 'PASS_CUSTOMER_REQUIRED', 'Pilih pelanggan untuk paket ini', { line_index });
    const fee = plan.pass_joining_fee_product_id;
    // Any earlier pass of the same plan that was not cancelled counts as joined, even one that has
    // run out.
    const hasJoined = passesOf(store, customer).some((pass) => pass.product_id === plan.id && pass.status !== 'CANCELED');
    // The fee may stand anywhere in the order, and one fee line is enough for several plan lines.
    // The refusal names the fee product so that the till can add it.
    if (fee && !hasJoined && !lines.some((other) => Number(other.product_id) === fee))
      throw new Refusal(422, 'JOINING_FEE_REQUIRED', 'Perlu biaya pendaftaran', { line_index, joining_fee_product_id: fee });
  });
}

/** Issues or renews a pass when its order is paid. */
export const passSales: Domain = (shop) => {
  const { store } = shop;
  const renewalOf = (sale: Row): Row | undefined => store.where('pass-renewals', 'sales_id', sale.id)[0];

  /** Moves the end date of a pass, and adds or removes the credits of one period. */
  function extend(pass: Row, ends_at: string, periods: 1 | -1) {
    // A plan without credits gives 0 or NaN here. Both are falsy, so the log gets 0 and only the
    // end date changes.
    const credits = planOf(store, pass).pass_credits * periods;
    // Credits already used cannot be taken back. Reversing a period of 8 credits with 3 left gives
    // 0 left and not -5, while the total still drops by 8.
    const [credits_left, credits_total] = [Math.max(0, pass.credits_left + credits), pass.credits_total + credits];
    // Logged before the change, because the number of days is measured from the old end date.
    logPass(store, pass, periods > 0 ? 'RENEW' : 'RENEW_REVERSED', {
      credits: credits || 0,
      days: daysBetween(pass.ends_at, ends_at),
    });
    store.change(pass, { ends_at, ...(credits ? { credits_left, credits_total } : {}) });
  }

  function paid(sale: Row) {
    const renewal = renewalOf(sale);
    if (renewal) {
      // A sale that goes from PAID to DELIVERED arrives here twice. Only an OPEN renewal extends
      // the pass, so the second call does nothing.
      if (renewal.status !== 'OPEN') return;
      const pass = store.find('passes', renewal.customer_pass_id)!;
      // The new period is counted from the old end date and not from the day of payment, so paying
      // early costs the customer no days.
      extend(pass, endOfPeriod(planOf(store, pass), pass.ends_at)!, 1);
      store.change(renewal, { status: 'PAID' });
      return;
    }
    // A pass needs an owner, so a sale without a customer issues none. Passes that already name
    // this sale show that an earlier call has issued them.
    if (!sale.customer_id || store.where('passes', 'origin_sales_id', sale.id).length > 0) return;
    for (const line of linesOf(store, sale)) {
      const plan = store.find('products', line.product_id)!;
      if (!plan.pass_kind) continue;
      // The chosen date counts only if the plan lets the customer choose. Otherwise the pass
      // starts on the day of payment in the shop.
      const start = (plan.pass_start_mode === 'CHOOSE' && line.pass_start_date) || todayAt(store, sale.shop_id);
      const origin = { origin_sales_id: sale.id, origin_line_id: line.id, price_paid: line.total_price };
      grantPass(store, plan, sale.customer_id, start, { ...origin, holder_label: line.pass_holder_label ?? null });
    }
  }

  function closed(sale: Row) {
    for (const pass of store.where('passes', 'origin_sales_id', sale.id)) cancelPass(store, pass);
    const renewal = renewalOf(sale);
    // period_ends_at holds the end date from when the invoice was made, so the pass returns to
    // that date. This must run before the status changes below, because PAID is the sign that a
    // period was added. A second call finds another status and takes nothing more off.
    if (renewal?.status === 'PAID') extend(store.find('passes', renewal.customer_pass_id)!, renewal.period_ends_at, -1);
    if (renewal) store.change(renewal, { status: sale.status === 'PAYMENT-EXPIRED' ? 'EXPIRED' : 'CANCELED' });
  }

  onCartLine(shop, (line, { shopRow }) => checkPassLine(store, shopRow, line));
  onOrder(shop, {
    check: (order) => checkOrder(store, order),
    placed(_order, sale, details) {
      for (const line of details) line.pass_kind = store.find('products', line.product_id)!.pass_kind ?? null;
      // An order can be sold at the moment it is placed, so the pass is issued here without
      // waiting for a later move.
      if (isSold(sale)) paid(sale);
      return undefined;
    },
    moved(sale) {
      if (isSold(sale)) paid(sale);
      else if (isClosed(sale.status)) closed(sale);
    },
    refunded(sale) {
      // A full refund is treated like a closed sale and also reverses a paid renewal. After a
      // partial one, only passes from lines with a refunded quantity are cancelled.
      if (sale.refund_status === 'FULL') return closed(sale);
      for (const line of linesOf(store, sale)) {
        const pass = passSoldBy(store, line);
        if (pass && line.refunded_qty) cancelPass(store, pass);
      }
    },
  });
};
