import { getUserDisplayName, useSessionStore } from './displayStore';

test.each([
  [{ email: 'front_desk.two@shop.test' }, 'Front Desk Two'],
  [{ staff_name: ' ', fullname: 'CASHIER', username: 'x' }, 'Cashier'],
  [{ staff_name: '@', username: 'siti-aminah' }, 'Siti Aminah'],
  [{}, 'Korvanta User'],
  [null, 'Korvanta User'],
])('the name of %j', (user, name) => {
  expect(getUserDisplayName(user)).toBe(name);
});

test('the display keeps what a change leaves empty', () => {
  const { syncFromAuth, reset } = useSessionStore.getState();
  syncFromAuth({ displayName: 'Sari', workspaceName: 'Toko Melati', branchId: 3 });
  syncFromAuth({ displayName: 'Sari Melati', workspaceName: '', branchId: null });
  expect(useSessionStore.getState()).toMatchObject({ displayName: 'Sari Melati', workspaceName: 'Toko Melati', branchId: 3 });
  reset();
  expect(useSessionStore.getState()).toMatchObject({ workspaceName: 'Korvanta Admin', branchId: null });
});
