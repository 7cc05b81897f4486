/*
 * Runs the two flows that need a mailed code: verifying an address and setting a new password.
 * Both keep the code and its messages in useCodeStep, which calls them back at the last digit, and
 * both use failureOf to turn a request into a failure or nothing. Success leads to a DonePage. If
 * a request may have worked in spite of its failure, that is remembered until a new code is sent,
 * because a later refusal of the code then does not prove that nothing was saved.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { type AuthReply, resetPasswordCodeRequest, verifyAccountCodeRequest } from '@/core/session/authCalls';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import '@/texts/auth/recovery';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { AuthShell } from '../AuthShell';
import { DonePage, SignInInstead } from '../DonePage';
import { NewPasswordForm, useNewPassword } from '../NewPasswordForm';
import { CodeEntry, CodeFooter } from './CodeEntry';
import { CODE_LENGTH } from './codeDigits';
import { codeErrorText, type Failure, failureOf, isCodeFailure, mayHaveWorked } from './codeFailures';

export type CodeFlowProps = {
  /**
   * The address that the code was mailed to. It is sent along with the code.
   */
  email: string;
  onResend: () => Promise<AuthReply>;
  /** Called if the user wants another address. The caller then shows its own form again. */
  onChangeEmail: () => void;
};

/** The state of the code step. Calls `onComplete` as soon as the user has typed the last digit. */
function useCodeStep(onComplete: (code: string) => void) {
  const t = useT();
  const [step, setStep] = useState({ code: '', error: '', notice: '' });
  const [isOutcomeUnknown, setUnsure] = useState(false);
  // Merges into the current state rather than the rendered one, so several calls in one handler
  // add up. A call that sets only the code keeps the error.
  const changeStep = (changes: Partial<typeof step>) => setStep((current) => ({ ...current, ...changes }));

  function setCode(code: string) {
    // A typed digit removes the old error, while emptying the boxes leaves it readable.
    changeStep(code ? { code, error: '' } : { code });
    // Passes the code on directly, because the state set above is not rendered yet.
    if (code.length === CODE_LENGTH) onComplete(code);
  }
  /** Returns whether this request or an earlier request may have worked. */
  function noteFailure(failure: Failure) {
    if (mayHaveWorked(failure)) setUnsure(true);
    // A code is valid only once, so an earlier request without a response may have used the refused code.
    const mayHaveWorkedEarlier = isOutcomeUnknown && isCodeFailure(failure);
    // Example: the first request gets no response, so the outcome is unknown. If the second is
    // refused because of its code, this still returns true. Other failures are judged on their
    // own.
    return mayHaveWorked(failure) || mayHaveWorkedEarlier;
  }
  // A new code makes the doubt about earlier requests irrelevant and empties the boxes. If the
  // resend fails, the typed code and the doubt both stay.
  function onResent(sent: boolean) {
    if (sent) setUnsure(false);
    changeStep(sent ? { code: '', error: '', notice: t('recovery.resent') } : { error: t('recovery.resendFailed') });
  }

  return { step: { ...step, setCode, onSubmit: onComplete, onResent }, changeStep, isOutcomeUnknown, noteFailure };
}

export function VerifyEmailCodeFlow({ email, onResend, onChangeEmail }: CodeFlowProps) {
  const t = useT();
  const [verified, setVerified] = useState(false);
  const { busy, run } = useOneAtATime();
  // The function declaration of verify is hoisted, so it can be passed here before it appears.
  const { step, changeStep, isOutcomeUnknown, noteFailure } = useCodeStep(verify);

  function verify(code: string) {
    run(async () => {
      changeStep({ error: '', notice: '' });
      const failure = await failureOf(verifyAccountCodeRequest({ email, code }));
      if (!failure) return setVerified(true);
      // Empties the boxes after every failure, so the next complete entry sends a request again.
      // The code is set here without setCode, which leaves the new error in place.
      changeStep({ code: '', error: noteFailure(failure) ? t('recovery.maybeVerified') : codeErrorText(t, failure) });
    });
  }

  if (verified)
    return (
      <DonePage title={t('recovery.verifiedTitle')} subtitle={t('recovery.verifiedBody')} label={t('recovery.continueLogin')} />
    );
  return (
    <AuthShell
      back
      illustration="chat"
      title={t('recovery.verifyTitle')}
      subtitle={t('recovery.verifyBody', { email })}
      footer={<CodeFooter onChangeEmail={onChangeEmail} />}
    >
      <CodeEntry {...step} busy={busy} submitLabel={busy ? t('recovery.verifying') : t('recovery.verify')} onResend={onResend}>
        {isOutcomeUnknown && <SignInInstead />}
      </CodeEntry>
    </AuthShell>
  );
}

