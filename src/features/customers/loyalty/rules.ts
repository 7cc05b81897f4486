import { t } from '@/core/i18n/translate';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { REWARD_TYPE } from '@/core/shop/options';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { percentText } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import '@/texts/customers/loyalty';
import type { Challenge } from './challengesApi';
import type { MembershipReward, PointReward } from './rewardsApi';

export const isActive = (record: { status?: unknown }): boolean => isOn(record.status);

export const getRewardStatus = (reward: PointReward): boolean => isOn(reward.is_active ?? reward.status);

export const givesCoupon = (reward: { reward_type?: string | null }): boolean => reward.reward_type === REWARD_TYPE.COUPON;

/** Returns the colour of a level if it is a valid hex colour. The back end accepts any text as a colour. */
export const swatchOf = (color?: string | null): string | undefined => /^#([\da-f]{3}){1,2}$/i.exec(color?.trim() ?? '')?.[0];

export function levelRewardLabel({ memberships, reward_type }: MembershipReward, locale: AppLocale): string {
  const type = t(locale, `rewards.type.${reward_type}`) || reward_type || '-';
  return `${memberships?.membership_name || t(locale, 'levelRewards.noLevel')} · ${type}`;
}

export const pointRewardTitle = (reward: PointReward, locale: AppLocale): string =>
  reward.reward_description || reward.coupons?.coupon_name || reward.reward_type || t(locale, 'pointRewards.noCoupon');

export const challengeName = (challenge: Challenge, locale: AppLocale): string =>
  challenge.challenge_name || challenge.title || t(locale, 'challenges.untitled');

export function rewardLine({ reward, ...challenge }: Challenge, coupons: CouponOption[], locale: AppLocale): string {
  if (givesCoupon(reward)) {
    const id = num(reward.coupon_id || challenge.coupon_id);
    // `challenge.coupons` is the default coupon. If the shop has chosen another coupon, find its name in the list `coupons`.
    const defaultCouponName = id === num(challenge.coupon_id) && challenge.coupons?.coupon_name;
    const name = defaultCouponName || coupons.find((coupon) => num(coupon.id) === id)?.coupon_name || (id && `#${id}`);
    if (name) return t(locale, 'challenges.givesCoupon', { name });
  }
  if (reward.reward_type === REWARD_TYPE.POINT && num(reward.qty) > 0)
    return t(locale, 'challenges.givesPoints', {
      points: isOn(reward.is_qty_percent) ? percentText(reward.qty, locale) : num(reward.qty),
    });
  return t(locale, 'challenges.notSet');
}
