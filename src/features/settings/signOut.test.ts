/*
 * Tests that signing out stays silent when the server has already revoked the session.
 */
import { setApiSessionEndedHandler } from '@/core/api/client';
import { useAuthStore } from '@/core/session/authStore';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { signOut } from './signOut';

test('a user who signs out does not see the message that the session has ended', async () => {
  setApiSessionEndedHandler(useAuthStore.getState().endSession);
  await signIn();
  // The logout request now goes out with a revoked session, which could otherwise run the handler
  // set above.
  for (const row of testShop().store.rows('sessions')) row.revoked = true;
  await signOut();
  expect(useAuthStore.getState()).toMatchObject({ isAuthenticated: false, signedOut: false });
});
