import { act, waitFor } from '@testing-library/react-native';
import { useWrite } from '@/core/api/useWrite';
import { SHOP_PROFILE_QUERY_KEY, updateShop } from '@/core/shop/profile';
import { quickRecord, useProductsQuery } from '@/features/catalogue/products/api';
import { useCreateCustomerMutation } from '@/features/customers/records/api';
import { useOnboardingQuery } from '@/features/home/onboardingApi';
import { useDeleteCouponMutation } from '@/features/marketing/coupons/api';
import { useCreateSaleMutation } from '@/features/orders/api';
import { useSaleOptionsQuery } from '@/features/orders/manualSale/saleOptions';
import { useLineUnitPrices } from '@/features/orders/manualSale/useLineUnitPrices';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { useRecordChange } from '@/ui/crud/useRecordForm';

/** Tests that a write of one feature also updates the lists of other features. */

function Probe({ useHooks, latest }: { useHooks: () => unknown; latest: { current: unknown } }) {
  latest.current = useHooks();
  return null;
}

async function renderHooks<T>(useHooks: () => T, email?: string) {
  const latest = {} as { current: T };
  await renderScreen(<Probe useHooks={useHooks} latest={latest} />, { as: email });
  await waitFor(() => expect(latest.current).toBeDefined());
  return latest;
}

const rows = (table: string) => testShop().store.rows(table);
const oil = () => rows('products').find((row) => row.product_name === 'Minyak Goreng 2 L')!;

test('the manual sale offers a new customer, and no deleted coupon', async () => {
  const app = await renderHooks(() => ({
    options: useSaleOptionsQuery(false).data,
    addCustomer: useCreateCustomerMutation(),
    deleteCoupon: useDeleteCouponMutation(),
  }));
  await waitFor(() => expect(app.current.options).toBeDefined());
  await act(() =>
    app.current.addCustomer({ fullname: 'Bu Tini', email: 'tini@contoh.test', phone: '081200001111', profile_picture: null }),
  );
  await waitFor(() => expect(app.current.options?.customers.map(({ fullname }) => fullname)).toContain('Bu Tini'));

  const { id } = app.current.options!.coupons[0];
  await act(() => app.current.deleteCoupon(id));
  await waitFor(() => expect(app.current.options?.coupons.map((coupon) => coupon.id)).not.toContain(id));
});

test('the manual sale uses a price that has just been changed', async () => {
  const shop = rows('shops')[0].shop_username;
  const app = await renderHooks(() => ({
    quote: useLineUnitPrices([{ product_id: oil().id, qty: 1 }], shop).quotes[0],
    update: useRecordChange(quickRecord),
  }));
  await waitFor(() => expect(app.current.quote).toBeDefined());
  await act(() => app.current.update(oil().id, { price: '77000' }));
  await waitFor(() => expect(app.current.quote?.unit_price).toBe(77_000));
});

test('a sale lowers the stock in the product list', async () => {
  const app = await renderHooks(() => ({
    stock: useProductsQuery({ search: 'Minyak Goreng 2 L' }).data?.rows[0].stock,
    sell: useCreateSaleMutation(),
  }));
  await waitFor(() => expect(app.current.stock).toBeDefined());
  const before = Number(app.current.stock);
  await act(() =>
    app.current.sell({
      customer_id: null,
      payment_id: rows('payments')[0].id,
      coupon_id: null,
      delivery_id: null,
      delivery_fee: 0,
      total_transaction: 2 * oil().price,
      grand_total: 2 * oil().price,
      use_points: false,
      products: [{ id: oil().id, qty: 2, product_varian_id: null, notes: null }],
    }),
  );
  await waitFor(() => expect(app.current.stock).toBe(before - 2));
});

test('the home page marks a set-up step as done as soon as the user has completed the step', async () => {
  rows('shops').find(({ id }) => id === 3)!.shop_phone = '';
  const app = await renderHooks(
    () => ({ step: useOnboardingQuery().data?.steps[0], save: useWrite(updateShop, [SHOP_PROFILE_QUERY_KEY]) }),
    'owner@anggrek.test',
  );
  await waitFor(() => expect(app.current.step).toMatchObject({ key: 'shop_profile', done: false }));
  await act(() => app.current.save({ shop_phone: '081200002222' }));
  await waitFor(() => expect(app.current.step?.done).toBe(true));
});
