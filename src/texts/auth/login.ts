import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'login.title': { id: 'Masuk', en: 'Sign in' },
  'login.email': { id: 'Email', en: 'Email' },
  'login.emailPlaceholder': { id: 'nama@email.com', en: 'name@email.com' },
  'login.password': { id: 'Kata sandi', en: 'Password' },
  'login.passwordPlaceholder': { id: 'Masukkan kata sandi', en: 'Enter your password' },
  'login.submit': { id: 'Masuk', en: 'Sign in' },
  'login.submitting': { id: 'Sedang masuk…', en: 'Signing in…' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
