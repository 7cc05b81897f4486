import { CommonActions, useNavigation } from '@react-navigation/native';
import { newCartSession } from '@/pos/cart/newCartSession';
import { buildNextOrderState } from '@/pos/navigation/nextOrder';

/** Returns a function that starts a new order, and removes the pages of the finished order from the history. */
export function useNextOrder() {
  const navigation = useNavigation();
  return function startNextOrder() {
    const params = { cart_session: newCartSession(), focusSearch: true };
    navigation.dispatch(({ routes }) => CommonActions.reset(buildNextOrderState({ routes }, { params })));
  };
}
