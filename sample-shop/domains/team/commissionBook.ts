/*
 * Keeps the commission of staff as a ledger of signed entries: accruals are positive, reversals
 * and payouts negative, so a plain sum gives the open balance. `bookCommission` brings the ledger
 * up to date with the sales, and can run repeatedly without booking anything twice. The readers
 * only filter and add up entries, so they show new sales and refunds only after it has run.
 */
import { sumOf } from '@/lib/numbers/number';
import { shopToday } from '@/lib/time/dates';
import { isClosed, linesOf } from '../../books/saleRecords';
import type { Row, Store } from '../../store';
import type { Days } from '../reports/figures';
import { staffOf } from './manager';

/** Without `staff_id`, returns the shop's default rules. */
export const rulesOf = (store: Store, shopRow: Row, staff_id: number | null = null): Row | undefined =>
  store.where('commission-rules', 'shop_id', shopRow.id).find((rules) => rules.staff_id === staff_id);

export const entriesOf = (store: Store, shopRow: Row) => store.where('commission-entries', 'shop_id', shopRow.id);
export const dayOfEntry = (shopRow: Row, entry: Row): string => shopToday(shopRow.timezone, Date.parse(entry.occurred_at));
export const amountOf = (entries: readonly Row[]): number => sumOf(entries, 'amount');

/**
 * Both ends of the period count, and days are compared as ISO text in the time zone of the shop. A
 * `staffId` that is missing, 0 or `NaN` selects all staff.
 */
export const entriesIn = (store: Store, shopRow: Row, { from, to }: Days, staffId?: number): Row[] =>
  entriesOf(store, shopRow).filter((entry) => {
    const day = dayOfEntry(shopRow, entry);
    return (!staffId || entry.staff_id === staffId) && day >= from && day <= to;
  });

/**
 * Spreads `basis` over the lines by their share of the total. With a basis of 90000 and lines of
 * 60000 at 2% and 40000 at 5%, the shares are 1080 and 1800, together 2880. Rounding happens once,
 * at the end.
 */
function earnedOn(store: Store, sale: Row, basis: number, sets: Row[]): number {
  const lines = linesOf(store, sale);
  const whole = sumOf(lines, 'total_price');
  let [share, flat] = [0, 0];
  for (const line of lines) {
    const category = store.find('products', line.product_id)?.product_category_id;
    // The first set with a matching rule wins, so the default of a staff member beats a category
    // rule of the shop. A set without either falls through to the next one.
    const rule = sets.map((set) => set.categories.find((one: Row) => one.category_id === category) ?? set.default).find(Boolean);
    // A flat amount counts once for each sale, not for each line.
    if (rule?.type === 'FLAT') flat = rule.value;
    else if (rule && whole) share += (basis * line.total_price * rule.value) / (whole * 100);
  }
  return Math.round(share + flat);
}

/** Applies the current rules to new sales. Call this before you read commission or change the rules. */
export function bookCommission(store: Store, shopRow: Row) {
  const shopRules = rulesOf(store, shopRow);
  const staff = staffOf(store, shopRow);
  for (const sale of store.where('sales', 'shop_id', shopRow.id)) {
    const paid_at = store.find('payment_customers', sale.payment_customer_id)?.paid_at;
    // An unpaid sale is not marked as seen, so it gets the rules that apply when it is first
    // booked after payment.
    if (!paid_at) continue;
    const basis = sale.gross_total - sale.delivery_fee - sale.fee;
    const about = { shop_id: shopRow.id, sales_id: sale.id, sales_no: sale.sales_no, basis_amount: basis, note: '' };

    if (store.where('commission-seen', 'sales_id', sale.id).length === 0) {
      // Marked before the checks below, so a sale that earns nothing now stays that way, even if
      // commission is enabled later.
      store.add('commission-seen', { sales_id: sale.id });
      const seller = staff.find((one) => (sale.sold_by_id ? one.id === sale.sold_by_id : one.staff_name === sale.sold_by_name));
      if (!seller || !shopRules?.enabled || basis <= 0) continue;
      const amount = earnedOn(store, sale, basis, [rulesOf(store, shopRow, seller.id) ?? shopRules, shopRules]);
      if (amount)
        store.add('commission-entries', { ...about, staff_id: seller.id, type: 'ACCRUAL', amount, occurred_at: paid_at });
    }

    const booked = store.where('commission-entries', 'sales_id', sale.id);
    if (booked.length === 0) continue;
    const back = isClosed(sale.status) ? 1 : Math.min(1, (sale.refunded_amount - sale.refunded_delivery_fee) / basis);
    // The accrual is the first entry of a sale, as reversals are added only once it exists. Payout
    // entries carry no `sales_id`, so they never appear here.
    const [{ staff_id, amount: earned }] = booked;
    // Books only the difference from what is already in the ledger. With 5000 earned and half
    // refunded, the first run gives 5000 - 2500 - 5000 = -2500; the next gives 5000 - 2500 - 2500
    // = 0 and adds nothing.
    const amount = earned - Math.round(earned * back) - amountOf(booked);
    const note = isClosed(sale.status) ? 'Pesanan dibatalkan' : 'Refund';
    if (amount)
      store.add('commission-entries', { ...about, staff_id, type: 'REVERSAL', amount, note, occurred_at: sale.updated_at });
  }
}

/** Returns the commission of a staff member in a period, without payouts. */
export const netIn = (store: Store, shopRow: Row, days: Days, staffId: number): number =>
  amountOf(entriesIn(store, shopRow, days, staffId).filter((entry) => entry.type !== 'PAYOUT'));

/**
 * Writes the payout twice: as a negative ledger entry that lowers the balance, and as a record of
 * the period with a positive amount. The entry is dated `paid_at`, so it can fall outside the
 * period that it pays for.
 */
export function bookPayout(store: Store, shopRow: Row, payout: Days & Record<string, unknown> & { amount: number }): Row {
  const { from, to, amount, staff_id, note, paid_by_name, paid_at = new Date().toISOString() } = payout;
  const about = { shop_id: shopRow.id, staff_id, note };
  store.add('commission-entries', {
    ...about,
    type: 'PAYOUT',
    sales_no: null,
    basis_amount: null,
    amount: -amount,
    occurred_at: paid_at,
  });
  return store.add('commission-payouts', { ...about, period_from: from, period_to: to, amount, paid_by_name, paid_at });
}
