import { getRewardStatus, rewardLine, swatchOf } from './rules';

test.each([
  [' #d4af37 ', '#d4af37'],
  ['#FFF', '#FFF'],
  ['#D4AF3', undefined],
  ['gold', undefined],
])('the level colour "%s" is shown only if it is a valid hex colour', (color, swatch) => expect(swatchOf(color)).toBe(swatch));

test.each([
  [{ is_active: true, status: 0 }, true],
  [{ is_active: 0, status: 1 }, false],
  [{ is_active: null, status: 1 }, true],
])('a point reward with %j has the right state (active: %s)', (reward, active) =>
  expect(getRewardStatus({ id: 1, ...reward })).toBe(active),
);

const withCoupon = { coupon_id: 5, coupons: { coupon_name: 'Welcome' } };

test.each([
  [withCoupon, { reward_type: 'COUPON' }, 'Reward: Coupon Welcome'],
  [withCoupon, { reward_type: 'COUPON', coupon_id: 6 }, 'Reward: Coupon Lunch'],
  [withCoupon, { reward_type: 'COUPON', coupon_id: 7 }, 'Reward: Coupon #7'],
  [{}, { reward_type: 'COUPON' }, 'Reward not set'],
  [{}, { reward_type: 'POINT', qty: 50 }, 'Reward: 50 pts'],
  [{}, { reward_type: 'POINT', qty: 10, is_qty_percent: 1 }, 'Reward: 10% pts'],
  [withCoupon, { reward_type: 'POINT', qty: 0 }, 'Reward not set'],
])('the reward of a challenge with %j and %j reads "%s"', (challenge, reward, line) => {
  const wholeChallenge = { id: 1, ...challenge, reward: { mst_reward_challenge_id: 1, ...reward } };
  expect(rewardLine(wholeChallenge, [{ id: 6, coupon_name: 'Lunch' }], 'en')).toBe(line);
});
