import { num } from '@/lib/numbers/number';

export type PosPaymentMethod = {
  id: number | string;
  fee?: number | string | null;
  mst_payment_id?: number | string | null;
  code?: string | null;
  mst_payments?: {
    id?: number | string;
    code?: string | null;
    payment_name?: string | null;
    url?: string | null;
    mst_payment_provider_id?: number | string | null;
  } | null;
};

export type PaymentFlow = 'cash' | 'qris' | 'other';

/** A payment method, or the payment record of an order. */
type Payment = (Partial<PosPaymentMethod> & { payments?: Pick<PosPaymentMethod, 'mst_payment_id'> | null }) | null | undefined;

/**
 * The back end's ids of the payment methods with a page of their own. "Pay now" opens the page (`howToPay.ts`). After a sale, only
 * the page for QRIS opens by itself (`TransactionDetailPage.tsx`).
 */
export const PAYMENT_KIND = { cash: 1, bankTransfer: 2, virtualAccount: 9, paymentLink: 10, automaticQris: 11 };

export const paymentCode = (payment: Payment): string => String(payment?.mst_payments?.code ?? payment?.code ?? '').toLowerCase();

export const isCashPayment = (payment: Payment): boolean =>
  paymentCode(payment) === 'cash' ||
  [payment?.mst_payments?.id, payment?.mst_payment_id].some((id) => Number(id) === PAYMENT_KIND.cash) ||
  /cash|tunai/i.test(payment?.mst_payments?.payment_name ?? '');

export function getPaymentFlow(payment: Payment): PaymentFlow {
  if (isCashPayment(payment)) return 'cash';
  const methodId = num(payment?.mst_payment_id ?? payment?.mst_payments?.id ?? payment?.payments?.mst_payment_id);
  const isNamedQris = /qris/i.test(`${paymentCode(payment)} ${payment?.mst_payments?.payment_name ?? ''}`);
  return methodId === PAYMENT_KIND.automaticQris || isNamedQris ? 'qris' : 'other';
}

export const MAX_CASH_DIGITS = 12;

/** Returns the typed amount after a press on a key of the keypad. `key` is one or more digits, "back" or "clear". */
export function applyCashKey(text: unknown, key: string): string {
  const digits = String(text ?? '').replace(/\D/g, '');
  if (key === 'clear') return '';
  if (key === 'back') return digits.slice(0, -1);
  return /^\d+$/.test(key) ? (digits + key).replace(/^0+/, '').slice(0, MAX_CASH_DIGITS) : digits;
}

/** Returns a negative amount if the customer has not given enough money. */
export const computeChange = (received: unknown, due: unknown): number => num(received) - num(due);

type Tender = { isCash: boolean; cashReceived: unknown; amountDue: unknown };
export const isCashTendered = ({ isCash, cashReceived, amountDue }: Tender): boolean =>
  isCash && num(amountDue) > 0 && computeChange(cashReceived, amountDue) >= 0;

/** Returns the milliseconds until an unpaid order is checked again, or null to stop the checks after 15 minutes. */
export function nextPaymentPollDelay(elapsedMs: unknown): number | null {
  const elapsed = num(elapsedMs);
  if (elapsed < 120_000) return 3000;
  return elapsed < 900_000 ? 6000 : null;
}

const SETTLED_STATUSES: unknown[] = ['PAID', 'ON-DELIVERY', 'DELIVERED', 'CANCELED', 'PAYMENT-EXPIRED'];
export const isPaymentSettled = (status: unknown): boolean => SETTLED_STATUSES.includes(status);
