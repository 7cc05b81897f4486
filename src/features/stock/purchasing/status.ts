import { num } from '@/lib/numbers/number';
import type { StatusTone } from '@/ui/bento/StatusChip';
import type { PoAction, PoPaymentStatus, PoStatus, PurchaseOrderRecord } from './records';

type PoFields<Field extends keyof PurchaseOrderRecord> = Pick<PurchaseOrderRecord, Field>;

export const PO_STATUS_TONE: Record<PoStatus, StatusTone> = {
  DRAFT: 'neutral',
  ORDERED: 'info',
  PARTIALLY_RECEIVED: 'warning',
  RECEIVED: 'success',
  CLOSED: 'lavender',
  CANCELED: 'danger',
};
export const PO_PAYMENT_TONE: Record<PoPaymentStatus, StatusTone> = { UNPAID: 'danger', PARTIAL: 'warning', PAID: 'success' };

export const poStatusKey = (status: PoStatus) => `po.status.${status}`;
export const poPaymentKey = (status: PoPaymentStatus) => `po.payment.${status}`;

/** Whether the back end allows this action on the order. The app does not decide this itself. */
export const poCan = (order: PoFields<'allowed_actions'> | null | undefined, action: PoAction): boolean =>
  Array.isArray(order?.allowed_actions) && order.allowed_actions.includes(action);

export const isPlacedOrder = ({ status }: PoFields<'status'>): boolean => status !== 'DRAFT' && status !== 'CANCELED';

const hasPassed = (day: string | null, today: string) => !!day && day.slice(0, 10) < today;

export const isPoLate = ({ status, expected_date }: PoFields<'status' | 'expected_date'>, today: string): boolean =>
  (status === 'ORDERED' || status === 'PARTIALLY_RECEIVED') && hasPassed(expected_date, today);

export const isPaymentOverdue = ({ payment_status, due_date }: PoFields<'payment_status' | 'due_date'>, today: string): boolean =>
  payment_status !== 'PAID' && hasPassed(due_date, today);

type Quantities = PoFields<'qty_ordered' | 'qty_received' | 'qty_canceled'>;

/** Cancelled goods do not count as ordered. */
export const receivedOf = ({ qty_ordered, qty_received, qty_canceled }: Quantities) => ({
  received: num(qty_received),
  ordered: Math.max(0, num(qty_ordered) - num(qty_canceled)),
});

/** Returns which share of the ordered goods was received, from 0 (nothing) to 1 (everything). */
export function receivedShare(order: Quantities): number {
  const { received, ordered } = receivedOf(order);
  return ordered === 0 ? Number(received > 0) : Math.min(1, received / ordered);
}
