/*
 * Tests the rules of the referral pages that need no screen: checking and converting the settings,
 * describing the offer, choosing error texts, building the list path, and preparing the reports.
 * The settings tests start from one valid record, which `form` turns into form values with a few
 * changes, so each case shows just what matters to it.
 */
import { ApiError } from '@/core/api/envelope';
import { referralsPath } from './api';
import { codeLabel, referralErrorMessage } from './codes';
import type { ReferralSettings } from './records';
import { funnelRows, topReferrersFile } from './reports';
import { offerSentence, type RewardSide, type SettingsValues, settingsBody, settingsProblem, settingsValues } from './settings';

/**
 * The two limits differ on purpose for the tests: one is 0 and the other is null, and both must
 * survive the way through the form.
 */
const SETTINGS: ReferralSettings = {
  enabled: 1,
  referrer_reward_type: 'POINTS',
  referrer_points: 1500,
  referrer_coupon_id: null,
  referred_reward_type: 'COUPON',
  referred_points: 0,
  referred_coupon_id: 7,
  min_order_amount: 50_000,
  qualify_window_days: 30,
  hold_days: 3,
  require_delivered: 0,
  max_rewards_per_referrer_month: 0,
  max_rewards_total: null,
  budget_amount: 15_000,
  reward_expiry_days: 90,
  terms_text: null,
};
/**
 * The changes replace whole top-level values, so a changed `referrer` needs its type, points and
 * coupon together. `rewardOf` supplies them.
 */
const form = (changes: Partial<SettingsValues> = {}) => ({ ...settingsValues(SETTINGS), ...changes });
const rewardOf = (type: RewardSide['type'], points = '', couponId: number | null = null) => ({ type, points, couponId });
const noRewards = { referrer: rewardOf('NONE'), friend: rewardOf('NONE') };

// The cases sit on the edges of the ranges: 1 to 365 days for the window, 0 to 60 for the hold and
// 1 to 730 for the expiry. An empty hold is accepted, but an empty window is not. A programme
// without rewards is a problem only while it is enabled, whereas an incomplete reward is a problem
// even when it is disabled. If both sides are incomplete, the referrer is reported first. Points
// do not make up for a missing coupon, nor a coupon for missing points.
test.each<[Partial<SettingsValues>, string | undefined]>([
  [{ window: '1', hold: '', expiry: '730' }, undefined],
  [{ window: '365', hold: '60', expiry: '1' }, undefined],
  [{ window: '' }, 'window'],
  [{ window: '366' }, 'window'],
  [{ hold: '61' }, 'hold'],
  [{ expiry: '0' }, 'expiry'],
  [{ expiry: '731' }, 'expiry'],
  [noRewards, 'oneSide'],
  [{ ...noRewards, enabled: false }, undefined],
  [{ enabled: false, referrer: rewardOf('POINTS', '0', 7), friend: rewardOf('COUPON') }, 'referrer'],
  [{ friend: rewardOf('COUPON', '50') }, 'friend'],
])('the settings %j have the right error, or none', (changes, problem) => expect(settingsProblem(form(changes))).toBe(problem));

test('unedited settings are sent back unchanged, even if numbers and flags came as texts', () => {
  // The cast is needed because the type promises numbers, while the back end may send texts.
  const received = {
    ...SETTINGS,
    enabled: '1',
    require_delivered: '0',
    budget_amount: '15000.00',
  } as unknown as ReferralSettings;
  // Comparing the JSON texts is stricter than comparing objects: it also fails on a changed order
  // of the fields or on an `undefined` field. The budget "15000.00" must come back as the number
  // 15000.
  expect(JSON.stringify(settingsBody(settingsValues(received)))).toBe(JSON.stringify(SETTINGS));
});

test('only the fields of the chosen reward type are sent, and an empty limit is sent as "no limit"', () => {
  // Both sides still hold 9 points and coupon 4, as they do after a user has switched between
  // reward types. Only the coupon of the referrer may be sent.
  const values = form({
    referrer: rewardOf('COUPON', '9', 4),
    friend: rewardOf('NONE', '9', 4),
    minOrder: '',
    budget: '',
    terms: ' ',
  });
  // An empty minimum becomes 0, but an empty budget becomes null, because a budget of 0 would be a
  // limit.
  expect(settingsBody(values)).toMatchObject({
    referrer_points: 0,
    referrer_coupon_id: 4,
    referred_points: 0,
    referred_coupon_id: null,
    min_order_amount: 0,
    budget_amount: null,
    terms_text: null,
  });
});