/**
 * Once done, ResetSteps is unmounted, and the typed code and password go with it.
 */
export function ResetPasswordCodeFlow(props: CodeFlowProps) {
  const t = useT();
  const [done, setDone] = useState(false);
  if (!done) return <ResetSteps {...props} onDone={() => setDone(true)} />;
  return <DonePage title={t('recovery.resetDoneTitle')} subtitle={t('recovery.resetDoneBody')} label={t('recovery.signInNow')} />;
}

/** Asks for the code, and then for the new password. Both are sent together, so a wrong code is reported only at the end. */
function ResetSteps({ email, onResend, onChangeEmail, onDone }: CodeFlowProps & { onDone: () => void }) {
  const t = useT();
  const [typingCode, setTypingCode] = useState(true);
  const { busy, run } = useOneAtATime();
  // The last digit only opens the password step; no request is made yet. The callback may use
  // changeStep because it runs after this statement has finished.
  const { step, changeStep, isOutcomeUnknown, noteFailure } = useCodeStep(() => {
    changeStep({ error: '', notice: '' });
    setTypingCode(false);
  });
  const { code, error, onResent } = step;
  // Held here and not in the form component, so the typed passwords survive a return to the code
  // step.
  const form = useNewPassword({
    short: t('recovery.pwMin'),
    unconfirmed: t('recovery.pwConfirm'),
    different: t('recovery.pwMismatch'),
  });

  const save = (password: string) =>
    run(async () => {
      changeStep({ error: '' });
      const failure = await failureOf(resetPasswordCodeRequest({ email, code, password }));
      if (!failure) return onDone();
      // The user stays on the password step with the code kept, and can save again or sign in
      // instead.
      if (noteFailure(failure)) return changeStep({ error: t('recovery.maybeReset') });
      changeStep({ error: codeErrorText(t, failure) });
      // A new code would not help against other failures, so the password step stays open with its
      // error.
      if (!isCodeFailure(failure)) return;
      // Keeps the error set above, which the code step then shows over the empty boxes.
      changeStep({ code: '' });
      setTypingCode(true);
    });

  const shellProps = { back: true, illustration: 'lock', footer: <CodeFooter onChangeEmail={onChangeEmail} /> } as const;
  if (typingCode)
    return (
      <AuthShell {...shellProps} title={t('recovery.resetTitle')} subtitle={t('recovery.resetBody', { email })}>
        <CodeEntry
          {...step}
          submitLabel={t('recovery.next')}
          onResend={onResend}
          onResent={(sent) => {
            // The new code replaces the old one. If the user is already typing the new password, return to the step for the code.
            if (sent) setTypingCode(true);
            onResent(sent);
          }}
        />
      </AuthShell>
    );

  // Keeps the typed code, so the user can correct single digits instead of starting over.
  function changeCode() {
    changeStep({ error: '' });
    setTypingCode(true);
  }
  return (
    <AuthShell {...shellProps} title={t('recovery.newPwTitle')} subtitle={t('recovery.newPwBody')}>
      <CodeChip code={code} onChange={changeCode} />
      <NewPasswordForm form={form} autoFocus busy={busy} failure={error} isOutcomeUnknown={isOutcomeUnknown} onSave={save} />
    </AuthShell>
  );
}

/**
 * Shows the typed code on the password step, where it has not been checked yet, with a link back
 * to the boxes.
 */
function CodeChip({ code, onChange }: { code: string; onChange: () => void }) {
  const t = useT();
  const theme = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: theme.accentMuted }]}>
      <Icon name="shield" size={18} color={theme.accentStrong} />
      <Txt v="smallBold" color={theme.accentStrong} style={styles.chipCode}>
        {t('recovery.codeChip', { code })}
      </Txt>
      <Tap onPress={onChange} accessibilityRole="link" hitSlop={10}>
        <Txt v="smallBold" color={theme.accent}>
          {t('recovery.changeCode')}
        </Txt>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, paddingHorizontal: 14, borderRadius: 16 },
  chipCode: { flex: 1, fontSize: 14, letterSpacing: 1 },
});
