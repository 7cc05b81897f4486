/*
 * Answers a staff member's question about the commission on their own sales, in total and per day.
 * `figuresOf` turns each sale into amounts, and `totalsBy` adds them up by key. The results are
 * worked out anew for each request and not stored.
 */
import { shopToday } from '@/lib/dates';
import { type Domain, ok, Refusal } from '../shop';
import type { Row } from '../store';
import { dayOfSale, ordersIn, totalsBy } from './figures';
import { isSold } from './saleRecords';

/** Every sample shop pays this share of the goods that a staff member sells. Nothing is paid out yet. */
const SHARE = 0.02;

/**
 * Delivery and the fee earn nothing. A gross total of 110,000 with 8,000 for delivery and a fee of
 * 2,000 earns 2,000. A refund of 25,000 that includes 5,000 for delivery takes back 400, which
 * leaves 1,600. Rounding happens per sale, before the sums.
 */
function figuresOf(sale: Row) {
  const earned = Math.round(SHARE * (sale.gross_total - sale.delivery_fee - sale.fee));
  const reversed = Math.round(SHARE * (sale.refunded_amount - sale.refunded_delivery_fee));
  return { sales_count: 1, earned, reversed, net: earned - reversed, paid: 0 };
}

export const commission: Domain = (shop) => {
  shop.api.get('/my-commission', (c) => {
    const { shop: own, user } = shop.caller(c);
    if (!user.staff_role || user.staff_role === 'KITCHEN')
      throw new Refusal(403, 'ROLE_FORBIDDEN', 'Akun ini tidak punya komisi');
    const today = shopToday(own.timezone);
    const { from = today, to = today } = c.req.query();
    const sold = ordersIn(shop.store, own, { from, to }).filter((sale) => isSold(sale) && sale.sold_by_name === user.staff_name);

    const who = { staff_id: user.id, staff_name: user.staff_name };
    // The key is the same for all sales, so there is one entry, or none if nothing was sold. The
    // defaults below turn the empty case into zeros.
    const staff = totalsBy(sold, () => user.id, figuresOf).map(([, sum]) => ({ ...who, ...sum, balance_owed: sum.net }));
    const periods = totalsBy(sold, (sale) => dayOfSale(own, sale), figuresOf).map(([bucket, sum]) => ({
      bucket,
      group: 'day',
      ...who,
      ...sum,
    }));
    const { earned = 0, reversed = 0, net = 0, paid = 0, balance_owed = 0 } = staff[0] ?? {};
    return c.json(ok({ totals: { earned, reversed, net, paid, balance_owed }, staff, periods }));
  });
};
