import { isRecord, type JsonRecord } from '@/lib/net/http';
import { num } from '@/lib/numbers/number';
import { couponDiscount, isLimitedCoupon, isScopedCoupon, lineMatchesCoupon, scopeId, takesMoneyOff } from '@/lib/sale/coupon';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { CouponRecord, CustomerCoupon } from '@/pos/data/couponRecord';
import { refusalBody, refusalCode, refusalMessage } from '@/pos/data/refusal';
import { getCartSubtotal, type PricedLine } from '@/pos/goods/prices';
import type { Translate } from '@/pos/phrases/translate';

type Coupon = CouponRecord | null | undefined;

export const COUPON_TYPE_PERCENT = 2;

export const getCouponPrice = (coupon: Coupon, base: unknown): number => couponDiscount(coupon, num(base));
export const hasCouponCap = (coupon: Coupon): boolean => num(coupon?.max_amount) > 0;

const numberOrNull = (value: unknown): number | null =>
  value === null || value === '' || !Number.isFinite(Number(value)) ? null : Number(value);

/** Returns how often the coupon can still be used, or null without a limit. Looks in `row` first, then in `row.coupons`. */
export function getRemainingUses(row: Coupon | CustomerCoupon): number | null {
  const remaining = numberOrNull(
    row?.remaining_uses === undefined ? (row as CustomerCoupon)?.coupons?.remaining_uses : row.remaining_uses,
  );
  return remaining === null ? null : Math.max(0, Math.trunc(remaining));
}

export const isCouponExhausted = (row: Coupon | CustomerCoupon): boolean => getRemainingUses(row) === 0;

export function firstOrderMode(coupon: Coupon): 'NONE' | 'SHOP' | 'SELLER' {
  const mode = String(coupon?.first_order_only).toUpperCase();
  return mode === 'SHOP' || mode === 'SELLER' ? mode : 'NONE';
}

export type SoldLine = PricedLine & { product_id?: unknown; products?: JsonRecord | null; product?: JsonRecord | null };
const lineProduct = ({ product_id, products, product }: SoldLine): JsonRecord => ({ id: product_id, ...(products ?? product) });
type Order = {
  coupon: Coupon;
  lines: readonly SoldLine[];
  subtotal: number;
  multivendor?: boolean;
};

/** Returns the discount of a coupon. If the coupon is only for some goods, `base` is the subtotal of these goods. */
export function getOrderCouponQuote({ coupon, lines, subtotal, multivendor }: Order) {
  if (!isRecord(coupon))
    return { scoped: false, base: subtotal, discount: 0, mismatch: false, isTooSmall: false, matchingCount: 0 };
  const scoped = isLimitedCoupon(coupon);
  const matching = lines.filter((line) => lineMatchesCoupon(coupon, lineProduct(line), { multivendor }));
  const base = scoped ? getCartSubtotal(matching) : subtotal;
  const mismatch = scoped && takesMoneyOff(coupon) && matching.length === 0;
  const isTooSmall = !mismatch && base < num(coupon.minimum_transaction);
  return { scoped, base, discount: getCouponPrice(coupon, base), mismatch, isTooSmall, matchingCount: matching.length };
}

/** The back end requires the till's total if a coupon takes money off the goods of one seller or category. */
export const orderGrandTotalField = ({
  couponId,
  coupon,
  amountDue,
}: {
  couponId: unknown;
  coupon: Coupon;
  amountDue: unknown;
}) =>
  (couponId && isScopedCoupon(coupon) && takesMoneyOff(coupon) ? { grand_total: num(amountDue) } : {}) as {
    grand_total?: number;
  };

export function couponRuleLabels(coupon: Coupon, translate: Translate): string[] {
  const onlyFor = (name: string | null | undefined, fallback: string) =>
    name ? formatTemplate(translate('Only for {name}'), { name }) : translate(fallback);
  const labels: string[] = [];
  if (scopeId(coupon?.seller_id)) labels.push(onlyFor(coupon?.scope?.seller?.display_name, 'Only for one seller'));
  if (scopeId(coupon?.category_id)) labels.push(onlyFor(coupon?.scope?.category?.name, 'Only for one category'));
  if (firstOrderMode(coupon) !== 'NONE') labels.push(translate('First order only'));
  return labels;
}

export const ERROR_MESSAGES = {
  COUPON_LOGIN_REQUIRED: 'Pick a customer first to use this coupon.',
  COUPON_FIRST_ORDER_ONLY: "This coupon is only for the customer's first order in this shop.",
  COUPON_FIRST_ORDER_ONLY_SELLER: "This coupon is only for the customer's first order from this seller.",
  COUPON_SCOPE_MISMATCH: "This coupon doesn't apply to the items in this order.",
  COUPON_APP_UPDATE_REQUIRED: 'The total for this coupon changed on the server.',
  GRAND_TOTAL_MISMATCH: 'The total does not match the server. Check the cart and pay again.',
};

export function couponErrorCode(refusal: unknown): keyof typeof ERROR_MESSAGES | '' {
  const code = refusalCode(refusal);
  if (Object.hasOwn(ERROR_MESSAGES, code)) return code as keyof typeof ERROR_MESSAGES;
  return refusalMessage(refusal).trim().toLowerCase() === 'grand total not match' ? 'GRAND_TOTAL_MISMATCH' : '';
}

const requiredTotal = (refusal: unknown): number | null =>
  couponErrorCode(refusal) === 'COUPON_APP_UPDATE_REQUIRED' ? numberOrNull(refusalBody(refusal).grand_total) : null;

type Wording = { coupon?: Coupon; currency?: string; formatMoney?: (amount: number) => string };

/** Returns '' if the refusal is about neither the coupon nor the total. */
export function couponErrorMessage(refusal: unknown, translate: Translate, wording: Wording = {}): string {
  const { coupon, currency = '', formatMoney = (amount) => amount.toLocaleString() } = wording;
  const code = couponErrorCode(refusal);
  if (!code) return '';
  const isSellerRule = code === 'COUPON_FIRST_ORDER_ONLY' && firstOrderMode(coupon) === 'SELLER';
  const text = translate(ERROR_MESSAGES[isSellerRule ? 'COUPON_FIRST_ORDER_ONLY_SELLER' : code]);
  const total = requiredTotal(refusal);
  return total === null ? text : `${text} ${translate('New total')}: ${currency}${formatMoney(total)}`;
}

/** Whether the back end refused the order because the coupon does not apply to this order. */
export const shouldDropCoupon = (refusal: unknown): boolean =>
  ['COUPON_FIRST_ORDER_ONLY', 'COUPON_SCOPE_MISMATCH'].includes(couponErrorCode(refusal));

export const couponNeedsCustomer = (couponId: unknown, customerId: unknown): boolean => !!couponId && !customerId;

/** Returns the total at which the back end would accept the order. */
export function serverTotalFromRefusal(refusal: unknown): number | null {
  const total = requiredTotal(refusal);
  return total !== null && total >= 0 ? total : null;
}
