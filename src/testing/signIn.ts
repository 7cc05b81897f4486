import { useAuthStore } from '@/core/session/authStore';

export async function signIn(email = 'owner@melati.test') {
  const { login } = useAuthStore.getState();
  if (!(await login({ email, password: 'korvanta-demo' }))) throw new Error(useAuthStore.getState().errorMessage ?? 'No sign-in');
}
