import { useUserStore } from '@/pos/data/session';
import { useLiveEvents } from '@/pos/data/useLiveEvents';

/** Calls `onChange` when this order may have changed. If `change` is missing, `onChange` must re-read the order. */
export function useOrderEvents(salesId: number | undefined, onChange: (change?: { status?: string }) => void) {
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  useLiveEvents(shopId && salesId ? [`ORDER-STATUS-POS-${shopId}-${salesId}`] : [], onChange);
}
