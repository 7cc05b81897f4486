/*
 * Shows an order's status as a colored pill, where a refund takes precedence over the status
 * itself.
 */
import { StatusPill } from '@/kit/Badges';
import { useShopType } from '@/pos/data/shopFacts';
import { isRefunded, orderStatusLabel, orderStatusTone } from '@/pos/orderKit/orderStatus';
import type { OrderProps } from './DetailCard';

export function OrderStatusPill({ order }: OrderProps) {
  const { status } = order;
  // This hook must stay above the early return, so that it runs on every render.
  const shopType = useShopType();
  if (isRefunded(order)) return <StatusPill tone="danger" label="Refunded" />;
  return !!status && <StatusPill tone={orderStatusTone(status)} label={orderStatusLabel(status, shopType)} />;
}
