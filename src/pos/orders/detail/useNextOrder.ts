import { CommonActions, useNavigation } from '@react-navigation/native';
import { newCartSession } from '@/pos/cart/newCartSession';
import { buildNextOrderState } from '@/pos/navigation/nextOrder';

/** From a finished sale straight to a fresh one, leaving the pages of the old one behind. */
export function useNextOrder() {
  const navigation = useNavigation();
  return function startNextOrder() {
    const params = { cart_session: newCartSession(), focusSearch: true };
    navigation.dispatch(({ routes }) => CommonActions.reset(buildNextOrderState({ routes }, { params })));
  };
}
