/*
 * Fills each shop with member levels and rewards, then registers the routes to manage them. The
 * setup reads customers, their spending and coupons from the store, so those must be there first.
 * Challenges are one list for all shops, and a shop's own reward points to a challenge by id. Two
 * routes here create and change such rewards, while `resource` registers the routes of the other
 * tables.
 */
import type { Context } from 'hono';
import { resource } from '../../resource';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import { one, type Row, type Store } from '../../store';
import { standingsIn } from './standing';

/** `below` is roughly the share of customers who have spent less than the level requires. */
const LEVELS: [name: string, color: string, below: number][] = [
  ['Silver', '#A8B0BA', 0.4],
  ['Gold', '#D4AF37', 0.7],
  ['Platinum', '#5B6C8F', 0.92],
];

const CHALLENGES = [
  ['Pesanan pertama', 'Selesaikan pesanan pertama di toko ini.'],
  ['Lengkapi profil', 'Isi nama, nomor HP, dan tanggal lahir.'],
  ['Tulis ulasan', 'Beri ulasan untuk produk yang sudah dibeli.'],
  ['Belanja lima kali', 'Selesaikan lima pesanan dalam satu bulan.'],
  ['Ulang tahun', 'Belanja di bulan ulang tahun.'],
];

function addLoyalty(store: Store, shopRow: Row) {
  // `row` is spread last, so a sample can replace the status, as the rewards with `status: 0` do.
  const add = (table: string, row: object) => store.add(table, { shop_id: shopRow.id, status: 1, ...row });
  const standingOf = standingsIn(store, shopRow);
  // The ascending order matters, because the levels below pick their limits by position in this
  // list.
  const spent = store
    .live('customers', 'shop_id', shopRow.id)
    .map((customer) => standingOf(customer).total_spent)
    .sort((a, b) => a - b);
  const [silver, gold, platinum] = LEVELS.map(([membership_name, color, below], i) => {
    // With 20 customers, Silver reads position 8. If that customer spent 260 000, the limit is
    // rounded down to 250 000. The `Math.max` keeps the limits at no less than 50 000, 100 000 and
    // 150 000 when little was spent. The shop needs at least one customer.
    const minimum_transaction = Math.max(i + 1, Math.floor(spent[Math.floor(spent.length * below)] / 50_000)) * 50_000;
    return add('memberships', { membership_name, color, grade: i + 1, minimum_transaction, membership_image_url: null });
  });

  // Taken by position, so each shop needs two live coupons in this order.
  const [percent, fixed] = store.live('coupons', 'shop_id', shopRow.id);
  const coupon = ({ id }: Row) => ({ reward_type: 'COUPON', coupon_id: id, qty: 1, expired_period: 30, notes: '' });
  const points = (qty: number) => ({ reward_type: 'POINT', coupon_id: null, qty, expired_period: 0, notes: '' });

  add('reward-memberships', { ...coupon(fixed), membership_id: silver.id, price_point: 300 });
  // Fields after the spread win: this reward gives 2 coupons, not the 1 that `coupon` sets.
  add('reward-memberships', { ...coupon(percent), membership_id: gold.id, qty: 2, price_point: 800 });
  add('reward-memberships', { ...points(250), membership_id: gold.id, price_point: 0, notes: 'Bonus naik level', status: 0 });
  add('reward-memberships', { ...points(1000), membership_id: platinum.id, price_point: 0 });

  add('reward-points', { ...coupon(fixed), qty: 3, price_point: 1200, notes: 'Promo akhir tahun', status: 0 });
  add('reward-points', { ...coupon(percent), price_point: 1000, expired_period: 0 });
  add('reward-points', { ...coupon(fixed), price_point: 500 });

  const plain = { is_qty_percent: 0, max_amount: 0 };
  // The ids 1 to 3 are written out, so they rely on the challenges being stored first and numbered
  // from 1.
  add('reward-challenges', { ...plain, ...coupon(percent), mst_reward_challenge_id: 1 });
  add('reward-challenges', { ...plain, ...points(100), mst_reward_challenge_id: 2 });
  add('reward-challenges', { ...plain, ...points(50), mst_reward_challenge_id: 3, status: 0 });
}

/** Member levels, rewards for points, and rewards for the platform's challenges. */
export const loyalty: Domain = (shop) => {
  const { api, store } = shop;
  for (const [challenge_name, description] of CHALLENGES)
    store.add('mst-reward-challenges', { challenge_name, description, coupon_id: null });
  for (const shopRow of store.rows('shops')) addLoyalty(store, shopRow);

  function checkCoupon({ reward_type, coupon_id }: Record<string, unknown>) {
    // Only a coupon whose `deleted_at` is null passes. An unknown id gives undefined, which also
    // differs from null and is refused.
    if (reward_type === 'COUPON' && store.find('coupons', coupon_id)?.deleted_at !== null)
      throw new Refusal(422, 'COUPON_INVALID', 'Kupon tidak ditemukan');
  }

  /** Returns the shop's reward for a challenge. Creates the reward at the first call. */
  function requestedReward(c: Context): Row {
    const shopRow = shop.caller(c).shop;
    const { id } = shop.rowFor(shopRow, 'mst-reward-challenges', c.req.param('id'));
    // The reward starts with status 0, so the first toggle of an unused challenge switches it on.
    return (
      store.live('reward-challenges', 'shop_id', shopRow.id).find((reward) => reward.mst_reward_challenge_id === id) ??
      store.add('reward-challenges', { shop_id: shopRow.id, mst_reward_challenge_id: id, status: 0 })
    );
  }
  api.post('/reward-challenges/toggle-activate/:id{[0-9]+}', (c) => {
    const reward = requestedReward(c);
    return c.json(ok(store.change(reward, { status: reward.status ? 0 : 1 })));
  });
  api.put('/reward-challenges/mst/:id{[0-9]+}', async (c) => {
    const reward = requestedReward(c);
    const body = await bodyOf(c);
    checkCoupon(body);
    // `shop_id` stands after the body, so a value sent by the client cannot move the reward to
    // another shop.
    return c.json(ok(store.change(reward, { ...body, shop_id: reward.shop_id })));
  });

  const coupons = one('coupons', 'coupon_id');
  resource(shop, 'memberships');
  resource(shop, 'reward-memberships', {
    links: { coupons, memberships: one('memberships', 'membership_id') },
    check: checkCoupon,
  });
  resource(shop, 'reward-points', { links: { coupons }, check: checkCoupon });
  resource(shop, 'mst-reward-challenges', { shared: true, links: { coupons } });
  // Read-only here because rewards for challenges change through the two routes above, which find
  // them by the challenge's id.
  resource(shop, 'reward-challenges', {
    readOnly: true,
    links: { mst_reward_challenges: one('mst-reward-challenges', 'mst_reward_challenge_id') },
  });
};
