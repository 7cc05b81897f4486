import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';
import '@/texts/settings/security';
import { type AccountSession, useRevokeOtherSessionsMutation, useRevokeSessionMutation } from './api';
import { useAttempt } from './useAttempt';

/** Signs out one device or all other devices after the user has confirmed. Render `sheets` in the page. */
export function useSessionSignOut() {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const revokeSession = useRevokeSessionMutation();
  const revokeOthers = useRevokeOtherSessionsMutation();
  const [chosen, setChosen] = useState<AccountSession>();
  const [othersAsked, setOthersAsked] = useState(false);
  const one = useAttempt();
  const others = useAttempt();

  const signOutSession = () =>
    one.run(async () => {
      if (!chosen) return;
      const { current } = await revokeSession(chosen).finally(() => setChosen(undefined));
      if (!current) return void toast.success(t('security.sessions.revoked'));
      await useAuthStore.getState().logout();
      router.replace('/login');
    });

  const signOutOthers = () =>
    others.run(async () => {
      const { revoked } = await revokeOthers().finally(() => setOthersAsked(false));
      toast.success(t('security.sessions.othersRevoked', { count: revoked }));
    });

  const buttons = { confirmLabel: t('security.sessions.signOut'), cancelLabel: t('common.cancel') };
  const sheets = (
    <>
      <CrudModal
        {...buttons}
        open={!!chosen}
        title={t(chosen?.current ? 'security.sessions.signOutThisTitle' : 'security.sessions.signOutTitle')}
        description={t(chosen?.current ? 'security.sessions.signOutThisDescription' : 'security.sessions.signOutDescription')}
        isSaving={one.busy}
        onClose={() => setChosen(undefined)}
        onConfirm={signOutSession}
      />
      <CrudModal
        {...buttons}
        open={othersAsked}
        title={t('security.sessions.signOutOthers')}
        description={t('security.sessions.signOutOthersDescription')}
        isSaving={others.busy}
        onClose={() => setOthersAsked(false)}
        onConfirm={signOutOthers}
      />
    </>
  );

  return { askOne: setChosen, askOthers: () => setOthersAsked(true), isEndingOne: one.busy, isEndingOthers: others.busy, sheets };
}
