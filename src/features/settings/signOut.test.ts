import { setApiSessionEndedHandler } from '@/core/api/client';
import { useAuthStore } from '@/core/session/authStore';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { signOut } from './signOut';

test('whoever signs out is not told that the session has ended, even where it had', async () => {
  setApiSessionEndedHandler(useAuthStore.getState().endSession);
  await signIn();
  for (const row of testShop().store.rows('sessions')) row.revoked = true;
  await signOut();
  expect(useAuthStore.getState()).toMatchObject({ isAuthenticated: false, signedOut: false });
});
