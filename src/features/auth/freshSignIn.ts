import { router } from 'expo-router';
import { useAuthStore } from '@/core/session/authStore';

/** Opens an empty sign-in page, because the password and error of an earlier try are out of date. */
export function freshSignIn() {
  useAuthStore.setState({ errorMessage: null });
  if (router.canDismiss()) router.dismissAll();
  router.replace('/login');
}
