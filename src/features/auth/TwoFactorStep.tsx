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

const APP = {
  icon: 'lock',
  fieldIcon: 'hash',
  title: 'twoFactor.login.title',
  help: 'twoFactor.login.help',
  other: 'twoFactor.login.useRecovery',
  placeholder: '123456',
  keyboardType: 'number-pad',
  kept: (text: string) => text.replace(/\D/g, '').slice(0, 6),
  isReady: (code: string) => code.length === 6,
} as const;

const RECOVERY = {
  icon: 'key',
  fieldIcon: 'key',
  title: 'twoFactor.login.recoveryTitle',
  help: 'twoFactor.login.recoveryHelp',
  other: 'twoFactor.login.useApp',
  placeholder: 'abcde-fghij',
  keyboardType: 'default',
  kept: (text: string) => text.slice(0, 20),
  isReady: (code: string) => code.replace(/[\s-]/g, '').length >= 10,
} as const;

/** Seconds until a code can be tried again, or undefined if there is no lock. */
const lockOf = (failure: TwoFactorFailure | null) =>
  failure?.code === 'TWO_FACTOR_LOCKED' ? (failure.retryAfter ?? 900) : undefined;

/** Asks for the second factor. The sign-in and sign-up pages show this step instead of their form. */
export function TwoFactorStep() {
  const t = useT();
  const { twoFactorFailure, errorMessage, isLoading, completeTwoFactor, cancelTwoFactor } = useAuthStore();
  const [mode, setMode] = useState<typeof APP | typeof RECOVERY>(APP);
  const [code, setCode] = useState('');
  const { run } = useOneAtATime();
  const locked = lockOf(twoFactorFailure) !== undefined;
  const failureText = useFailureText(twoFactorFailure);

  useEffect(() => {
    const seconds = lockOf(twoFactorFailure);
    const timer = seconds && setTimeout(() => useAuthStore.setState({ twoFactorFailure: null }), seconds * 1000);
    return () => clearTimeout(timer);
  }, [twoFactorFailure]);

  function send(typedCode: string) {
    if (locked || !mode.isReady(typedCode)) return;
    run(async () => {
      if (!(await completeTwoFactor(typedCode))) setCode('');
    });
  }

  function type(text: string) {
    const kept = mode.kept(text);
    setCode(kept);
    if (mode === APP) send(kept);
  }

  function switchMode() {
    setMode(mode === APP ? RECOVERY : APP);
    setCode('');
    // Clear the error, because it is about the other kind of code. Keep a lock, because it applies to both kinds.
    if (!locked) useAuthStore.setState({ twoFactorFailure: null });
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
        onChangeText={type}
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
        style={mode === APP && styles.digits}
      />
      <AuthOutcome busy={isLoading}>{errorMessage}</AuthOutcome>
      <AuthPrimaryButton
        label={t(isLoading ? 'twoFactor.login.verifying' : 'twoFactor.login.verify')}
        loading={isLoading}
        disabled={locked || !mode.isReady(code)}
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
  const wait = lockOf(failure);
  if (wait !== undefined) return t('twoFactor.login.locked', { minutes: Math.ceil(wait / 60) });
  if (failure.attemptsLeft === undefined) return t('twoFactor.login.wrongCode');
  return t('twoFactor.login.wrongCodeLeft', { left: failure.attemptsLeft });
}

const styles = StyleSheet.create({
  intro: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  introTexts: { flex: 1, gap: 2 },
  digits: { fontSize: 22, letterSpacing: 8 },
  links: { alignItems: 'center', gap: 4 },
});
