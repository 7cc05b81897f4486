/*
 * Turns live events about new orders into notifications in the till's list. `useNewOrderNotices`
 * listens on the channel of the current shop and passes each event to `newOrderNotice`, which
 * builds the entry or returns null.
 */
import { formatTemplate } from '@/lib/text/fillTemplate';
import { useGlobalStore } from '@/pos/data/globalState';
import { useUserStore } from '@/pos/data/session';
import { useLiveEvents } from '@/pos/data/useLiveEvents';
import type { PosNotification } from '@/pos/notifications/notificationList';
import { useNotificationsStore } from '@/pos/notifications/notificationStore';
import { translateText } from '@/pos/phrases/translate';

type Customers = { fullname?: string | null };
type Sale = { id?: number | string | null; sales_no?: string | null; customers?: Customers | null };

/** The event of a new order. Some events contain the sale in `sales`. */
export type OrderSocketEvent = Sale & {
  sales_id?: number | string | null;
  salesNo?: string | null;
  customer_name?: string | null;
  sales?: Sale | null;
};

/**
 * Looks for each value in several places and takes the first that is not empty; `||` also skips 0
 * and empty text. `{ sales: { id: 57 } }` has no number and no customer, so it becomes "Order #57
 * created".
 */
export function newOrderNotice(event: OrderSocketEvent, language?: string, now = new Date()): PosNotification | null {
  const { sales } = event;
  const id = event.id || event.sales_id || sales?.id;
  const number = event.sales_no || sales?.sales_no || event.salesNo;
  // Without an id or a number the text could not name the order, so there is no notification.
  if (!id && !number) return null;
  const customer = event.customer_name || event.customers?.fullname || sales?.customers?.fullname;
  const message = customer ? 'Order {label} from {customer}' : 'Order {label} created';
  return {
    id: `order-${id || number}-${now.getTime()}`,
    type: 'new_order',
    title: 'New Order',
    message: formatTemplate(translateText(message, language), { label: number || `#${id}`, customer: customer ?? '' }),
    ...(id && { sales_id: Number(id) }),
    ...(number && { sales_no: String(number) }),
    created_at: now.toISOString(),
    read: false,
    raw: event,
  };
}

export function useNewOrderNotices() {
  const signedInShopId = useUserStore(({ user }) => user.user?.shop_id ?? user.shop_id);
  const shownShopId = useGlobalStore(({ state }) => state.shop_id ?? state.id);
  // The signed-in user's shop wins over the shop on display. With neither, the list of channels is
  // empty.
  const shopId = signedInShopId ?? shownShopId;
  useLiveEvents<OrderSocketEvent>(shopId ? [`ORDER-NEW-${shopId}`] : [], (order) => {
    // Reads the language when the event arrives, so the text follows the current setting without
    // this hook subscribing to it.
    const notice = order && newOrderNotice(order, useGlobalStore.getState().state.language);
    if (notice) useNotificationsStore.getState().addNotification(notice);
  });
}
