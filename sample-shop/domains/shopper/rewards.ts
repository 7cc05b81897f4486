/*
 * Keeps the points of shoppers and hands out rewards for them. Signed-in shoppers can list their
 * history and the shop's active rewards, exchange points for a coupon, or claim the reward of a
 * membership level. Changes of points are written to the point history, coupons are counted per
 * customer, and claims are stored so that a level reward is given once. An order hook adds the
 * points that a sale has spent.
 */
import type { Context } from 'hono';
import { onOrder } from '../../books/orderHooks';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { type Domain, ok, Refusal } from '../../shop';
import { one, type Row } from '../../store';
import { profileOf, shopperOf } from '../accounts/shopperSession';

/**
 * These names must match the relations linked below, because they are sent to the list as its
 * relations. The part after a dot is a relation of the linked row.
 */
const REFERENCES = '[sales_earns,sales_spends,reward_memberships.memberships,reward_points.coupons]';

/** The points of a shopper with their history, and the rewards for points, levels and challenges. */
export const shopperRewards: Domain = (shop) => {
  const { api, store } = shop;
  store.link('point-histories', {
    sales_earns: one('sales', 'sales_id_earn'),
    sales_spends: one('sales', 'sales_id_spend'),
    reward_memberships: one('reward-memberships', 'reward_membership_id'),
    reward_points: one('reward-points', 'reward_point_id'),
  });
  store.link('reward-challenges', { coupons: one('coupons', 'coupon_id') });
  // The sign of the points picks the type, and the amount is stored without it: -50 becomes SPEND
  // with 50. The fields in `about` come last, so they can also set `created_at`. The customer's
  // balance is not touched here, so callers change it themselves.
  const writeDown = ({ id, shop_id }: Row, points: number, about: object) =>
    store.add('point-histories', {
      shop_id,
      customer_id: id,
      type: points > 0 ? 'EARN' : 'SPEND',
      amount: Math.abs(points),
      ...about,
    });
  // Customers who start with points get one old bonus entry, so that their history accounts for
  // the balance.
  for (const customer of store.rows('customers'))
    if (customer.points > 0) writeDown(customer, customer.points, { source: 'BONUS', created_at: hoursAgo(900) });

  // A customer has one row per coupon. Getting the same coupon again raises its count: a row with
  // 2 and a reward of 3 gives 5.
  function give(customer: Row, { coupon_id, qty }: Row) {
    const claimed = store.rows('coupon-customers').find((row) => row.customer_id === customer.id && row.coupon_id === coupon_id);
    if (claimed) claimed.total_count += qty;
    else store.add('coupon-customers', { shop_id: customer.shop_id, customer_id: customer.id, coupon_id, total_count: qty });
  }

  // `$relations` is set after the query of the request, so a caller cannot ask for other
  // relations.
  const listed = (c: Context, table: string, rows: Row[], $relations: string): Row[] =>
    listRows(store, table, rows, new URLSearchParams({ ...c.req.query(), $relations })).data;
  const active = (c: Context, table: string) =>
    store.live(table, 'shop_id', shopperOf(shop, c).shopRow.id).filter(({ status }) => status);
  // Looks only among the active rewards of the shopper's shop, so the id of another shop's reward
  // or of one that is switched off gives a 404.
  function requestedReward(c: Context, table: string): Row {
    const reward = active(c, table).find(({ id }) => id === Number(c.req.param('id')));
    if (!reward) throw new Refusal(404, 'NOT_FOUND', 'Hadiah tidak ditemukan');
    return reward;
  }
  const hasClaimed = (customer: Row, reward: Row) =>
    store.where('reward-claims', 'customer_id', customer.id).some(({ reward_id }) => reward_id === reward.id);

  api.get('/web/:shop/point-histories', (c) => {
    const rows = store.where('point-histories', 'customer_id', shopperOf(shop, c).customer.id);
    return c.json(ok(listed(c, 'point-histories', [...rows], REFERENCES)));
  });
  for (const [table, relations] of Object.entries({ 'reward-points': '[coupons]', memberships: '[]' }))
    api.get(`/web/:shop/${table}`, (c) => c.json(ok(listed(c, table, active(c, table), relations))));
  api.get('/web/:shop/reward-memberships', (c) => {
    const { customer } = shopperOf(shop, c);
    const rewards = listed(c, 'reward-memberships', active(c, 'reward-memberships'), '[coupons]');
    return c.json(ok(rewards.map((reward) => ({ ...reward, is_claimed: hasClaimed(customer, reward) }))));
  });
  api.get('/web/:shop/reward-challenges', (c) => {
    const rewards = listed(c, 'reward-challenges', active(c, 'reward-challenges'), '[coupons,mst_reward_challenges]');
    const titled = (task: Row) => ({ ...task, title: task.challenge_name });
    return c.json(ok(rewards.map((reward) => ({ ...reward, mst_reward_challenges: titled(reward.mst_reward_challenges) }))));
  });

  api.post('/web/:shop/reward-points/exchange/:id{[0-9]+}', (c) => {
    const { customer } = shopperOf(shop, c);
    const reward = requestedReward(c, 'reward-points');
    // This check must come before the subtraction, which has no lower limit of its own. Exactly
    // enough points will do: 100 points and a price of 100 leave 0.
    if (customer.points < reward.price_point) throw new Refusal(422, 'POINTS_SHORT', 'Poin tidak cukup');
    customer.points -= reward.price_point;
    give(customer, reward);
    return c.json(ok(writeDown(customer, -reward.price_point, { source: 'EXCHANGE', reward_point_id: reward.id })));
  });

  api.post('/web/:shop/reward-memberships/claim/:id{[0-9]+}', (c) => {
    const { customer } = shopperOf(shop, c);
    const reward = requestedReward(c, 'reward-memberships');
    if (hasClaimed(customer, reward)) throw new Refusal(422, 'REWARD_CLAIMED', 'Hadiah ini sudah diklaim');
    if (profileOf(store, customer).total_transaction < store.find('memberships', reward.membership_id)?.minimum_transaction)
      throw new Refusal(422, 'LEVEL_NOT_REACHED', 'Level ini belum tercapai');
    // A coupon reward changes only the coupon count. For other types, `qty` is a number of points,
    // so the balance and the history change together.
    if (reward.reward_type === 'COUPON') give(customer, reward);
    else {
      customer.points += reward.qty;
      writeDown(customer, reward.qty, { source: 'MEMBERSHIP', reward_membership_id: reward.id });
    }
    // `hasClaimed` looks for this row, so without it the same reward could be claimed again.
    return c.json(ok(store.add('reward-claims', { customer_id: customer.id, reward_id: reward.id })));
  });

  onOrder(shop, {
    placed({ customer }, sale) {
      // Sales without a customer or without spent points leave no entry. Only the history is
      // written here, not the balance.
      if (customer && sale.points_spend > 0)
        writeDown(customer, -sale.points_spend, { source: 'ORDER', sales_id_spend: sale.id });
      return undefined;
    },
  });
};
