import { type CreditAccount, creditErrorMessage, creditOption, isCreditRefusal } from '@/pos/credit/creditRules';
import type { CouponRecord } from '@/pos/data/couponRecord';
import { refusalMessage } from '@/pos/data/refusal';
import type { PosRequestError, PosResponse } from '@/pos/data/request';
import { serviceLocationRules } from '@/pos/orderKit/serviceLocation';
import { passErrorMessage } from '@/pos/passes/passTexts';
import type { Translate } from '@/pos/phrases/translate';
import { couponErrorMessage } from './coupons/couponRules';
import { formatTotal } from './totals';

/** The title of the alert after a refused order, and the text of a notice about an error without a message. */
export const ORDER_FAILED = 'Order failed';

export type Wording = { t: Translate; passWord: string; currency: string };

const serverMessage = (refusal: unknown, t: Translate) =>
  t(refusalMessage(refusal) || 'Please check your connection and try again.');

/** Returns why the back end has refused to price an order with passes. */
export const quoteRefusalText = (refusal: unknown, { t, passWord, currency }: Wording): string =>
  passErrorMessage(refusal, t, passWord) ||
  couponErrorMessage(refusal, t, { currency, formatMoney: formatTotal }) ||
  serverMessage(refusal, t);

type RefusedOrder = { response: PosResponse | null; error: PosRequestError | null };

/** Returns why the back end has refused an order. Considers errors about a coupon only if the order has a coupon. */
export function orderRefusalText({ response, error }: RefusedOrder, coupon: CouponRecord | undefined, wording: Wording): string {
  const { t, passWord, currency } = wording;
  const refusal = response ?? error;
  return (
    passErrorMessage(refusal, t, passWord) ||
    (isCreditRefusal(response) && creditErrorMessage(response, t, currency)) ||
    (coupon && couponErrorMessage(refusal, t, { coupon, currency, formatMoney: formatTotal })) ||
    serviceLocationRules.errorMessage(refusal, t) ||
    serverMessage(refusalMessage(refusal) ? refusal : { message: error?.message }, t)
  );
}

/** Returns why this amount cannot be sold on account, or '' if it can. */
export function creditObstacle(
  account: CreditAccount | null,
  graceDays: number,
  total: number,
  { t, currency }: Wording,
): string {
  const { show, shortBy, note, available } = creditOption({ account, graceDays, total });
  if (show && shortBy === 0) return '';
  const code = note
    ? { blocked: 'CREDIT_BLOCKED', overdue: 'CREDIT_OVERDUE', over_limit: 'CREDIT_LIMIT_EXCEEDED' }[note]
    : 'CREDIT_NO_ACCOUNT';
  return creditErrorMessage({ code, credit: { overdue_days: account?.overdue_days, available, requested: total } }, t, currency);
}
