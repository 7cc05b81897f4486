import { useAuthStore } from '@/core/session/authStore';

/** Signs in to the sample shop, like the sign-in page. */
export async function signIn(email = 'owner@melati.test') {
  const { login } = useAuthStore.getState();
  if (!(await login({ email, password: 'korvanta-demo' }))) throw new Error(useAuthStore.getState().errorMessage ?? 'No sign-in');
}
