import { router } from 'expo-router';
import { useAuthStore } from '@/core/session/authStore';

/** Leads to an empty sign-in page: an earlier try there, with its password and its failure, is out of date by now. */
export function freshSignIn() {
  useAuthStore.setState({ errorMessage: null });
  if (router.canDismiss()) router.dismissAll();
  router.replace('/login');
}
