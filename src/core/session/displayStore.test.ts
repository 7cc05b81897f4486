/*
 * Checks that a sync skips empty values and that a reset restores the initial ones.
 */
import { useSessionStore } from './displayStore';

test('an empty field keeps its previous value until the store is reset', () => {
  const { syncFromAuth, reset } = useSessionStore.getState();
  syncFromAuth({ displayName: 'Sari', workspaceName: 'Toko Melati', branchId: 3 });
  // Both '' and null mean "no new value", so 'Toko Melati' and 3 remain.
  syncFromAuth({ displayName: 'Sari Melati', workspaceName: '', branchId: null });
  expect(useSessionStore.getState()).toMatchObject({ displayName: 'Sari Melati', workspaceName: 'Toko Melati', branchId: 3 });
  reset();
  expect(useSessionStore.getState()).toMatchObject({ workspaceName: 'Korvanta Admin', branchId: null });
});
