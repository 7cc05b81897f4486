/*
 * Holds the requests for listing, renewing and quoting passes, with the shapes they send and
 * receive. Each request reports through a callback. The list request is also wrapped by
 * `perCustomer`, which yields the hook that screens read from and the function that invalidates
 * its values.
 */
import { rowsOf } from '@/lib/net/responseBody';
import { type Context, call, encodePathPart } from '@/pos/data/api';
import { perCustomer } from '@/pos/data/perCustomer';
import type { PosCallback } from '@/pos/data/request';
import type { PassQuoteLine, RedeemCartRow } from './passRedeem';
import { type CustomerPass, sortCustomerPasses } from './passRules';

type Id = number | string;

export type PassRenewal = { id?: number; sales_id?: number | null; sales_no?: string | null; sale?: { id?: number } | null };

export type PassQuoteRequest = {
  is_pos: true;
  customer_id: Id | null;
  carts: RedeemCartRow[];
  payment_id: Id | null;
  coupon_id: Id | null;
  use_points: boolean;
  delivery_id: Id | null;
};

type Amounts<Name extends string> = Partial<Record<Name, number>>;
export type PassQuoteTotals = Amounts<'subtotal' | 'pass_covered_amount' | 'service_charge_amount' | 'tax_amount'> &
  Amounts<'payment_fee' | 'delivery_fee' | 'coupon_discount' | 'points_spend' | 'grand_total' | 'pay_now'> & {
    /** False if passes pay for everything. */
    payment_required?: boolean;
  };

export type PassQuote = {
  totals?: PassQuoteTotals | null;
  /** `index` is the position of the row in the request's `carts`. */
  lines?: { index: number; customer_pass_id?: Id | null; line_amount?: number; passes?: PassQuoteLine[] }[];
};

/**
 * A `limit` that is missing, 0 or not a number becomes 20, while 50 stays 50. The customer id is
 * encoded because it goes straight into the query string.
 */
export const customerPasses = (callback: PosCallback<CustomerPass[]>, request: Context & { customerId: Id; limit?: number }) =>
  call(
    'get',
    `api/passes?customer_id=${encodePathPart(request.customerId)}&limit=${Number(request.limit) || 20}`,
    callback,
    request,
  );

export const createPassRenewal = (callback: PosCallback<PassRenewal>, context: Context, passId: Id) =>
  call('post', 'api/pass-renewals', callback, context, { body: { customer_pass_id: passId } });

/** Calculates how much of an order the customer's passes can pay. The passes stay unchanged. */
export const redeemQuote = (callback: PosCallback<PassQuote>, context: Context, body: PassQuoteRequest) =>
  call('post', 'api/pos/passes/redeem-quote', callback, context, { body });

/**
 * A failed or refused load passes on `undefined` instead of an empty list, so that a screen can
 * tell "could not load" from "no passes yet". Sorting happens here, and `CustomerPassesCard`
 * relies on it when it shows only the first pass.
 */
export const { useValue: useCustomerPasses, invalidate: invalidateCustomerPasses } = perCustomer<CustomerPass[]>((ask, done) =>
  customerPasses((passes, response, error) => {
    done(error || response?.status === false ? undefined : sortCustomerPasses(rowsOf(passes)));
  }, ask),
);
