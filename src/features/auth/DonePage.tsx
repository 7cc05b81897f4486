import type { ReactNode } from 'react';
import { AuthPrimaryButton } from './AuthPieces';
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
