import { waitFor } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { branchesOfStaff, type TransferAccess, useTransferAccess } from './access';

let access: TransferAccess;
function Page() {
  access = useTransferAccess();
  return null;
}
async function loadAccess(as: string) {
  await renderScreen(<Page />, { as });
  await waitFor(() => expect(access.loading).toBe(false));
}
beforeEach(() => {
  const { store } = testShop();
  for (const row of store.rows('shop-branches')) row.is_active = 1;
  for (const row of store.rows('users')) if (row.shop_id === 1 && row.auth_type === 'staff') row.branch_id = 1;
});
const labels = () => access.branchOptions.map(({ label }) => label);

test('staff see transfers if there are any, and can choose the branches of these transfers', async () => {
  await loadAccess('kasir@melati.test');
  expect(access).toMatchObject({ visible: true, canManage: false, cashierBranchId: 1 });
  expect(labels()).toEqual(['Cabang Bandung', 'Pusat']);
});

test('staff of a shop without transfers do not see the page', async () => {
  await loadAccess('admin@kenanga.test');
  expect(access).toMatchObject({ visible: false, canManage: true, cashierBranchId: null });
});

test('an owner with two active branches sees transfers', async () => {
  await loadAccess('owner@melati.test');
  expect(access).toMatchObject({ visible: true, canManage: true });
  expect(labels()).toEqual(['Cabang Bandung', 'Gudang Bogor', 'Pusat']);
});

test('an owner with one active branch does not see transfers', async () => {
  for (const row of testShop().store.rows('shop-branches')) if (!row.is_main) row.is_active = '0';
  await loadAccess('owner@melati.test');
  expect([access.visible, labels()]).toEqual([false, ['Pusat']]);
});

test.each([
  ['a cashier without a branch', 'kasir@melati.test'],
  ['a shop that keeps no stock', 'owner@anggrek.test'],
])('the app requests no transfers for %s', async (_, as) => {
  for (const row of testShop().store.rows('users')) row.branch_id = null;
  const request = jest.spyOn(globalThis, 'fetch');
  await loadAccess(as);
  expect(access.visible).toBe(false);
  expect(request.mock.calls.map(([path]) => String(path).split('/api/')[1])).toEqual(['login']);
});

test('a branch without a known name is shown by its number', () => {
  const user = { id: 1, branch_id: 7, branch: { branch_name: 'Pusat' } };
  expect(branchesOfStaff(user, [{ from_branch_id: 7, to_branch_id: 9, from_branch: null }])).toEqual([
    { value: 9, label: '#9' },
    { value: 7, label: 'Pusat' },
  ]);
});
