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

const WORDS = {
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

/** Messages for the user, if the back end sends none. */
const REASONS = {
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

type Outcome = { verified: boolean; message: string; unanswered?: boolean };

async function verify(token: string): Promise<Outcome> {
  const reason = (key: keyof (typeof REASONS)['id']) => REASONS[useLocaleStore.getState().locale][key];
  if (!token) return { verified: false, message: reason('noToken') };
  try {
    const { status, message } = await verifyAccountRequest(token);
    const verified = status === true;
    return { verified, message: message || reason(verified ? 'verified' : 'refused') };
  } catch (error) {
    const message = error instanceof Error ? error.message : reason('refused');
    return { verified: false, message, unanswered: isResultUnknown(error) };
  }
}

/** The page that the link in a verification e-mail opens. The page verifies the address, so the user needs no code. */
export function EmailVerificationScreen() {
  const t = useT();
  const words = usePick()(WORDS);
  const theme = useTheme();
  const router = useRouter();
  const token = useLinkToken();
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const [tries, setTries] = useState(0);
  const [mayBeVerified, setMayBeVerified] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `tries` changes to send the request again
  useEffect(() => {
    let wanted = true;
    setOutcome(null);
    verify(token).then((result) => {
      if (!wanted) return;
      if (result.unanswered) setMayBeVerified(true);
      setOutcome(result);
    });
    return () => {
      wanted = false;
    };
  }, [token, tries]);

  if (!outcome)
    return (
      <AuthShell illustration="chat" title={words.checking} subtitle={words.checkingBody}>
        <ActivityIndicator size="large" color={theme.accent} style={styles.spinner} />
      </AuthShell>
    );
  if (outcome.verified)
    return (
      <DonePage title={t('recovery.verifiedTitle')} subtitle={t('recovery.verifiedBody')} label={t('recovery.continueLogin')}>
        <AuthNotice tone="success">{outcome.message}</AuthNotice>
      </DonePage>
    );
  if (mayBeVerified && !outcome.unanswered)
    return (
      <AuthShell
        illustration="chat"
        title={words.maybe}
        subtitle={words.maybeBody}
        footer={<AuthLink quiet label={words.resend} onPress={() => router.replace('/resend-verification')} />}
      >
        <AuthPrimaryButton label={t('recovery.signInNow')} onPress={freshSignIn} />
      </AuthShell>
    );
  return (
    <AuthShell
      illustration="chat"
      title={outcome.unanswered ? words.unanswered : words.failed}
      subtitle={outcome.unanswered ? words.unansweredBody : words.failedBody}
      footer={<AuthLink quiet label={t('recovery.toLogin')} onPress={() => router.dismissTo('/login')} />}
    >
      <AuthNotice>{outcome.message}</AuthNotice>
      {outcome.unanswered ? (
        <AuthPrimaryButton label={t('common.retry')} onPress={() => setTries(tries + 1)} />
      ) : (
        <AuthPrimaryButton label={words.resend} onPress={() => router.replace('/resend-verification')} />
      )}
    </AuthShell>
  );
}

const styles = StyleSheet.create({ spinner: { minHeight: 96 } });
