import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { type PosCartState, selectPosCartItemCount, usePosCartStore } from '@/pos/cart/cartStore';
import { forgetOpenOrder, keepOpenOrder } from '@/pos/cart/openOrder';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';

/** The device knows of the order that this page shows, from its first line until it is paid, put aside or left. */
export function useKeptOrder(page: RootStackParams['AddOrderPosPage'], customer_id: number | string | null) {
  const navigation = useNavigation();
  const { cart_session } = page;

  useEffect(() => {
    let noted: number | undefined;
    function note(cart: PosCartState) {
      const pieces = selectPosCartItemCount(cart);
      // A cart that nobody has read yet is not empty.
      const isKnown = cart.session === cart_session && (pieces > 0 || (cart.loaded && !cart.unread));
      if (!isKnown || pieces === noted) return;
      noted = pieces;
      if (pieces > 0) keepOpenOrder({ ...page, customer_id }, pieces);
      else forgetOpenOrder(cart_session);
    }
    note(usePosCartStore.getState());
    return usePosCartStore.subscribe(note);
  }, [page, cart_session, customer_id]);

  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        if (!usePosCartStore.getState().unread) forgetOpenOrder(cart_session);
      }),
    [navigation, cart_session],
  );
}
