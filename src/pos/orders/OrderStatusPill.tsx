import { StatusPill } from '@/kit/Badges';
import { useShopType } from '@/pos/data/shopFacts';
import { orderStatusLabel, orderStatusTone } from '@/pos/orderKit/orderStatus';
import type { OfOrder } from './DetailCard';

export function OrderStatusPill({ order: { status } }: OfOrder) {
  const shopType = useShopType();
  return !!status && <StatusPill tone={orderStatusTone(status)} label={orderStatusLabel(status, shopType)} />;
}
