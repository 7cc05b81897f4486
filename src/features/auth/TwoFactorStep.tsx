/*
 * Renders the step for the second sign-in factor in one of two modes, each a plain object with its
 * texts, icons and input rules. Typed text goes through the mode's clean function into local
 * state, and send hands it to the auth store once isReady accepts it. A failure comes back as
 * twoFactorFailure in that store. The error text, the lock on sending and the timer that ends the
 * lock all derive from it, so clearing it there resets all three.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { type TwoFactorFailure, useAuthStore } from '@/core/session/authStore';
import { IconWell } from '@/kit/Badges';
import { Txt } from '@/kit/Txt';
import '@/texts/auth/twoFactor';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { AuthLink, AuthOutcome, AuthPrimaryButton } from './AuthControls';
import { AuthField } from './AuthField';

const APP_CODE = {
  icon: 'lock',
  fieldIcon: 'hash',
  title: 'twoFactor.login.title',
  help: 'twoFactor.login.help',
  other: 'twoFactor.login.useRecovery',
  placeholder: '123456',
  keyboardType: 'number-pad',
  // Removes the non-digits before cutting to six characters. A pasted "123 456" gives "123456";
  // cutting first would give "12345".
  clean: (text: string) => text.replace(/\D/g, '').slice(0, 6),
  isReady: (code: string) => code.length === 6,
} as const;

const RECOVERY_CODE = {
  icon: 'key',
  fieldIcon: 'key',
  title: 'twoFactor.login.recoveryTitle',
  help: 'twoFactor.login.recoveryHelp',
  other: 'twoFactor.login.useApp',
  placeholder: 'abcde-fghij',
  keyboardType: 'default',
  clean: (text: string) => text.slice(0, 20),
  // Spaces and hyphens stay in the code but do not count: "abcde-fghij" has 11 characters, of
  // which 10 count, so it is ready.
  isReady: (code: string) => code.replace(/[\s-]/g, '').length >= 10,
} as const;

/**
 * Returns undefined if the failure is not a lock. A lock without a retryAfter lasts 900 seconds,
 * shown to the user as 15 minutes.
 */
const lockSecondsOf = (failure: TwoFactorFailure | null) =>
  failure?.code === 'TWO_FACTOR_LOCKED' ? (failure.retryAfter ?? 900) : undefined;

/** Asks for the second factor. The sign-in and sign-up pages show this step instead of their form. */
export function TwoFactorStep() {
  const t = useT();
  const { twoFactorFailure, errorMessage, isLoading, completeTwoFactor, cancelTwoFactor } = useAuthStore();
  const [mode, setMode] = useState<typeof APP_CODE | typeof RECOVERY_CODE>(APP_CODE);
  const [code, setCode] = useState('');
  const { run } = useOneAtATime();
  const isLocked = lockSecondsOf(twoFactorFailure) !== undefined;
  const failureText = useFailureText(twoFactorFailure);

  // Ends the lock by clearing the failure when the time is up: a retryAfter of 30 clears it after
  // 30,000 ms. The cleanup stops the old timer, so that an earlier lock cannot clear a later
  // failure.
  useEffect(() => {
    const seconds = lockSecondsOf(twoFactorFailure);
    const timer = seconds && setTimeout(() => useAuthStore.setState({ twoFactorFailure: null }), seconds * 1000);
    return () => clearTimeout(timer);
  }, [twoFactorFailure]);

  // Takes the code as a parameter because changeCode calls it before the new state is rendered;
  // the state would still lack the last digit.
  function send(typedCode: string) {
    if (isLocked || !mode.isReady(typedCode)) return;
    run(async () => {
      if (!(await completeTwoFactor(typedCode))) setCode('');
    });
  }

  function changeCode(text: string) {
    const cleanCode = mode.clean(text);
    setCode(cleanCode);
    // An app code is complete at exactly six digits, so it is sent without a press. A recovery
    // code may have more characters than the minimum, so it waits for the button or the keyboard's
    // done key.
    if (mode === APP_CODE) send(cleanCode);
  }

  function switchMode() {
    setMode(mode === APP_CODE ? RECOVERY_CODE : APP_CODE);
    setCode('');
    // Clear the error, because it is about the other kind of code. Keep a lock, because it applies to both kinds.
    if (!isLocked) useAuthStore.setState({ twoFactorFailure: null });
  }

  return (
    <>
      <View style={styles.intro}>
        <IconWell icon={mode.icon} tone="primary" size={44} />
        <View style={styles.introTexts}>
          <Txt v="heading">{t(mode.title)}</Txt>
          <Txt v="small">{t(mode.help)}</Txt>
        </View>
      </View>
      <AuthField
        key={mode.title}
        icon={mode.fieldIcon}
        value={code}
        onChangeText={changeCode}
        error={failureText}
        placeholder={mode.placeholder}
        accessibilityLabel={t('twoFactor.login.title')}
        autoFocus
        keyboardType={mode.keyboardType}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="one-time-code"
        returnKeyType="done"
        onSubmitEditing={() => send(code)}
        style={mode === APP_CODE && styles.digits}
      />
      <AuthOutcome busy={isLoading}>{errorMessage}</AuthOutcome>
      <AuthPrimaryButton
        label={t(isLoading ? 'twoFactor.login.verifying' : 'twoFactor.login.verify')}
        loading={isLoading}
        disabled={isLocked || !mode.isReady(code)}
        onPress={() => send(code)}
      />
      <View style={styles.links}>
        <AuthLink label={t(mode.other)} onPress={switchMode} />
        <AuthLink quiet label={t('twoFactor.login.back')} onPress={cancelTwoFactor} />
      </View>
    </>
  );
}

function useFailureText(failure: TwoFactorFailure | null): string | null {
  const t = useT();
  if (!failure) return null;
  const waitSeconds = lockSecondsOf(failure);
  // Rounds up, so 61 seconds are shown as 2 minutes and the user is not told to come back too
  // early.
  if (waitSeconds !== undefined) return t('twoFactor.login.locked', { minutes: Math.ceil(waitSeconds / 60) });
  // Compares with undefined so that a count of 0 attempts is still shown as a number.
  if (failure.attemptsLeft === undefined) return t('twoFactor.login.wrongCode');
  return t('twoFactor.login.wrongCodeLeft', { left: failure.attemptsLeft });
}

const styles = StyleSheet.create({
  intro: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  introTexts: { flex: 1, gap: 2 },
  digits: { fontSize: 22, letterSpacing: 8 },
  links: { alignItems: 'center', gap: 4 },
});
