import { useUserStore } from '@/pos/data/session';
import { setPosActive } from '@/pos/host/bridge';
import { testShop } from '@/testing/shop';
import { openSession } from '../../../sample-shop/domains/accounts/session';
import { loadPosCheckoutData } from './checkoutData';

function visitDashboard() {
  setPosActive(false);
  setPosActive(true);
}

test('payment methods are cached while the till is open, and reloaded after a visit to the dashboard', async () => {
  const shop = testShop();
  const { token } = openSession(shop, shop.store.where('users', 'shop_id', 1)[0]);
  useUserStore.setState({ user: { token } });
  const count = async () => (await loadPosCheckoutData('payments')).length;

  const offered = await count();
  shop.store.where('payments', 'shop_id', 1)[0].status = 0;
  expect(await count()).toBe(offered);

  visitDashboard();
  expect(await count()).toBe(offered - 1);
});

test('payment methods that were requested before a visit to the dashboard are reloaded after it', async () => {
  const shop = testShop();
  const { token } = openSession(shop, shop.store.where('users', 'shop_id', 2)[0]);
  useUserStore.setState({ user: { token } });
  const slowLoad = loadPosCheckoutData('payments');
  visitDashboard();
  const { length } = await slowLoad;
  shop.store.where('payments', 'shop_id', 2)[0].status = 0;
  expect(await loadPosCheckoutData('payments')).toHaveLength(length - 1);
});

test('a customer who is renamed in the dashboard has the new name at the checkout', async () => {
  const shop = testShop();
  const { token } = openSession(shop, shop.store.where('users', 'shop_id', 1)[0]);
  useUserStore.setState({ user: { token } });
  const [{ id }] = await loadPosCheckoutData('customers');

  shop.store.where('customers', 'id', id)[0].fullname = 'Bu Tini';
  visitDashboard();
  expect(await loadPosCheckoutData('customers')).toContainEqual(expect.objectContaining({ id, fullname: 'Bu Tini' }));
});