test('the referral offer is described in one sentence', () => {
  // `\s` also matches a no-break space, which a formatted amount can have after "Rp".
  expect(offerSentence(form(), [{ id: 7, coupon_name: 'Hemat' }], 'id')).toMatch(
    /Rp\s50\.000.*1\.500 poin.*“Hemat”.*setelah 3 hari/,
  );
  // With no coupons loaded, the sentence falls back to "a coupon". A hold of 0 days reads "right
  // away" instead of a number.
  expect(offerSentence(form({ minOrder: '', hold: '0' }), [], 'en')).toMatch(/any amount.*1,500 points.*a coupon.*right away/);
});

/**
 * Puts the code and the details into the body of the error, where the classification and
 * `current_status` are read.
 */
const refusal = (status: number, code: string, message = '', details = {}) => new ApiError(message, status, { code, ...details });
// The cases cover the order of the checks. A code in small letters still counts, and a known code
// such as `NOT_FOUND` wins over the 403 status, which decides only for unknown codes. Without a
// server message, a validation error gets a general text.
test.each([
  [refusal(409, 'not_reviewable', 'x', { current_status: 'REWARDED' }), /now: Rewarded/],
  [refusal(409, 'NOT_REVIEWABLE'), /now: -/],
  [refusal(403, 'NOT_FOUND'), /not found/],
  [refusal(403, 'OTHER', 'x'), /^Only owners/],
  [refusal(403, 'VALIDATION_ERROR', 'Too many'), /^Too many$/],
  [refusal(422, 'VALIDATION_ERROR'), /not valid/],
  [new Error('No line'), /^No line$/],
  [null, /went wrong/],
])('an error on the referral pages has the right text (%#)', (error, words) =>
  expect(referralErrorMessage(error, 'en')).toMatch(words),
);

test('a code is translated only in the group of codes that it belongs to', () => {
  expect([codeLabel('en', 'fraud', 'SAME_PHONE'), codeLabel('en', 'reason', 'SAME_PHONE')]).toEqual([
    'Same phone number',
    'SAME_PHONE',
  ]);
});

// A filter that is empty, false or blank must leave no trace in the path.
test.each([
  [{ status: '', flagged: false, q: '  ' }, ''],
  [
    { q: ' coffee club ', referrerId: 4, flagged: true, status: 'PENDING' },
    '&status=PENDING&flagged=1&referrer_id=4&q=coffee+club',
  ],
])('the filter %j requests the right referrals', (filter, query) => {
  expect(referralsPath({ page: 2, perPage: 15, ...filter })).toBe(`referrals?page=2&per_page=15${query}`);
});

test('small numbers and a rate of 0 are visible in the funnel', () => {
  const rates = { visit_to_registered: 2.5, registered_to_ordered: 0, ordered_to_rewarded: null };
  // The largest count, 1000, sets the scale: 400 is 40 percent wide. 10 would be 1 percent and is
  // raised to 3, while a count of 0 gets no bar. The Indonesian locale turns 2.5 into "2,5".
  const rows = funnelRows({ shared: 1000, visits: 400, registered: 10, ordered: 0, rewarded: 0, rates }, 'id');
  expect(rows.map(({ width }) => width)).toEqual([100, 40, 3, 0, 0]);
  expect(rows.map(({ figure }) => figure)).toEqual(['1000', '400', '10 · 2,5%', '0 · 0%', '0']);
});

test('a name in the export cannot run as a formula, and missing values stay empty', () => {
  // The first name starts like a formula and contains a comma, so it needs an apostrophe in front
  // and quotes around it. The second row lacks most figures, which must stay empty, while the
  // zeros of the first row are written as 0.
  const rows = [
    { customer_id: 1, name: '=SUM(A1,2)', code: 'A1', invited: 3, ordered: 2, rewarded: 0, revenue: 90_000, reward_cost: 0 },
    { customer_id: 2, name: null, invited: 1 },
  ];
  // The file name holds just the first day of the range.
  expect(topReferrersFile(rows, { from: '2026-02-02', to: '2026-03-03' })).toEqual({
    name: 'referral-top-referrers-2026-02-02.csv',
    text: 'name,code,invited,ordered,rewarded,revenue,reward_cost\n"\'=SUM(A1,2)",A1,3,2,0,90000,0\n,,1,,,,',
  });
});
