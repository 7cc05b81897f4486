/*
 * Keeps the money of sellers as a ledger to which entries are only added, and derives balances by
 * adding them up. After each change of an order, `bookSale` compares what the order should have
 * booked by now with what the ledger holds, and books the difference. It adds earnings first and
 * then reversals, both through `bookEntry`. Whether money is on hold is not stored as a flag: it
 * follows from `available_at` and the clock at the time of reading.
 */
import type { Context } from 'hono';
import { effectiveCommission } from '@/features/marketplace/sellers/rules';
import { sumOf } from '@/lib/numbers/number';
import { DAY } from '@/lib/time/dates';
import { isSold, linesOf } from '../../books/saleRecords';
import { Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

const OPEN_PAYOUTS = ['PENDING', 'REQUESTED', 'APPROVED'];

export const NEW_SELLER = {
  ...{ customer_id: null, email: '', phone: '', notes: '', status: 'ACTIVE', status_reason: null },
  ...{ commission_type: null, commission_value: null, default_meeting_url: null, verified_at: null },
  ...{ provider_cancel_count: 0, provider_no_show_count: 0 },
};

/**
 * `shop_id` comes last, so `fields` cannot put the seller into another shop.
 */
export const addSeller = (store: Store, shopRow: Row, fields: Record<string, unknown>): Row =>
  store.add('sellers', { ...NEW_SELLER, ...fields, shop_id: shopRow.id });

/** Returns the caller's shop. Throws if the caller is a staff member. */
export function ownedShop(shop: Shop, c: Context): Row {
  const caller = shop.caller(c);
  if (caller.user.auth_type === 'staff') throw new Refusal(403, 'ROLE_FORBIDDEN', 'Hanya pemilik toko');
  return caller.shop;
}

const amountOf = (rows: readonly Row[]) => sumOf(rows, 'amount');

/** Returns the ledger of a seller, the oldest entry first. */
export const ledgerOf = (store: Store, sellerId: number) => store.where('seller-ledger', 'seller_id', sellerId);
/**
 * An entry without `available_at` is not on hold: `Date.parse(null)` is `NaN`, and a comparison
 * with `NaN` is false.
 */
export const isOnHold = ({ available_at }: Row): boolean => Date.parse(available_at) > Date.now();

/** All changes of a seller's money go through this function. A payout is a `WITHDRAWAL` with a negative amount. */
export function bookEntry(store: Store, seller: Row, type: string, amount: number, about: Record<string, unknown> = {}): Row {
  // Adds up all earlier entries, so entries must be booked one after the other in the order in
  // which the ledger should show them. `about` can set columns such as `created_at`, but not the
  // amount or the balance, which are spread later.
  const balance_after = amountOf(ledgerOf(store, seller.id)) + amount;
  const blank = { sales_id: null, notes: null, available_at: null };
  return store.add('seller-ledger', {
    ...blank,
    ...about,
    shop_id: seller.shop_id,
    seller_id: seller.id,
    type,
    amount,
    balance_after,
  });
}

/** A requested payout still counts as `available` until it is paid. */
export function balanceOf(store: Store, seller_id: number) {
  const entries = ledgerOf(store, seller_id);
  // Negative entries on hold count too. A sale of 135,000 with a commission of -7,500 on the same
  // date gives 127,500 pending.
  const [total, pending] = [amountOf(entries), amountOf(entries.filter(isOnHold))];
  const payouts = store.where('seller-withdrawals', 'seller_id', seller_id);
  return {
    seller_id,
    available: total - pending,
    pending,
    total,
    withdrawn: Math.abs(amountOf(entries.filter(({ type }) => type === 'WITHDRAWAL'))),
    pending_withdrawals: amountOf(payouts.filter(({ status }) => OPEN_PAYOUTS.includes(status))),
  };
}

const entriesOf = (store: Store, seller: Row, sale: Row, type: string) =>
  ledgerOf(store, seller.id).filter((entry) => entry.sales_id === sale.id && entry.type === type);

function bookEarning(store: Store, seller: Row, sale: Row, lines: Row[], created_at: string) {
  const shopRow = store.find('shops', sale.shop_id)!;
  // Sellers pay for the discounts of their own coupons.
  const discount = store.find('coupons', sale.coupon_id)?.seller_id === seller.id ? sale.coupon_price : 0;
  // Everything earned from this order so far, not only the new part. If the lines have grown from
  // 50,000 to 160,000, then `fresh` is 110,000.
  const earned = sumOf(lines, 'total_price') - discount;
  const fresh = earned - amountOf(entriesOf(store, seller, sale, 'SALE'));
  // Returns before the commission is worked out, so a later change of the rate does not touch an
  // order whose income is already booked.
  if (fresh <= 0) return;
  const { seller_commission_type, seller_commission_value, seller_payout_hold_days: days } = shopRow;
  const { type, value } = effectiveCommission(seller, { seller_commission_type, seller_commission_value });
  // A flat commission counts per item: 2,500 for three items is 7,500. A percentage counts on the
  // earnings: 12.5 percent of 80,000 is 10,000. The commission is never more than the earnings.
  const commission = Math.min(earned, Math.round(type === 'FLAT' ? value * sumOf(lines, 'qty') : (earned * value) / 100));
  const available_at = days > 0 ? new Date(Date.parse(created_at) + days * DAY).toISOString() : null;
  const about = { sales_id: sale.id, notes: sale.sales_no, created_at, available_at };
  bookEntry(store, seller, 'SALE', fresh, about);
  // Booked commissions are negative, so the sum leaves only what is still due: 7,500 after an
  // earlier -5,000 gives 2,500.
  const due = commission + amountOf(entriesOf(store, seller, sale, 'COMMISSION'));
  if (due > 0) bookEntry(store, seller, 'COMMISSION', -due, about);
}

const REVERSED_BY = { SALE: 'REFUND', COMMISSION: 'COMMISSION_REFUND' };

/** Updates the ledgers of all sellers in an order after the order was paid, refunded or cancelled. Adds nothing twice. */
export function bookSale(store: Store, sale: Row, created_at = new Date().toISOString()) {
  const all = linesOf(store, sale);
  // Lines without a seller are skipped, and a seller with several lines is handled once.
  for (const id of new Set(all.map((line) => line.seller_id).filter(Boolean))) {
    const seller = store.find('sellers', id)!;
    const lines = all.filter((line) => line.seller_id === id);
    const booked = (type: string) => entriesOf(store, seller, sale, type);
    // Must come before the reversals, which read the entries that this call adds.
    if (isSold(sale)) bookEarning(store, seller, sale, lines, created_at);

    const refunded = sumOf(lines, (line) => (line.total_price * line.refunded_qty) / line.qty);
    // An order that is not sold is reversed completely. For a sold order, only the refunded part
    // of the value counts: one of three items is a third. The `|| 0` covers lines with a total of
    // zero, where the division gives `NaN`.
    const share = isSold(sale) ? refunded / sumOf(lines, 'total_price') || 0 : 1;
    for (const [type, reversal] of Object.entries(REVERSED_BY)) {
      // The reversal that should exist, minus the one already booked. For a sale of 135,000 and a
      // commission of -7,500, a third gives -45,000 and +2,500. If the order is then cancelled,
      // the sale still needs -135,000 + 45,000 = -90,000. When nothing is left, the result is zero
      // and no entry is added.
      const owed = -Math.round(amountOf(booked(type)) * share) - amountOf(booked(reversal));
      // Takes over the date of the original entry, so a reversal during the holding period lowers
      // `pending` and not `available`.
      const about = { sales_id: sale.id, notes: sale.sales_no, created_at, available_at: booked(type).at(-1)?.available_at };
      if (owed) bookEntry(store, seller, reversal, owed, about);
    }
  }
}
