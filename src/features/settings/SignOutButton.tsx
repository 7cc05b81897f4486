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
  const [asking, setAsking] = useState(false);
  const [leaving, setLeaving] = useState(false);

  const confirmLogout = async () => {
    setLeaving(true);
    try {
      await signOut();
    } catch (error) {
      reportError(error);
      toast.error(t('common.logoutFailed'));
    }
    setLeaving(false);
    setAsking(false);
  };

  return (
    <>
      <Button variant="danger" icon="log-out" label={t('common.logout')} onPress={() => setAsking(true)} />
      <CrudModal
        open={asking}
        title={t('common.logoutConfirmTitle')}
        confirmLabel={t('common.logout')}
        cancelLabel={t('common.cancel')}
        isSaving={leaving}
        // The sign-out cannot be cancelled after it has started.
        onClose={() => !leaving && setAsking(false)}
        onConfirm={confirmLogout}
      >
        <Txt v="small">{t('common.logoutConfirmMessage')}</Txt>
      </CrudModal>
    </>
  );
}
