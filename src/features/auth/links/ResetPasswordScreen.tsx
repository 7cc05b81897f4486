/*
 * Lets the user set a new password with the token of a reset link. The form hands the password to
 * `save`, which sends it through `useAuthRequest`; a success swaps the form for `Done`, which
 * moves on to the sign-in by itself.
 */
import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { usePick, useT } from '@/core/i18n/translate';
import { resetPasswordRequest } from '@/core/session/authCalls';
import '@/texts/auth/recovery';
import { AuthLink, AuthNotice } from '../AuthControls';
import { AuthShell } from '../AuthShell';
import { DonePage } from '../DonePage';
import { freshSignIn } from '../freshSignIn';
import { NewPasswordForm, useNewPassword } from '../NewPasswordForm';
import { useAuthRequest } from '../useAuthRequest';
import { useLinkToken } from './useLinkToken';

/**
 * `incomplete` is a notice before the first failure, `invalid` is the error for a save without a
 * token, and `refused` fills in for a refusal without a message.
 */
const TEXTS = {
  id: {
    incomplete: 'Tautan ini tidak lengkap. Minta tautan reset baru jika gagal.',
    invalid: 'Tautan reset tidak valid atau kedaluwarsa.',
    refused: 'Gagal mereset password',
    newLink: 'Minta tautan reset baru',
    leaving: 'Mengalihkan ke halaman masuk...',
  },
  en: {
    incomplete: 'This link looks incomplete. Request a new reset link if it fails.',
    invalid: 'This reset link is invalid or expired.',
    refused: 'Reset failed',
    newLink: 'Request a new reset link',
    leaving: 'Taking you to sign in...',
  },
};

/** The page that the link in an e-mail opens. The user sets a new password here. */
export function ResetPasswordScreen() {
  const t = useT();
  const texts = usePick()(TEXTS);
  const router = useRouter();
  const token = useLinkToken();
  const [done, setDone] = useState(false);
  const { busy, failure, isOutcomeUnknown, send } = useAuthRequest();
  const form = useNewPassword();

  // Throws inside the callback given to `send`, so a missing token ends up in `failure` like a
  // failed request, without any request being sent.
  async function reset(password: string) {
    if (!token) throw new Error(texts.invalid);
    return resetPasswordRequest({ token, password });
  }
  async function save(password: string) {
    // `send` resolves to `undefined` after a refusal or an error, so the form stays open with its
    // failure.
    if (await send(() => reset(password), texts.refused)) setDone(true);
  }

  if (done) return <Done subtitle={texts.leaving} />;
  // Once an outcome is unknown, `recovery.maybeReset` replaces the text of each later failure as
  // well, because a refusal may only mean that the earlier save used up the link.
  return (
    <AuthShell
      back
      illustration="lock"
      title={t('recovery.newPwTitle')}
      subtitle={t('recovery.newPwBody')}
      footer={
        <>
          <AuthLink quiet label={texts.newLink} onPress={() => router.replace('/forgot-password')} />
          <AuthLink quiet label={t('recovery.toLogin')} onPress={() => router.dismissTo('/login')} />
        </>
      }
    >
      {!token && !failure && <AuthNotice tone="info">{texts.incomplete}</AuthNotice>}
      <NewPasswordForm
        form={form}
        busy={busy}
        failure={failure && isOutcomeUnknown ? t('recovery.maybeReset') : failure}
        isOutcomeUnknown={isOutcomeUnknown}
        onSave={save}
      />
    </AuthShell>
  );
}

function Done({ subtitle }: { subtitle: string }) {
  const t = useT();
  // The timer runs only while the page has the focus. Leaving within 1.5 seconds clears it, so the
  // user is not pulled away from another page. `useCallback` keeps the effect the same between
  // renders; a new function each time would restart the timer.
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(freshSignIn, 1500);
      return () => clearTimeout(timer);
    }, []),
  );
  return <DonePage title={t('recovery.resetDoneTitle')} subtitle={subtitle} label={t('recovery.signInNow')} />;
}
