import { couponErrorMessage, couponRuleLabels, getRemainingUses, serverTotalFromRefusal, shouldDropCoupon } from './couponRules';

const t = (text: string) => text;

test.each([
  [{ remaining_uses: 3.9 }, 3],
  [{ remaining_uses: -2 }, 0],
  [{ remaining_uses: '' }, null],
  [{ remaining_uses: 'abc' }, null],
  [{ id: 1, coupon_id: 1, coupons: { remaining_uses: '5' } }, 5],
  [{ id: 1, coupon_id: 1, remaining_uses: null, coupons: { remaining_uses: 5 } }, null],
  [null, null],
])('for %j, `getRemainingUses` returns %s', (row, remaining) => expect(getRemainingUses(row)).toBe(remaining));

test('the labels of a coupon contain its limits', () => {
  const coupon = { seller_id: 3, category_id: '7', first_order_only: 'shop', scope: { seller: { display_name: 'Bu $& Sari' } } };
  expect(couponRuleLabels(coupon, t)).toEqual(['Only for Bu $& Sari', 'Only for one category', 'First order only']);
  expect(couponRuleLabels({ seller_id: 0, category_id: 'x', first_order_only: 'ALWAYS' }, t)).toEqual([]);
});

const changed = (grand_total: unknown) => ({ code: 'COUPON_APP_UPDATE_REQUIRED', grand_total });
test.each([
  [{ message: ' Grand Total NOT match ' }, /^The total does not match/, null, false],
  [{ response: { data: { code: 'COUPON_FIRST_ORDER_ONLY' } } }, /from this seller\.$/, null, true],
  [{ code: 'COUPON_SCOPE_MISMATCH', grand_total: 5 }, /doesn't apply/, null, true],
  [changed(0), /server\. New total: Rp0$/, 0, false],
  [changed(-1), /New total: Rp-1$/, null, false],
  [changed(null), /server\.$/, null, false],
  [{ code: 'constructor', message: 'No' }, /^$/, null, false],
])('the refusal %j has the message %s and the total %s, and removes the coupon: %s', (refusal, text, total, dropped) => {
  expect(couponErrorMessage(refusal, t, { coupon: { first_order_only: 'SELLER' }, currency: 'Rp' })).toMatch(text);
  expect([serverTotalFromRefusal(refusal), shouldDropCoupon(refusal)]).toEqual([total, dropped]);
});
