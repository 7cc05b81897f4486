/*
 * Turns referral settings into form values and back, and words the offer as a sentence.
 * `settingsValues` makes text fields and switches from a record, `settingsProblem` checks them,
 * and `settingsBody` builds the request body from the same values. The type `SettingsValues` is
 * inferred from `settingsValues`, so a field added or renamed there changes what the other
 * functions accept. No function keeps state.
 */
import { t } from '@/core/i18n/translate';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { formatIdr } from '@/lib/numbers/money';
import { formatCount, num, wholeText, wholeUnlessMissing } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import '@/texts/customers/referral';
import type { ReferralSettings, RewardType } from './records';

/** The initial values, errors and request body of the settings form, and a sentence that describes the offer. */

/** The reward for the referrer or for the new customer. */
export type RewardSide = { type: RewardType; points: string; couponId: number | null };

/**
 * Any number other than 0 counts as on. `settingsBody` writes the switch back as 1 or 0.
 */
export const isRunning = (settings: Partial<ReferralSettings>): boolean => num(settings.enabled) !== 0;

/**
 * Gives each side a complete value: a missing type becomes `NONE`, a missing coupon becomes null,
 * and 0 points become an empty field instead of "0".
 */
const sideOf = (type?: RewardType | null, points?: unknown, couponId?: number | null): RewardSide => ({
  type: type ?? 'NONE',
  points: num(points) ? wholeText(points) : '',
  couponId: couponId ?? null,
});

export const settingsValues = (settings: Partial<ReferralSettings> = {}) => ({
  enabled: isRunning(settings),
  referrer: sideOf(settings.referrer_reward_type, settings.referrer_points, settings.referrer_coupon_id),
  friend: sideOf(settings.referred_reward_type, settings.referred_points, settings.referred_coupon_id),
  minOrder: wholeText(settings.min_order_amount),
  window: wholeText(settings.qualify_window_days),
  hold: wholeText(settings.hold_days),
  delivered: num(settings.require_delivered) !== 0,
  capMonth: wholeUnlessMissing(settings.max_rewards_per_referrer_month),
  capTotal: wholeUnlessMissing(settings.max_rewards_total),
  budget: wholeUnlessMissing(settings.budget_amount),
  expiry: wholeText(settings.reward_expiry_days),
  terms: settings.terms_text ?? '',
});

export type SettingsValues = ReturnType<typeof settingsValues>;

// The form keeps the points and the coupon when the user chooses another type.
const pointsOf = ({ type, points }: RewardSide) => (type === 'POINTS' ? num(points) : 0);
/**
 * A side with type `COUPON`, points "50" and coupon 7 is saved as 0 points and coupon 7. After a
 * switch to `POINTS`, the same side is saved as 50 points and no coupon.
 */
const couponOf = ({ type, couponId }: RewardSide) => (type === 'COUPON' ? couponId : null);
/**
 * Counts only the value that belongs to the chosen type, so a `POINTS` side with 0 points is
 * unfinished even if it still holds a coupon from an earlier choice.
 */
const isUnfinished = (side: RewardSide) => side.type !== 'NONE' && !pointsOf(side) && !couponOf(side);
/**
 * Both ends of the range are allowed. An empty text counts as 0, because `Number('')` is 0, so it
 * is outside 1 to 365 but inside 0 to 60.
 */
const isOutside = (text: string, min: number, max: number) => Number(text) < min || Number(text) > max;

/** Returns the first error of the form, as the last part of a text key: "window" means `referral.validation.window`. */
export function settingsProblem({ enabled, referrer, friend, window, hold, expiry }: SettingsValues) {
  if (isUnfinished(referrer)) return 'referrer';
  if (isUnfinished(friend)) return 'friend';
  // Two sides without a reward are an error only while the programme is on; when it is off, they
  // may both stay `NONE`.
  if (enabled && referrer.type === 'NONE' && friend.type === 'NONE') return 'oneSide';
  if (isOutside(window, 1, 365)) return 'window';
  if (isOutside(hold, 0, 60)) return 'hold';
  if (isOutside(expiry, 1, 730)) return 'expiry';
}

/**
 * Keeps "no limit entered" apart from a limit of 0: an empty text gives null, and "0" gives 0.
 */
const limitOf = (text: string) => (text.trim() ? num(text) : null);

/**
 * Converts without checking, so values that `settingsProblem` rejects would pass through here too.
 * Terms that consist only of spaces are sent as null.
 */
export const settingsBody = (values: SettingsValues): ReferralSettings => ({
  enabled: Number(values.enabled),
  referrer_reward_type: values.referrer.type,
  referrer_points: pointsOf(values.referrer),
  referrer_coupon_id: couponOf(values.referrer),
  referred_reward_type: values.friend.type,
  referred_points: pointsOf(values.friend),
  referred_coupon_id: couponOf(values.friend),
  min_order_amount: num(values.minOrder),
  qualify_window_days: num(values.window),
  hold_days: num(values.hold),
  require_delivered: Number(values.delivered),
  max_rewards_per_referrer_month: limitOf(values.capMonth),
  max_rewards_total: limitOf(values.capTotal),
  budget_amount: limitOf(values.budget),
  reward_expiry_days: num(values.expiry),
  terms_text: values.terms.trim() || null,
});

function rewardText(side: RewardSide, coupons: CouponOption[], locale: AppLocale): string {
  if (pointsOf(side)) return t(locale, 'referral.reward.points', { points: formatCount(pointsOf(side), locale) });
  if (side.type !== 'COUPON') return t(locale, 'referral.reward.nothing');
  // Compares the IDs as text, so that 7 and "7" match.
  const coupon = coupons.find(({ id }) => String(id) === String(side.couponId));
  // The side may have no coupon yet, or one that is not in `coupons`. The sentence then speaks of
  // a coupon without a name.
  if (!coupon) return t(locale, 'referral.reward.aCoupon');
  return t(locale, 'referral.reward.coupon', { name: coupon.coupon_name || `#${coupon.id}` });
}

/**
 * Works on form values instead of a stored record, so the sentence can follow edits before they
 * are saved. A minimum order or hold of 0 selects separate wording instead of showing the zero.
 */
export function offerSentence(values: SettingsValues, coupons: CouponOption[], locale: AppLocale): string {
  const minOrder = num(values.minOrder);
  const days = num(values.hold);
  return t(locale, 'referral.preview', {
    referrer: rewardText(values.referrer, coupons, locale),
    friend: rewardText(values.friend, coupons, locale),
    min: minOrder > 0 ? formatIdr(minOrder) : t(locale, 'referral.preview.anyOrder'),
    hold: days > 0 ? t(locale, 'referral.preview.afterHold', { days }) : t(locale, 'referral.preview.right'),
  });
}
