import { num } from '@/lib/numbers/number';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import type { CreditAccount } from '../credit/records';
import type { Amount, CreateSaleRequest, FnbOrderType } from '../records';
import type { SaleProduct } from './saleOptions';
import type { UnitPriceQuote } from './useLineUnitPrices';

/** `key` identifies a line while lines are added and removed. */
export type FormLine = { key: number; product_id: number | null; qty: string };

export const lineAfter = (lines: readonly FormLine[]): FormLine => ({
  key: (lines.at(-1)?.key ?? 0) + 1,
  product_id: null,
  qty: '1',
});

export const BLANK_SALE = {
  lines: [lineAfter([])],
  customer: null as number | null,
  payment: null as number | null,
  coupon: null as number | null,
  usePoints: false,
  orderType: 'DINE_IN' as FnbOrderType,
  table: null as number | null,
};
type SaleValues = typeof BLANK_SALE;
export type SaleForm = CrudForm<SaleValues>;

/** An empty quantity is sent as 1, so show and count it as 1. */
export const piecesOf = (line: FormLine): number => num(line.qty) || 1;

const readPrice = (amount: Amount | undefined) =>
  (amount ?? '') !== '' && Number.isFinite(Number(amount)) ? Number(amount) : undefined;

const cataloguePrice = (product: SaleProduct | undefined): number =>
  readPrice(product?.effective_price) ?? num(num(product?.is_discount) ? product?.discount_price : product?.price);

export function pricedLine(line: FormLine, product: SaleProduct | undefined, quote: UnitPriceQuote | null | undefined) {
  const [listPrice, qty] = [cataloguePrice(product), piecesOf(line)];
  const unitPrice = readPrice(quote?.unit_price) ?? listPrice;
  const { seller_id, product_category_id } = product ?? {};
  const isWholesale = qty > 1 && unitPrice < listPrice && !quote?.price_rule;
  const hasVariants = !!product?.has_variants;
  const { product_id } = line;
  const total_price = unitPrice * qty;
  return { unitPrice, qty, isWholesale, hasVariants, total_price, product_id, seller_id, product_category_id };
}
export type PricedLine = ReturnType<typeof pricedLine>;

/** Returns a refusal in the format of the back end. Leaves the check for overdue debts to the back end. */
export function creditRefusal(account: CreditAccount | null | undefined, requested: number) {
  if (!account) return { code: 'CREDIT_NO_ACCOUNT' };
  const { credit_limit, balance, available_credit: available, blocked_reason } = account;
  if (account.status === 'BLOCKED') return { code: 'CREDIT_BLOCKED', credit: { blocked_reason } };
  if (requested > num(available))
    return { code: 'CREDIT_LIMIT_EXCEEDED', credit: { credit_limit, balance, available, requested } };
}

export const saleRequest = (values: SaleValues, grandTotal: number, isFnb: boolean): CreateSaleRequest => ({
  customer_id: values.customer,
  payment_id: values.payment,
  coupon_id: values.coupon,
  delivery_id: null,
  delivery_fee: 0,
  total_transaction: grandTotal,
  grand_total: grandTotal,
  use_points: values.usePoints,
  ...(isFnb && { fnb: { order_type: values.orderType, fnb_table_id: values.orderType === 'DINE_IN' ? values.table : null } }),
  products: values.lines
    .filter((line) => line.product_id)
    .map((line) => ({ id: Number(line.product_id), qty: piecesOf(line), product_varian_id: null, notes: null })),
});
