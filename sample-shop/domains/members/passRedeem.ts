/*
 * Lets the passes of a customer pay for booked lines of a till order. The quote route and the
 * order check both go through quoteLines, so the till sees the same refusal before and during
 * ordering. Passes are charged only after the order is placed, which means that the check has to
 * count the lines of the same order itself. When an order closes or a line is refunded, the
 * recorded uses are looked up and given back.
 */
import { onOrder, type TillOrder } from '../../books/orderHooks';
import type { PricedOrder } from '../../books/orderPricing';
import { chargePass, needModule, obstacleOf, passesOf, planOf, restoreUse, statusOn, todayAt } from '../../books/passRecords';
import { isClosed } from '../../books/saleRecords';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { priceTillOrder, readTillOrder } from '../till/tillOrders';

/**
 * Keeps the first ten characters, the date part of an ISO text, so a booking with a time and one
 * without fall on the same day.
 */
const dayOfLine = (line: Row): string => String(line.booking_date).slice(0, 10);
/**
 * Reasons that are not listed here reach the till as PASS_NOT_USABLE.
 */
const CODES: Record<string, string> = { NO_CREDITS: 'PASS_NO_CREDITS', CAP_REACHED: 'PASS_CAP_REACHED' };

/** Checks whether a pass can pay for a booked line. The same pass already pays for the lines in `taken`. */
function offerFor(store: Store, pass: Row, line: Row, taken: Row[]) {
  const { product_name, pass_scopes } = planOf(store, pass);
  // A plan with no scopes, or an empty list of them, covers every product.
  const covers = !pass_scopes?.length || pass_scopes.includes(Number(line.product_id));
  // Tests the day of the booking and not today. The days of the taken lines go along because those
  // lines are not charged yet, and the stored balance and uses do not show them.
  const obstacle = obstacleOf(store, pass, dayOfLine(line), taken.map(dayOfLine));
  const code = covers ? obstacle && (CODES[obstacle.reason] ?? 'PASS_NOT_USABLE') : 'PASS_NOT_COVERED';
  // The spread comes first so that the fields below win over those of the obstacle. credits_after
  // counts this line too: 5 credits with 2 lines taken gives 5 - 2 - 1 = 2. A balance of 0 or null
  // is returned unchanged.
  return {
    ...obstacle,
    customer_pass_id: pass.id,
    product_name,
    usable: !code,
    code,
    credits_left: pass.credits_left,
    credits_after: pass.credits_left && pass.credits_left - taken.length - 1,
    ends_at: pass.ends_at,
    holder: { name: pass.holder_label },
  };
}

/**
 * Gives the reason why no pass at all could pay for the line, or undefined if one could. The line
 * needs a date plus a session or a start time, a quantity of exactly 1, and a product without a
 * seller.
 */
function misfitOf(store: Store, line: Row): string | undefined {
  if (!line.booking_date || !(line.booking_session_id || line.booking_start)) return 'PASS_NOT_BOOKING_LINE';
  if (line.qty !== 1) return 'PASS_REDEEM_QTY_ONE';
  return store.find('products', line.product_id)!.seller_id ? 'PASS_SELLER_NOT_SUPPORTED' : undefined;
}

