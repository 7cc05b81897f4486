/*
 * Sends the token of a verification link to the back end once the page has opened, and shows how
 * that went. `verify` turns each ending of the request, a thrown error included, into an
 * `Outcome`, which the effect stores and the returns at the end of the screen map to a page. A
 * press on the retry button changes `tries`, which runs the effect again. `mayBeVerified` is kept
 * across tries, because a refusal means something else after a try that got no answer.
 */
import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { isResultUnknown } from '@/core/api/send';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { usePick, useT } from '@/core/i18n/translate';
import { verifyAccountRequest } from '@/core/session/authCalls';
import { useTheme } from '@/core/theme/themeColors';
import '@/texts/common';
import '@/texts/auth/recovery';
import { AuthLink, AuthNotice, AuthPrimaryButton } from '../AuthControls';
import { AuthShell } from '../AuthShell';
import { DonePage } from '../DonePage';
import { freshSignIn } from '../freshSignIn';
import { useLinkToken } from './useLinkToken';

/**
 * Success takes its texts from the shared `recovery` keys instead. `failed` is for a refused link,
 * `unanswered` for a try whose result is unknown, and `maybe` for a refusal that follows such a
 * try.
 */
const TEXTS = {
  id: {
    checking: 'Memverifikasi email',
    checkingBody: 'Sebentar, kami sedang memeriksa tautanmu.',
    failed: 'Verifikasi gagal',
    failedBody: 'Tautan mungkin sudah kedaluwarsa atau pernah dipakai.',
    unanswered: 'Tautan belum bisa diperiksa',
    unansweredBody: 'Tidak perlu tautan baru. Coba lagi saat sudah tersambung.',
    maybe: 'Email mungkin sudah terverifikasi',
    maybeBody: 'Percobaan pertama tidak mendapat jawaban, dan tautan hanya berlaku sekali. Coba masuk.',
    resend: 'Kirim ulang tautan',
  },
  en: {
    checking: 'Verifying your email',
    checkingBody: 'Hang on, we are checking your link.',
    failed: 'Verification failed',
    failedBody: 'The link may have expired or already been used.',
    unanswered: 'Could not check the link',
    unansweredBody: 'No need for a new link. Try again once you are connected.',
    maybe: 'Your email may be verified',
    maybeBody: 'The first try got no answer, and a link works only once. Try signing in.',
    resend: 'Resend link',
  },
};

/**
 * Fallbacks for a missing token, a reply without a message and a thrown value that is not an
 * `Error`. Both languages need the same keys, since `verify` looks a key up in whichever locale is
 * active.
 */
const DEFAULT_MESSAGES = {
  id: {
    verified: 'Akun Anda telah diverifikasi.',
    refused: 'Verifikasi gagal atau tautan kedaluwarsa.',
    noToken: 'Tautan verifikasi tidak valid atau kedaluwarsa.',
  },
  en: {
    verified: 'Your account has been verified.',
    refused: 'Verification failed or link expired.',
    noToken: 'Verification failed or link expired.',
  },
};

/**
 * `verified: false` alone does not tell a refusal from a lost answer, so `unanswered` marks the
 * second case. Only the catch branch of `verify` sets it.
 */
type Outcome = { verified: boolean; message: string; unanswered?: boolean };

async function verify(token: string): Promise<Outcome> {
  // Reads the store directly because hooks do not work outside a component. The text is fixed at
  // that moment: a later change of language does not translate a stored outcome.
  const defaultMessage = (key: keyof (typeof DEFAULT_MESSAGES)['id']) => DEFAULT_MESSAGES[useLocaleStore.getState().locale][key];
  if (!token) return { verified: false, message: defaultMessage('noToken') };
  try {
    const { status, message } = await verifyAccountRequest(token);
    // Only an exact `true` counts. A reply with another status or none is a refusal, not an
    // unanswered try.
    const verified = status === true;
    return { verified, message: message || defaultMessage(verified ? 'verified' : 'refused') };
  } catch (error) {
    // The error's own text is shown, while `isResultUnknown` decides whether the page offers a
    // retry or a new link.
    const message = error instanceof Error ? error.message : defaultMessage('refused');
    return { verified: false, message, unanswered: isResultUnknown(error) };
  }
}

/** The page that the link in a verification e-mail opens. The page verifies the address, so the user needs no code. */
export function EmailVerificationScreen() {
  const t = useT();
  const texts = usePick()(TEXTS);
  const theme = useTheme();
  const router = useRouter();
  const token = useLinkToken();
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const [tries, setTries] = useState(0);
  // Once true, it stays true while the page is mounted. Example: try 1 gets no answer and sets it,
  // try 2 is refused, and the page then says that the e-mail may be verified.
  const [mayBeVerified, setMayBeVerified] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `tries` changes to send the request again
  useEffect(() => {
    // Belongs to one run of the effect. After the cleanup, a late result of an older try can't
    // replace the state of a newer one.
    let isCurrent = true;
    // Brings the spinner back for a retry, which also takes the retry button away until the new
    // try ends.
    setOutcome(null);
    verify(token).then((result) => {
      if (!isCurrent) return;
      if (result.unanswered) setMayBeVerified(true);
      setOutcome(result);
    });
    return () => {
      isCurrent = false;
    };
  }, [token, tries]);

  if (!outcome)
    return (
      <AuthShell illustration="chat" title={texts.checking} subtitle={texts.checkingBody}>
        <ActivityIndicator size="large" color={theme.accent} style={styles.spinner} />
      </AuthShell>
    );
  if (outcome.verified)
    return (
      <DonePage title={t('recovery.verifiedTitle')} subtitle={t('recovery.verifiedBody')} label={t('recovery.continueLogin')}>
        <AuthNotice tone="success">{outcome.message}</AuthNotice>
      </DonePage>
    );
  // The unanswered try may have used up the link, so the main button leads to the sign-in and a
  // new link is only the quiet choice. If the latest try is unanswered too, this is skipped and
  // the retry below is offered.
  if (mayBeVerified && !outcome.unanswered)
    return (
      <AuthShell
        illustration="chat"
        title={texts.maybe}
        subtitle={texts.maybeBody}
        footer={<AuthLink quiet label={texts.resend} onPress={() => router.replace('/resend-verification')} />}
      >
        <AuthPrimaryButton label={t('recovery.signInNow')} onPress={freshSignIn} />
      </AuthShell>
    );
  return (
    <AuthShell
      illustration="chat"
      title={outcome.unanswered ? texts.unanswered : texts.failed}
      subtitle={outcome.unanswered ? texts.unansweredBody : texts.failedBody}
      footer={<AuthLink quiet label={t('recovery.toLogin')} onPress={() => router.dismissTo('/login')} />}
    >
      <AuthNotice>{outcome.message}</AuthNotice>
      {outcome.unanswered ? (
        <AuthPrimaryButton label={t('common.retry')} onPress={() => setTries(tries + 1)} />
      ) : (
        <AuthPrimaryButton label={texts.resend} onPress={() => router.replace('/resend-verification')} />
      )}
    </AuthShell>
  );
}

const styles = StyleSheet.create({ spinner: { minHeight: 96 } });
