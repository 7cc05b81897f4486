import { useUserStore } from '@/pos/data/session';
import { useLiveEvents } from '@/pos/data/useLiveEvents';

/** Calls `onChange` when the status of this order may have changed. After a lost connection, the new status is unknown. */
export function useOrderEvents(salesId: number | undefined, onChange: (change?: { status?: string }) => void) {
  const shopId = useUserStore(({ user }) => user.user?.shop_id);
  useLiveEvents(shopId && salesId ? [`ORDER-STATUS-POS-${shopId}-${salesId}`] : [], onChange);
}
