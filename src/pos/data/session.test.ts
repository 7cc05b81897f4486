import { shopStore, useUserStore } from './session';

test('the next shop or user finds nothing of the last one; a renewed token changes nothing', () => {
  const { setUser } = useUserStore.getState();
  const { getState, setState } = shopStore(() => ({ kept: '' }));
  const kept = () => getState().kept;
  setUser({ token: 'a', user: { id: 1, shop_id: 1 } });
  setState({ kept: 'coupon' });
  setUser({ token: 'b', user: { id: 1, shop_id: 1 } });
  expect(kept()).toBe('coupon');
  setUser({ token: 'c', user: { id: 2, shop_id: 1 } });
  expect(kept()).toBe('');

  setState({ kept: 'order' });
  setUser({});
  expect(kept()).toBe('');
});
