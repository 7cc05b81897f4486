import { type Domain, ok } from '../../shop';
import { daysAsked } from './figures';
import { overviewOf } from './overview';
import { profitLossOf } from './profitLoss';

export const reports: Domain = (shop) => {
  const { api, store } = shop;
  api.get('/reports/overview', (c) => {
    const { shop: own } = shop.caller(c);
    return c.json(ok(overviewOf(store, own, daysAsked(c, own))));
  });
  api.get('/reports/profit-loss', (c) => {
    const { shop: own } = shop.caller(c);
    return c.json(ok(profitLossOf(store, own, daysAsked(c, own), Number(c.req.query('branch_id')))));
  });
};
