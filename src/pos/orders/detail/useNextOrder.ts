import { CommonActions, useNavigation } from '@react-navigation/native';
import { newCartSession } from '@/pos/cart/newCartSession';
import { buildNextOrderState } from '@/pos/navigation/nextOrder';

/** Starts a new order, and removes the pages of the finished one from the history. */
export function useNextOrder() {
  const navigation = useNavigation();
  return function startNextOrder() {
    const params = { cart_session: newCartSession(), focusSearch: true };
    navigation.dispatch(({ routes }) => CommonActions.reset(buildNextOrderState({ routes }, { params })));
  };
}
