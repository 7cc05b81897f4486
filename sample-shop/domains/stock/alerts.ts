/*
 * Lists the stock alerts of the caller's shop, for one branch or for all if no branch is given,
 * with separate totals for rows that are out and rows that are low.
 */
import { stockAlerts } from '../../books/stockLevels';
import { type Domain, ok } from '../../shop';

export const stock: Domain = (shop) => {
  shop.api.get('/stock-alerts', (c) => {
    const branch = Number(c.req.query('branch_id'));
    const rows = stockAlerts(shop.store, shop.caller(c).shop).filter((row) => !branch || row.branch_id === branch);
    const total_out = rows.filter((row) => row.is_out).length;
    return c.json(ok(rows, { meta: { total_out, total_low: rows.length - total_out } }));
  });
};
