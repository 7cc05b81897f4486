import { act, renderHook } from '@testing-library/react-native';
import { ordersChanged } from './placedOrders';
import { useUserStore } from './session';
import { useOrderChanges } from './useOrderChanges';

test('the orders are re-read after an order of this till, but not when the user signs out', () => {
  const { setUser } = useUserStore.getState();
  setUser({ token: 'a', user: { id: 1, shop_id: 1 } });
  const reread = jest.fn();
  renderHook(() => useOrderChanges(reread));
  act(ordersChanged);
  expect(reread).toHaveBeenCalledTimes(1);
  act(() => setUser({}));
  expect(reread).toHaveBeenCalledTimes(1);
});
