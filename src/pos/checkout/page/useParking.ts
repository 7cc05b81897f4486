import { useState } from 'react';
import { usePosCartStore } from '@/pos/cart/cartStore';
import { type CartSwitch, parkPosCart, resumePosCart } from '@/pos/cart/parking';
import { PosAlerts, showShortToast } from '@/pos/data/alerts';

type Id = number | string;
type Order = { cart_session: string; customer_id?: Id | null };

export type Parking = ReturnType<typeof useParking>;

/** Putting the open order aside, and taking up a saved one. `show` hears which order is open after that. */
export function useParking(customerId: Id | null, show: (order: Order) => void) {
  const [busy, setBusy] = useState(false);

  async function change(step: () => Promise<CartSwitch>, failure: string, customer_id: Id | null = null) {
    setBusy(true);
    const outcome = await step();
    setBusy(false);
    if (outcome.ok) show({ cart_session: outcome.cart_session, customer_id });
    else PosAlerts.error(outcome.message, failure);
    return outcome.ok;
  }

  async function park() {
    const isParked = await change(() => parkPosCart(customerId), 'Could not save the order');
    if (isParked) showShortToast('Order saved');
    return isParked;
  }

  /** What is in the open order is parked first: nobody could find it again otherwise. */
  async function resume({ cart_session, customer_id }: Order) {
    const { session, visible } = usePosCartStore.getState();
    if (session === cart_session || (visible.length > 0 && !(await park()))) return;
    await change(() => resumePosCart(cart_session), 'Could not open the order', customer_id);
  }

  return { busy, park, resume };
}
