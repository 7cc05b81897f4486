import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { usePosCartStore } from '@/pos/cart/cartStore';
import { forgetOpenOrder, keepOnDevice } from '@/pos/cart/keptOrder';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';

/** After a restart, the till goes on with the order that this page shows. */
export function useKeptOrder(page: RootStackParams['AddOrderPosPage']) {
  const navigation = useNavigation();
  const { cart_session } = page;
  useEffect(() => keepOnDevice(page), [page]);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        if (!usePosCartStore.getState().unread) forgetOpenOrder(cart_session);
      }),
    [navigation, cart_session],
  );
}
