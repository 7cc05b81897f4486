import { StatusPill } from '@/kit/Badges';
import { type OfOrder, useShopType } from './detail/DetailCard';
import { orderStatusLabel, orderStatusTone } from './orderStatus';

export function OrderStatusPill({ order: { status } }: OfOrder) {
  const shopType = useShopType();
  return !!status && <StatusPill tone={orderStatusTone(status)} label={orderStatusLabel(status, shopType)} />;
}
