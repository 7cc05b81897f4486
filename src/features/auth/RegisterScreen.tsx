import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError } from '@/core/api/envelope';
import { usePick, useT } from '@/core/i18n/translate';
import { registerRequest, resendEmailVerificationRequest } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import { isEmail, newPasswordErrors } from '@/lib/text/validation';
import '@/texts/errors';
import '@/texts/auth/twoFactor';
import { AuthOutcome, AuthPrimaryButton, AuthQuestion } from './AuthControls';
import { AuthField, EmailField, PasswordField } from './AuthField';
import { AuthShell } from './AuthShell';
import { BusinessPicker } from './BusinessPicker';
import { useBusinessChoice } from './businessPresets';
import { VerifyEmailCodeFlow } from './codes/CodeFlows';
import { GoogleAuthBlock, GoogleShopSetupStep } from './google/GoogleAuthBlock';
import { TwoFactorStep } from './TwoFactorStep';
import { useAuthForm } from './useAuthForm';
import { useAuthRequest } from './useAuthRequest';

const WORDS = {
  id: {
    title: 'Buka toko online-mu',
    subtitle: 'Gratis, cukup beberapa langkah. Kamu bisa ubah detailnya nanti.',
    setUp: 'Siapkan tokomu',
    name: 'Nama toko',
    namePlaceholder: 'Contoh: Kopi Senja',
    username: 'Username toko',
    usernamePlaceholder: 'kopisenja',
    usernameHint: 'Huruf kecil, angka, dan garis bawah',
    password: 'Kata sandi',
    passwordPlaceholder: 'Minimal 6 karakter',
    repeated: 'Ulangi kata sandi',
    repeatedPlaceholder: 'Ketik ulang kata sandi',
    create: 'Daftar sekarang',
    creating: 'Mendaftar...',
    hasAccount: 'Sudah punya akun?',
    signIn: 'Masuk',
    refused: 'Pendaftaran gagal',
  },
  en: {
    title: 'Open your online shop',
    subtitle: 'Free and quick. You can change the details later.',
    setUp: 'Set up your shop',
    name: 'Shop name',
    namePlaceholder: 'e.g. Sunset Coffee',
    username: 'Shop username',
    usernamePlaceholder: 'sunsetcoffee',
    usernameHint: 'Lowercase letters, numbers and underscores',
    password: 'Password',
    passwordPlaceholder: 'At least 6 characters',
    repeated: 'Confirm password',
    repeatedPlaceholder: 'Type it again',
    create: 'Create account',
    creating: 'Creating account...',
    hasAccount: 'Already have an account?',
    signIn: 'Sign in',
    refused: 'Registration failed',
  },
};

const BLANK = { shop_name: '', shop_username: '', shop_email: '', password: '', confirmPassword: '' };

function check({ shop_name, shop_username, shop_email, password, confirmPassword }: typeof BLANK) {
  const secret = newPasswordErrors(password, confirmPassword);
  return {
    shop_name: shop_name.length < 2 && 'Shop name is required',
    shop_username:
      (shop_username.length < 3 && 'Username must be at least 3 characters') ||
      (!/^[a-z0-9_]+$/.test(shop_username) && 'Only lowercase letters, numbers, and underscores'),
    shop_email: !isEmail(shop_email) && 'Invalid email',
    password: secret.password,
    confirmPassword: secret.repeated,
  };
}

/** Creates a shop, with an e-mail address and password or with a Google account. */
export function RegisterScreen() {
  const t = useT();
  const words = usePick()(WORDS);
  const { twoFactor, googleSignup } = useAuthStore();
  const [registered, setRegistered] = useState('');
  const form = useAuthForm(BLANK, check);
  const business = useBusinessChoice();

  if (registered)
    return (
      <VerifyEmailCodeFlow
        email={registered}
        onResend={() => resendEmailVerificationRequest(registered)}
        onChangeEmail={() => setRegistered('')}
      />
    );
  if (twoFactor)
    return (
      <AuthShell back illustration="people" title={t('twoFactor.login.title')}>
        <TwoFactorStep />
      </AuthShell>
    );
  if (googleSignup)
    return (
      <AuthShell back illustration="people" title={words.setUp}>
        <GoogleShopSetupStep ticket={googleSignup} />
      </AuthShell>
    );
  return (
    <AuthShell back illustration="people" title={words.title} subtitle={words.subtitle} footer={<ToSignIn />}>
      <ShopForm form={form} business={business} onRegistered={setRegistered} />
    </AuthShell>
  );
}

function ToSignIn() {
  const router = useRouter();
  const words = usePick()(WORDS);
  return <AuthQuestion question={words.hasAccount} label={words.signIn} onPress={() => router.dismissTo('/login')} />;
}

type FormProps = {
  /** The page holds `form` and `business`, so that they are kept while the e-mail address is being verified. */
  form: ReturnType<typeof useAuthForm<keyof typeof BLANK>>;
  business: ReturnType<typeof useBusinessChoice>;
  onRegistered: (email: string) => void;
};

function ShopForm({ form: { values, field, validate }, business, onRegistered }: FormProps) {
  const t = useT();
  const words = usePick()(WORDS);
  const theme = useTheme();
  const { busy, failure, send } = useAuthRequest();

  async function submit() {
    const chosen = business.validate();
    if (!validate() || !chosen) return;
    const { confirmPassword, ...account } = values;
    const response = await send(() => registerRequest({ ...account, ...business.payload }).catch(explain), words.refused);
    if (!response) return;
    business.tell(response.preset);
    onRegistered(values.shop_email);
  }

  function explain(error: unknown): never {
    if (!(error instanceof ApiError) || error.body?.code !== 'PRESET_UNKNOWN') throw error;
    business.startAgain();
    throw new Error(t('m1.err.PRESET_UNKNOWN'));
  }

  // Show the picker's error at the button too, because the picker may be out of view.
  const problem = failure ?? business.picker.error;
  const usernameField = field('shop_username', 'shop_email');
  return (
    <>
      <GoogleAuthBlock position="above" disabled={busy} />
      <BusinessPicker {...business.picker} />
      <AuthField
        {...field('shop_name', 'shop_username')}
        icon="shopping-bag"
        label={words.name}
        placeholder={words.namePlaceholder}
        autoCapitalize="words"
        autoComplete="organization"
      />
      <View style={styles.username}>
        <AuthField
          {...usernameField}
          icon="at-sign"
          label={words.username}
          placeholder={words.usernamePlaceholder}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="username-new"
        />
        {!usernameField.error && (
          <Txt v="small" color={theme.textMuted}>
            {words.usernameHint}
          </Txt>
        )}
      </View>
      <EmailField {...field('shop_email', 'password')} placeholder="owner@kopisenja.com" />
      <PasswordField {...field('password', 'confirmPassword')} label={words.password} placeholder={words.passwordPlaceholder} />
      <PasswordField
        {...field('confirmPassword')}
        label={words.repeated}
        placeholder={words.repeatedPlaceholder}
        returnKeyType="go"
        onSubmitEditing={submit}
      />
      <AuthOutcome busy={busy}>{problem}</AuthOutcome>
      <AuthPrimaryButton label={busy ? words.creating : words.create} loading={busy} onPress={submit} />
    </>
  );
}

const styles = StyleSheet.create({ username: { gap: 8 } });
