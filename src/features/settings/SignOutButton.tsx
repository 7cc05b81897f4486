import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { reportError } from '@/platform/net/reportError';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useToast } from '@/ui/toast/ToastProvider';
import { signOut } from './signOut';
import '@/texts/common';

export function SignOutButton() {
  const t = useT();
  const toast = useToast();
  const [isConfirmOpen, setConfirmOpen] = useState(false);
  const [isSigningOut, setSigningOut] = useState(false);

  const confirmLogout = async () => {
    setSigningOut(true);
    try {
      await signOut();
    } catch (error) {
      reportError(error);
      toast.error(t('common.logoutFailed'));
    }
    setSigningOut(false);
    setConfirmOpen(false);
  };

  return (
    <>
      <Button variant="danger" icon="log-out" label={t('common.logout')} onPress={() => setConfirmOpen(true)} />
      <CrudModal
        open={isConfirmOpen}
        title={t('common.logoutConfirmTitle')}
        confirmLabel={t('common.logout')}
        cancelLabel={t('common.cancel')}
        isSaving={isSigningOut}
        // The sign-out cannot be cancelled after it has started.
        onClose={() => !isSigningOut && setConfirmOpen(false)}
        onConfirm={confirmLogout}
      >
        <Txt v="small">{t('common.logoutConfirmMessage')}</Txt>
      </CrudModal>
    </>
  );
}