/** Returns the customer's passes for each line. Refuses the first line whose chosen pass cannot pay for it. */
function quoteLines(store: Store, { shopRow, customer, body, lines }: TillOrder, priced: PricedOrder) {
  needModule(shopRow, 'passes');
  if (!customer) throw new Refusal(422, 'PASS_CUSTOMER_REQUIRED', 'Pilih pelanggan pemilik paket');
  const today = todayAt(store, shopRow.id);
  const isPickOf = (line: Row, passId: number) => Number(line.customer_pass_id) === passId;
  const quoted = lines.map((line, index) => {
    // Expired and cancelled passes are hidden unless the line has picked one. A picked one stays
    // in the list so that the refusal can give its real reason instead of PASS_NOT_FOUND.
    const passes = (misfitOf(store, line) ? [] : passesOf(store, customer))
      .filter((pass) => isPickOf(line, pass.id) || !['EXPIRED', 'CANCELED'].includes(statusOn(store, pass, today)))
      .map((pass) => {
        // A line with a pass competes only with the lines before it, so the first lines win. If
        // two lines pick a pass with 1 credit, the first is usable and the second gets
        // PASS_NO_CREDITS. A line without a pass counts every pick in the order, which shows what
        // is really left for it.
        const others = line.customer_pass_id ? lines.slice(0, index) : lines;
        const taken = others.filter((other) => isPickOf(other, pass.id));
        return offerFor(store, pass, line, taken);
      });
    // Matches by position, so the priced lines must be in the same order as the lines of the
    // order.
    return { index, customer_pass_id: line.customer_pass_id, line_amount: priced.lines[index].pass_covered_amount, passes };
  });

  // Each of these refusals carries the whole quote, so it can only be built after all lines are
  // quoted.
  const no = (code: string, line_index?: number) =>
    new Refusal(422, code, 'Paket tidak bisa dipakai', { line_index, data: { lines: quoted } });
  lines.forEach((line, index) => {
    if (!line.customer_pass_id) return;
    const offer = quoted[index].passes.find((each) => isPickOf(line, each.customer_pass_id));
    // A misfit is reported first, because such a line has an empty list of passes and would
    // otherwise look like PASS_NOT_FOUND.
    const code = misfitOf(store, line) ?? (offer ? offer.code : 'PASS_NOT_FOUND');
    if (code) throw no(code, index);
  });
  // The coupon is refused only if no line is left that is paid in another way.
  if (body.coupon_id && lines.every((line) => line.customer_pass_id)) throw no('PASS_COUPON_NOT_APPLICABLE');
  return quoted;
}

/** Pays for booked sessions with passes. A cancelled or expired order, or a refunded line, returns the credits to the pass. */
export const passRedeem: Domain = (shop) => {
  const { api, store } = shop;

  api.post('/pos/passes/redeem-quote', async (c) => {
    const order = readTillOrder(shop, shop.caller(c), await bodyOf(c));
    const priced = priceTillOrder(store, order);
    const { sale } = priced;
    const { pass_covered_amount, service_charge_amount, tax_amount, delivery_fee, points_spend } = sale;
    const totals = {
      subtotal: sale.price,
      pass_covered_amount,
      service_charge_amount,
      tax_amount,
      payment_fee: sale.fee,
      delivery_fee,
      coupon_discount: sale.coupon_price,
      points_spend,
      grand_total: sale.total_price,
      pay_now: sale.total_price,
      payment_required: sale.total_price > 0,
    };
    return c.json(ok({ totals, lines: quoteLines(store, order, priced) }));
  });

  // Leaves out uses already given back, so an order that is first refunded and then closed does
  // not return them again.
  const usesOf = (sale: Row) => store.where('pass-uses', 'sales_id', sale.id).filter((use) => use.status !== 'RESTORED');
  onOrder(shop, {
    check(order, priced) {
      // Orders without a pass skip the check, since quoteLines demands a customer and the passes
      // module.
      if (order.lines.some((line) => line.customer_pass_id)) quoteLines(store, order, priced);
    },
    placed(_order, _sale, details) {
      for (const line of details)
        if (line.customer_pass_id) chargePass(store, store.find('passes', line.customer_pass_id)!, dayOfLine(line), line);
      return undefined;
    },
    moved(sale) {
      if (isClosed(sale.status)) for (const use of usesOf(sale)) restoreUse(store, use);
    },
    refunded(sale) {
      // A line paid with a pass has a quantity of 1, so any refunded quantity means the whole
      // session.
      for (const use of usesOf(sale)) if (store.find('sales_detail', use.sales_detail_id)!.refunded_qty) restoreUse(store, use);
    },
  });
};
