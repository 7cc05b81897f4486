/*
 * Shows a button for Google sign-in with a divider and an error notice, or nothing if no web
 * client ID is configured. A press asks the account chooser for an ID token and hands it to
 * `loginWithGoogle` in the session store. Errors of both steps end in the one `failure` state, and
 * `googleErrorText` turns it into the text of the notice.
 */
import { lazy, Suspense, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appEnv } from '@/core/config/appEnv';
import { useLocale } from '@/core/i18n/localeStore';
import { usePick } from '@/core/i18n/translate';
import { type AuthFailure, useAuthStore } from '@/core/session/authStore';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { late } from '@/kit/late';
import { Txt } from '@/kit/Txt';
import { getGoogleIdToken } from '@/platform/apps/googleSignIn';
import { AuthOutcome } from '../AuthControls';
import { googleErrorText } from './googleErrors';

const TEXTS = {
  id: { or: 'atau', go: 'Lanjutkan dengan Google' },
  en: { or: 'or', go: 'Continue with Google' },
};

/**
 * Loaded when the button first renders. Until then the fallback keeps a space of 18 by 18 free in
 * the button.
 */
const GoogleGlyph = lazy(() => import('./GoogleGlyph'));

/** Shown after a sign-in with a Google account that has no shop yet. */
export const GoogleShopSetupStep = late(async () => (await import('./GoogleShopSetupStep')).GoogleShopSetupStep);

export const googleSignInAvailable = appEnv.googleWebClientId !== '';

type Props = {
  /** Whether this block is below or above the form. */
  position?: 'below' | 'above';
  disabled?: boolean;
};

/** Signs in or creates a shop with a Google account. The session store decides what the page shows next. */
export const GoogleAuthBlock = (props: Props) => googleSignInAvailable && <GoogleButton {...props} />;

function GoogleButton({ position = 'below', disabled }: Props) {
  const texts = usePick()(TEXTS);
  const locale = useLocale();
  const { googleBusy, loginWithGoogle } = useAuthStore();
  const [failure, setFailure] = useState<AuthFailure | null>(null);
  // `busy` also covers the time in the account chooser, before the store is involved. `googleBusy`
  // is shared through the store, so the button shows loading if either is true.
  const { busy, run } = useOneAtATime();

  const signIn = () =>
    run(async () => {
      // Removes the error of the previous try before the chooser opens.
      setFailure(null);
      try {
        const idToken = await getGoogleIdToken(appEnv.googleWebClientId);
        // A user who closes the chooser gives a null token. The login is then skipped and no
        // failure is set, because closing it is not an error.
        const outcome = idToken && (await loginWithGoogle(idToken));
        if (outcome && outcome.kind === 'error') setFailure(outcome);
      } catch (error) {
        // An error thrown by `loginWithGoogle` also lands here and gets the same treatment as an
        // error of the chooser.
        setFailure(chooserFailure(error));
      }
    });

  const errorNotice = (
    <AuthOutcome busy={busy}>{failure && googleErrorText(failure.code, failure.message, locale, failure.field)}</AuthOutcome>
  );
  // Only the notice remains, without button or divider, because another try would be refused too.
  // `failure` changes only through a press of the button, so the notice stays until the component
  // is mounted again.
  if (failure?.code === 'GOOGLE_LOGIN_DISABLED') return errorNotice;
  return (
    <>
      {position === 'below' && <OrDivider word={texts.or} />}
      {errorNotice}
      <Button
        variant="surface"
        size="lg"
        block
        icon={
          <Suspense fallback={<View style={styles.glyph} />}>
            <GoogleGlyph />
          </Suspense>
        }
        label={texts.go}
        loading={busy || googleBusy}
        disabled={disabled}
        onPress={signIn}
      />
      {position === 'above' && <OrDivider word={texts.or} />}
    </>
  );
}

/** Users do not understand the phone's own error, but developers need it, so log it. */
function chooserFailure(error: unknown): AuthFailure {
  const { code, message = '' } = error as { code?: unknown; message?: string };
  console.warn('[google-signin]', String(code ?? ''), message);
  const noPlayServices = 'PLAY_SERVICES_NOT_AVAILABLE';
  // Each code except the one for missing Play services becomes `INVALID_GOOGLE_TOKEN`, for example
  // `10`. Both results have a known text in `googleErrorText`, so `message` is carried along but
  // not shown to the user.
  return { code: code === noPlayServices ? noPlayServices : 'INVALID_GOOGLE_TOKEN', message };
}

function OrDivider({ word }: { word: string }) {
  const { color } = useUi();
  // One element can be used on both sides of the word, because React elements only describe what
  // to draw. Both lines grow equally and keep the word in the middle.
  const line = <View style={[styles.line, { backgroundColor: color.line }]} />;
  return (
    <View style={styles.or}>
      {line}
      <Txt v="small">{word}</Txt>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  glyph: { width: 18, height: 18 },
  or: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
});
