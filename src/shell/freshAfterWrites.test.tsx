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

function Probe({ useIt, seen }: { useIt: () => unknown; seen: { now: unknown } }) {
  seen.now = useIt();
  return null;
}

async function using<T>(useIt: () => T, as?: string) {
  const seen = {} as { now: T };
  await renderScreen(<Probe useIt={useIt} seen={seen} />, { as });
  await waitFor(() => expect(seen.now).toBeDefined());
  return seen;
}

const rows = (table: string) => testShop().store.rows(table);
const oil = () => rows('products').find((row) => row.product_name === 'Minyak Goreng 2 L')!;

test('the manual sale offers a new customer, and no deleted coupon', async () => {
  const app = await using(() => ({
    options: useSaleOptionsQuery(false).data,
    addCustomer: useCreateCustomerMutation(),
    deleteCoupon: useDeleteCouponMutation(),
  }));
  await waitFor(() => expect(app.now.options).toBeDefined());
  await act(() =>
    app.now.addCustomer({ fullname: 'Bu Tini', email: 'tini@contoh.test', phone: '081200001111', profile_picture: null }),
  );
  await waitFor(() => expect(app.now.options?.customers.map(({ fullname }) => fullname)).toContain('Bu Tini'));

  const { id } = app.now.options!.coupons[0];
  await act(() => app.now.deleteCoupon(id));
  await waitFor(() => expect(app.now.options?.coupons.map((coupon) => coupon.id)).not.toContain(id));
});

test('the manual sale uses a price that has just been changed', async () => {
  const shop = rows('shops')[0].shop_username;
  const app = await using(() => ({
    quote: useLineUnitPrices([{ product_id: oil().id, qty: 1 }], shop).quotes[0],
    update: useRecordChange(quickRecord),
  }));
  await waitFor(() => expect(app.now.quote).toBeDefined());
  await act(() => app.now.update(oil().id, { price: '77000' }));
  await waitFor(() => expect(app.now.quote?.unit_price).toBe(77_000));
});

test('a sale lowers the stock in the product list', async () => {
  const app = await using(() => ({
    stock: useProductsQuery({ search: 'Minyak Goreng 2 L' }).data?.rows[0].stock,
    sell: useCreateSaleMutation(),
  }));
  await waitFor(() => expect(app.now.stock).toBeDefined());
  const before = Number(app.now.stock);
  await act(() =>
    app.now.sell({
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
  await waitFor(() => expect(app.now.stock).toBe(before - 2));
});

test('the home page marks a set-up step as done as soon as the user has completed the step', async () => {
  rows('shops').find(({ id }) => id === 3)!.shop_phone = '';
  const app = await using(
    () => ({ step: useOnboardingQuery().data?.steps[0], save: useWrite(updateShop, [SHOP_PROFILE_QUERY_KEY]) }),
    'owner@anggrek.test',
  );
  await waitFor(() => expect(app.now.step).toMatchObject({ key: 'shop_profile', done: false }));
  await act(() => app.now.save({ shop_phone: '081200002222' }));
  await waitFor(() => expect(app.now.step?.done).toBe(true));
});
