import { useUserStore } from '@/pos/data/session';
import { useLiveEvents } from '@/pos/data/useLiveEvents';

/** Hears that one order's status has changed, sometimes with the new one. Deaf without an order. */
export function useOrderEvents(salesId: number | undefined, react: (change?: { status?: string }) => void) {
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  useLiveEvents(shopId && salesId ? [`ORDER-STATUS-POS-${shopId}-${salesId}`] : [], react);
}
