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
  const [chosenSession, setChosenSession] = useState<AccountSession>();
  const [isConfirmingOthers, setConfirmingOthers] = useState(false);
  const oneSignOut = useAttempt();
  const othersSignOut = useAttempt();

  const signOutSession = () =>
    oneSignOut.run(async () => {
      if (!chosenSession) return;
      const { current } = await revokeSession(chosenSession).finally(() => setChosenSession(undefined));
      if (!current) return void toast.success(t('security.sessions.revoked'));
      await useAuthStore.getState().logout();
      router.replace('/login');
    });

  const signOutOthers = () =>
    othersSignOut.run(async () => {
      const { revoked } = await revokeOthers().finally(() => setConfirmingOthers(false));
      toast.success(t('security.sessions.othersRevoked', { count: revoked }));
    });

  const buttons = { confirmLabel: t('security.sessions.signOut'), cancelLabel: t('common.cancel') };
  const sheets = (
    <>
      <CrudModal
        {...buttons}
        open={!!chosenSession}
        title={t(chosenSession?.current ? 'security.sessions.signOutThisTitle' : 'security.sessions.signOutTitle')}
        description={t(
          chosenSession?.current ? 'security.sessions.signOutThisDescription' : 'security.sessions.signOutDescription',
        )}
        isSaving={oneSignOut.busy}
        onClose={() => setChosenSession(undefined)}
        onConfirm={signOutSession}
      />
      <CrudModal
        {...buttons}
        open={isConfirmingOthers}
        title={t('security.sessions.signOutOthers')}
        description={t('security.sessions.signOutOthersDescription')}
        isSaving={othersSignOut.busy}
        onClose={() => setConfirmingOthers(false)}
        onConfirm={signOutOthers}
      />
    </>
  );

  return {
    askOne: setChosenSession,
    askOthers: () => setConfirmingOthers(true),
    isEndingOne: oneSignOut.busy,
    isEndingOthers: othersSignOut.busy,
    sheets,
  };
}
