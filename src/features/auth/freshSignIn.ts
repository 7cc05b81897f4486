import { router } from 'expo-router';
import { useAuthStore } from '@/core/session/authStore';

/** Opens an empty sign-in page, because the password and error of an earlier try may be out of date. */
export function freshSignIn() {
  useAuthStore.setState({ errorMessage: null });
  if (router.canDismiss()) router.dismissAll();
  router.replace('/login');
}
