/*
 * Lays out the step for a mailed code, from the boxes and messages down to the resend row and the
 * button for the mail app. CodeEntry keeps no state of its own: the code, the texts and the busy
 * flag come from the caller, and edits, submits and resends go back through callbacks. CodeFooter
 * is a separate component, so the caller can place it in the footer of its page shell.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import { openMailApp } from '@/platform/apps/openMailApp';
import '@/texts/auth/recovery';
import { AuthLink, AuthNotice, AuthPrimaryButton, AuthSecondaryButton } from '../AuthControls';
import { CodeBoxes } from './CodeBoxes';
import { CODE_LENGTH } from './codeDigits';
import { type ResendProps, ResendRow } from './ResendRow';

type Props = ResendProps & {
  code: string;
  /**
   * Called on each edit, also with an incomplete or empty code.
   */
  setCode: (code: string) => void;
  /**
   * An empty string counts as no error: no text appears and the boxes are not marked.
   */
  error?: string;
  notice?: string;
  submitLabel: string;
  busy?: boolean;
  /**
   * The button stays disabled below CODE_LENGTH, so a press passes a code of full length.
   */
  onSubmit: (code: string) => void;
  /** Rendered below the submit button. */
  children?: ReactNode;
};

/** The step where the user types the code from an e-mail. */
export function CodeEntry({ code, setCode, error, notice, submitLabel, busy, onSubmit, onResend, onResent, children }: Props) {
  const t = useT();
  const theme = useTheme();
  return (
    <>
      <View style={styles.code}>
        <CodeBoxes value={code} onChange={setCode} error={!!error} disabled={busy} />
        {!!error && (
          <Txt v="small" color={theme.dangerInk} accessibilityRole="alert" style={styles.error}>
            {error}
          </Txt>
        )}
      </View>
      {!!notice && <AuthNotice tone="success">{notice}</AuthNotice>}
      <AuthPrimaryButton label={submitLabel} loading={busy} disabled={code.length < CODE_LENGTH} onPress={() => onSubmit(code)} />
      {children}
      <ResendRow onResend={onResend} onResent={onResent} />
      <AuthSecondaryButton icon="mail" label={t('recovery.openMail')} onPress={openMailApp} />
      <AuthNotice tone="info">{t('recovery.hint')}</AuthNotice>
    </>
  );
}

export function CodeFooter({ onChangeEmail }: { onChangeEmail: () => void }) {
  const t = useT();
  // dismissTo goes back to a login screen that is already in the history instead of stacking a
  // second one on top.
  const router = useRouter();
  return (
    <>
      <AuthLink quiet label={t('recovery.otherEmail')} onPress={onChangeEmail} />
      <AuthLink quiet label={t('recovery.toLogin')} onPress={() => router.dismissTo('/login')} />
    </>
  );
}

const styles = StyleSheet.create({
  code: { gap: 10 },
  error: { textAlign: 'center' },
});
