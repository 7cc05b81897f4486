import { shopStore, useUserStore } from './session';

test('the data of a shop disappear when another user or shop signs in, but not when the token is renewed', () => {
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
