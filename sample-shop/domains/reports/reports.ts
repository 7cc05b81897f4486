/*
 * Serves the two reports as GET routes, each for the shop of the caller and the days in the query.
 */
import { type Domain, ok } from '../../shop';
import { requestedDays } from './figures';
import { overviewOf } from './overview';
import { profitLossOf } from './profitLoss';

export const reports: Domain = (shop) => {
  const { api, store } = shop;
  api.get('/reports/overview', (c) => {
    const { shop: shopRow } = shop.caller(c);
    return c.json(ok(overviewOf(store, shopRow, requestedDays(c, shopRow))));
  });
  api.get('/reports/profit-loss', (c) => {
    const { shop: shopRow } = shop.caller(c);
    // Without `branch_id`, `Number(undefined)` is NaN, which `profitLossOf` takes as the whole
    // shop.
    return c.json(ok(profitLossOf(store, shopRow, requestedDays(c, shopRow), Number(c.req.query('branch_id')))));
  });
};
