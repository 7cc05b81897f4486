import { useState } from 'react';
import { usePosCartStore } from '@/pos/cart/cartStore';
import { keepPutAside } from '@/pos/cart/keptOrder';
import { type CartSwitch, parkPosCart, resumePosCart } from '@/pos/cart/parking';
import { PosAlerts, showShortToast } from '@/pos/data/alerts';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';

type Page = RootStackParams['AddOrderPosPage'];

export type Parking = ReturnType<typeof useParking>;

/** Putting the open order aside, and taking up a saved one. `show` hears with what the page goes on after that. */
export function useParking(page: Page, show: (next: Page) => void) {
  const [busy, setBusy] = useState(false);

  async function change(step: () => Promise<CartSwitch>, failure: string, order?: Page) {
    setBusy(true);
    const outcome = await step();
    setBusy(false);
    if (outcome.ok) show({ ...order, cart_session: outcome.cart_session });
    else PosAlerts.error(outcome.message, failure);
    return outcome.ok;
  }

  async function park() {
    async function save() {
      const outcome = await parkPosCart(page.customer_id);
      if (outcome.ok) await keepPutAside(page);
      return outcome;
    }
    const isParked = await change(save, 'Could not save the order');
    if (isParked) showShortToast('Order saved');
    return isParked;
  }

  /** What is in the open order is parked first: nobody could find it again otherwise. */
  async function resume(order: Page) {
    const { cart_session } = order;
    const { session, visible } = usePosCartStore.getState();
    if (session === cart_session || (visible.length > 0 && !(await park()))) return;
    await change(() => resumePosCart(cart_session), 'Could not open the order', order);
  }

  return { busy, park, resume };
}
