import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/customers/referral';
import { useReferralActionMutation } from './api';
import type { ReferralAction, ReferralRecord } from './records';

export type ActionTarget = { referral: ReferralRecord; action: ReferralAction };

/** Asks the user to confirm before a referral is approved, rejected or reversed. */
export function ActionSheet({ target: { referral, action }, onClose }: { target: ActionTarget; onClose: () => void }) {
  const t = useT();
  const sendAction = useReferralActionMutation();
  const { submit, busy, error } = useCrudSubmit();
  const [note, setNote] = useState('');

  async function confirm() {
    const write = () => sendAction({ id: referral.id, action, note: note.trim() });
    if (await submit(write, { successMessage: t(`referral.action.${action}Done`) })) onClose();
  }

  return (
    <CrudModal
      open
      title={t(`referral.action.${action}Title`)}
      description={[referral.referrer?.name, referral.referred?.name].map((name) => name || '-').join(' → ')}
      confirmLabel={t(`referral.action.${action}`)}
      isSaving={busy}
      errorMessage={error}
      onClose={onClose}
      onConfirm={confirm}
    >
      <Txt v="small">{t(`referral.action.${action}Help`)}</Txt>
      <CrudTextField label={t('referral.action.note')} value={note} onChangeText={setNote} maxLength={255} />
    </CrudModal>
  );
}
