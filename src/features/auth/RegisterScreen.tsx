/*
 * Signs up a new shop and then leads the user to confirm the e-mail address. The page shows one of
 * four views: the e-mail code after a sign-up, the second step, the Google shop set-up, or the
 * form. The form and the business choice are held by the page, above these views, while the state
 * of the request belongs to `ShopForm` and goes away with it. A submit checks the fields and the
 * business, sends them, reports what the preset left out, and then switches the view by handing up
 * the address.
 */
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

const TEXTS = {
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

/**
 * The keys serve as field names and, except for `confirmPassword`, as the names in the request.
 * The form's type is derived from them too.
 */
const EMPTY_FORM = { shop_name: '', shop_username: '', shop_email: '', password: '', confirmPassword: '' };

/**
 * Checks all fields in one go, so that every error shows at once. Each entry is a text or a falsy
 * value if the field is fine. For the username the length comes first: "fl" gets the text about 3
 * characters, "Flamboyan-1" the one about allowed characters, and "kopi_1" passes.
 */
function findErrors({ shop_name, shop_username, shop_email, password, confirmPassword }: typeof EMPTY_FORM) {
  const passwordErrors = newPasswordErrors(password, confirmPassword);
  return {
    shop_name: shop_name.length < 2 && 'Shop name is required',
    shop_username:
      (shop_username.length < 3 && 'Username must be at least 3 characters') ||
      (!/^[a-z0-9_]+$/.test(shop_username) && 'Only lowercase letters, numbers, and underscores'),
    shop_email: !isEmail(shop_email) && 'Invalid email',
    password: passwordErrors.password,
    confirmPassword: passwordErrors.repeated,
  };
}

/** Creates a shop. The user signs up with an e-mail address and a password, or with a Google account. */
export function RegisterScreen() {
  const t = useT();
  const texts = usePick()(TEXTS);
  const { twoFactor, googleSignup } = useAuthStore();
  // An empty string means that no sign-up has succeeded yet. Any address switches the page to the
  // code view.
  const [registeredEmail, setRegistered] = useState('');
  // These hooks stand above the early returns, because React needs the same hooks in each render.
  // It is also what keeps their state while another view is shown.
  const form = useAuthForm(EMPTY_FORM, findErrors);
  const business = useBusinessChoice();

  // Tested before the store's values, so the code view stays in front once the shop is registered.
  // Setting the address back to an empty string returns to the form, still filled in.
  if (registeredEmail)
    return (
      <VerifyEmailCodeFlow
        email={registeredEmail}
        onResend={() => resendEmailVerificationRequest(registeredEmail)}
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
      <AuthShell back illustration="people" title={texts.setUp}>
        <GoogleShopSetupStep ticket={googleSignup} />
      </AuthShell>
    );
  return (
    <AuthShell back illustration="people" title={texts.title} subtitle={texts.subtitle} footer={<SignInLink />}>
      <ShopForm form={form} business={business} onRegistered={setRegistered} />
    </AuthShell>
  );
}

/**
 * `dismissTo` goes back to a login page that is already open below this one. A push would stack a
 * second login page on top.
 */
function SignInLink() {
  const router = useRouter();
  const texts = usePick()(TEXTS);
  return <AuthQuestion question={texts.hasAccount} label={texts.signIn} onPress={() => router.dismissTo('/login')} />;
}

type FormProps = {
  /** The page holds `form` and `business`, so that they are kept while the e-mail address is being verified. */
  form: ReturnType<typeof useAuthForm<keyof typeof EMPTY_FORM>>;
  business: ReturnType<typeof useBusinessChoice>;
  onRegistered: (email: string) => void;
};

/**
 * `send` runs the request and supplies `busy` and `failure`, which start afresh each time this
 * form is mounted again. The typed values come from the page and do not.
 */
function ShopForm({ form: { values, field, validate }, business, onRegistered }: FormProps) {
  const t = useT();
  const texts = usePick()(TEXTS);
  const theme = useTheme();
  const { busy, failure, send } = useAuthRequest();

  async function submit() {
    // The result is stored first, so that the business is checked even if a field is wrong, and
    // both kinds of error appear together. Joining the two calls with `&&` would hide the picker's
    // error until the fields are right.
    const isFormValid = validate();
    if (!(await business.validate()) || !isFormValid) return;
    // Takes the repeated password out of what is sent, as it is needed only for the comparison in
    // `findErrors`.
    const { confirmPassword, ...account } = values;
    // The `catch` sits inside the callback, so `send` receives the explained error and not the
    // original one. `texts.refused` is passed along as the text for a refusal.
    const response = await send(() => registerRequest({ ...account, ...business.payload }).catch(throwExplained), texts.refused);
    // Without a response the sign-up did not succeed. The form stays with its text, and `failure`
    // is shown at the button.
    if (!response) return;
    // The report comes before `onRegistered`, which replaces this form with the code view.
    business.showPresetReport(response.preset);
    onRegistered(values.shop_email);
  }

  // Gives the user a readable text for a preset that no longer exists and clears the choice, so
  // that another one must be picked. All other errors are thrown on unchanged. It never returns,
  // which is why the `catch` above adds nothing to the type of the response.
  function throwExplained(error: unknown): never {
    if (!(error instanceof ApiError) || error.body?.code !== 'PRESET_UNKNOWN') throw error;
    business.startAgain();
    throw new Error(t('m1.err.PRESET_UNKNOWN'));
  }

  // Show the picker's error at the button too, because the picker may be out of view.
  const problem = failure ?? business.picker.error;
  // Taken out of the JSX because two places need it: the field itself, and the hint below, which
  // gives way to an error so that the two texts do not stand together.
  const usernameField = field('shop_username', 'shop_email');
  return (
    <>
      <GoogleAuthBlock position="above" disabled={busy} />
      <BusinessPicker {...business.picker} />
      <AuthField
        {...field('shop_name', 'shop_username')}
        icon="shopping-bag"
        label={texts.name}
        placeholder={texts.namePlaceholder}
        autoCapitalize="words"
        autoComplete="organization"
      />
      <View style={styles.username}>
        <AuthField
          {...usernameField}
          icon="at-sign"
          label={texts.username}
          placeholder={texts.usernamePlaceholder}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="username-new"
        />
        {!usernameField.error && (
          <Txt v="small" color={theme.textMuted}>
            {texts.usernameHint}
          </Txt>
        )}
      </View>
      <EmailField {...field('shop_email', 'password')} placeholder="owner@kopisenja.com" />
      <PasswordField {...field('password', 'confirmPassword')} label={texts.password} placeholder={texts.passwordPlaceholder} />
      <PasswordField
        {...field('confirmPassword')}
        label={texts.repeated}
        placeholder={texts.repeatedPlaceholder}
        returnKeyType="go"
        onSubmitEditing={submit}
      />
      <AuthOutcome busy={busy}>{problem}</AuthOutcome>
      <AuthPrimaryButton
        label={busy ? texts.creating : texts.create}
        loading={busy || business.picker.loading}
        onPress={submit}
      />
    </>
  );
}

const styles = StyleSheet.create({ username: { gap: 8 } });
