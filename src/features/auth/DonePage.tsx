import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import '@/texts/auth/recovery';
import { AuthPrimaryButton, AuthSecondaryButton } from './AuthControls';
import { AuthShell } from './AuthShell';
import { freshSignIn } from './freshSignIn';

type Props = { title: string; subtitle: string; label: string; children?: ReactNode };

/** Shown after a success. The next step is the sign-in. */
export const DonePage = ({ title, subtitle, label, children }: Props) => (
  <AuthShell title={title} subtitle={subtitle} illustration="done">
    {children}
    <AuthPrimaryButton label={label} onPress={freshSignIn} />
  </AuthShell>
);

/** Shown after a lost response. The request may have worked, and the user can find out by signing in. */
export function SignInInstead() {
  const t = useT();
  return <AuthSecondaryButton icon="log-in" label={t('recovery.signInNow')} onPress={freshSignIn} />;
}
