/*
 * Shows one of three views, chosen from the auth store: the code of the second step, the shop
 * set-up after a first Google sign-in, or the password form. Nothing here navigates after a
 * sign-in. `PasswordForm` checks the fields and calls `login`, and the outcome comes back through
 * the store as a loading flag, an error or a pending second step, which draws the page again. The
 * links below the form are the only ways out that this page opens itself, together with the one
 * for a forgotten password.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { usePick, useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { isEmail } from '@/lib/text/validation';
import '@/texts/auth/login';
import '@/texts/auth/twoFactor';
import { AuthLink, AuthOutcome, AuthPrimaryButton, AuthQuestion } from './AuthControls';
import { EmailField, PasswordField } from './AuthField';
import { AuthShell } from './AuthShell';
import { GoogleAuthBlock, GoogleShopSetupStep } from './google/GoogleAuthBlock';
import { TwoFactorStep } from './TwoFactorStep';
import { useAuthForm } from './useAuthForm';

const TEXTS = {
  id: {
    title: 'Masuk ke tokomu',
    subtitle: 'Kelola pesanan, stok, dan laporan dari HP.',
    setUp: 'Siapkan tokomu',
    forgot: 'Lupa kata sandi?',
    noAccount: 'Belum punya akun?',
    signUp: 'Daftar gratis',
    resend: 'Kirim ulang email verifikasi',
  },
  en: {
    title: 'Sign in to your shop',
    subtitle: 'Run orders, stock and reports from your phone.',
    setUp: 'Set up your shop',
    forgot: 'Forgot password?',
    noAccount: "Don't have an account?",
    signUp: 'Sign up free',
    resend: 'Resend verification email',
  },
};

/** After the sign-in, the app opens the home page. */
export function LoginScreen() {
  const t = useT();
  const texts = usePick()(TEXTS);
  // Both values come from the store, so the page changes its view as soon as one is set and
  // returns to the form when both are cleared.
  const { twoFactor, googleSignup } = useAuthStore();
  // The page holds the form, so that the typed text is still there when the user returns from the second step.
  const form = useAuthForm({ email: '', password: '' }, ({ email, password }) => ({
    email: !isEmail(email) && 'Invalid email',
    password: !password && 'Password is required',
  }));
  // The second step is tested first and wins if both values are set. `PasswordForm` is unmounted
  // meanwhile, but its values stay in this component.
  if (twoFactor)
    return (
      <AuthShell hero="brand" title={t('login.title')}>
        <TwoFactorStep />
      </AuthShell>
    );
  if (googleSignup)
    return (
      <AuthShell hero="brand" title={texts.setUp}>
        <GoogleShopSetupStep ticket={googleSignup} />
      </AuthShell>
    );
  return (
    <AuthShell hero="brand" title={texts.title} subtitle={texts.subtitle} footer={<OtherLinks />}>
      <PasswordForm {...form} />
    </AuthShell>
  );
}

/**
 * The links push a new page, so going back returns to this one with its typed text.
 */
function OtherLinks() {
  const router = useRouter();
  const texts = usePick()(TEXTS);
  return (
    <>
      <AuthQuestion question={texts.noAccount} label={texts.signUp} onPress={() => router.push('/register')} />
      <AuthLink quiet label={texts.resend} onPress={() => router.push('/resend-verification')} />
    </>
  );
}

function PasswordForm({ values, field, validate }: ReturnType<typeof useAuthForm<'email' | 'password'>>) {
  const t = useT();
  const texts = usePick()(TEXTS);
  const router = useRouter();
  const { login, isLoading, googleBusy, errorMessage, signedOut } = useAuthStore();

  function submit() {
    // Read the state from the store, because a second tap can arrive before this page has re-rendered.
    const session = useAuthStore.getState();
    // `validate` comes last because it also shows the errors at the fields, and a tap during a
    // running request should change nothing. The result of `login` is not awaited here, since it
    // is read from the store.
    if (!session.isLoading && !session.googleBusy && validate()) login(values);
  }

  // `errorMessage` holds either a text that can be shown as it is or one of three codes that need
  // a translation. Expired and invalid challenges share one text, because in both cases the user
  // has to sign in again.
  const challengeDied = errorMessage === 'CHALLENGE_EXPIRED' || errorMessage === 'CHALLENGE_INVALID';
  const spentText = errorMessage === 'CHALLENGE_SPENT' && t('twoFactor.login.spent');
  // "CHALLENGE_EXPIRED" becomes the text about the expired time, while "Email atau kata sandi
  // salah" passes through unchanged. Null stays null, and only then can the notice about the ended
  // session appear, in the info tone. A new code must be added here, or users would see it raw.
  const failure = spentText || (challengeDied ? t('twoFactor.login.expired') : errorMessage);
  return (
    <>
      <EmailField {...field('email', 'password')} placeholder={t('login.emailPlaceholder')} />
      <View style={styles.password}>
        <PasswordField
          {...field('password')}
          label={t('login.password')}
          placeholder={t('login.passwordPlaceholder')}
          autoComplete="current-password"
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <View style={styles.forgot}>
          <AuthLink label={texts.forgot} onPress={() => router.push('/forgot-password')} />
        </View>
      </View>
      <AuthOutcome tone={failure ? 'danger' : 'info'} busy={isLoading || googleBusy}>
        {failure || (signedOut && t('twoFactor.login.signedOut'))}
      </AuthOutcome>
      <AuthPrimaryButton
        label={t(isLoading ? 'login.submitting' : 'login.submit')}
        loading={isLoading}
        disabled={googleBusy}
        onPress={submit}
      />
      <GoogleAuthBlock disabled={isLoading} />
    </>
  );
}

const styles = StyleSheet.create({
  password: { gap: 4 },
  forgot: { alignItems: 'flex-end' },
});
