import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import '@/texts/auth/recovery';
import { AuthPrimaryButton, AuthSecondaryButton } from './AuthPieces';
import { AuthShell } from './AuthShell';
import { freshSignIn } from './freshSignIn';

type Props = { title: string; subtitle: string; label: string; children?: ReactNode };

/** All went well, and signing in comes next. */
export const DonePage = ({ title, subtitle, label, children }: Props) => (
  <AuthShell title={title} subtitle={subtitle} illustration="done">
    {children}
    <AuthPrimaryButton label={label} onPress={freshSignIn} />
  </AuthShell>
);

/** For a try that got no answer and may have worked: signing in shows whether it has. */
export function SignInInstead() {
  const t = useT();
  return <AuthSecondaryButton icon="log-in" label={t('recovery.signInNow')} onPress={freshSignIn} />;
}
