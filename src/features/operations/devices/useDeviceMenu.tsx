/*
 * Provides the row menu of the till list, with rename and revoke. `open` stores the till in
 * `menuDevice`, and the chosen action hands that till on to the rename form or to the revoke
 * question. The caller passes the two open functions to its rows and must also render `sheets`, or
 * nothing appears.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/operations/devices';
import { deviceRecord, type PosDevice, useRevokeDeviceMutation } from './api';
import { LABEL_LENGTH } from './deviceState';

export function useDeviceMenu() {
  const t = useT();
  const copy = useCrudCopy();
  const revoke = useRevokeDeviceMutation();
  const form = useRecordForm(deviceRecord);
  // The menu action only calls `ask`, so the user has to confirm before the till is revoked.
  const revoking = useCrudDelete(({ id }: PosDevice) => revoke(id), t('devices.revoked'));
  // Undefined means that the menu is closed. The actions are built from this till, so they cannot
  // exist without one.
  const [menuDevice, setMenuDevice] = useState<PosDevice>();

  const saveLabel = () =>
    form.save({
      // A rename needs a label, although a till may be enrolled without one.
      validate: () => requireFields({ label: form.values.label }, t('devices.validation.label')),
      successMessage: t('devices.renamed'),
    });
  const actionsOf = (device: PosDevice): CrudAction[] => [
    { key: 'rename', icon: 'edit', label: t('devices.rename'), onPress: () => form.edit(device) },
    { key: 'revoke', icon: 'slash', label: t('devices.revoke'), danger: true, onPress: () => revoking.ask(device) },
  ];

  // The revoke question takes its name from `revoking.row` and not from `menuDevice`, so it does
  // not depend on the menu staying open.
  const sheets = (
    <>
      <CrudActionSheet
        open={!!menuDevice}
        title={menuDevice?.label || t('devices.unnamed')}
        actions={menuDevice ? actionsOf(menuDevice) : []}
        onClose={() => setMenuDevice(undefined)}
      />
      <CrudModal {...form.modal} title={t('devices.renameTitle')} onConfirm={saveLabel}>
        <FormTile title={t('devices.till')}>
          <CrudTextField
            {...form.text('label')}
            label={t('devices.field.label')}
            placeholder={t('devices.field.labelPlaceholder')}
            maxLength={LABEL_LENGTH}
            required
          />
        </FormTile>
      </CrudModal>
      <CrudModal
        {...revoking.confirm}
        isSaving={revoking.confirm.isDeleting}
        title={t('devices.revokeTitle', { name: revoking.row?.label || t('devices.unnamed') })}
        description={t('devices.revokeHelp')}
        confirmLabel={t('devices.revoke')}
        danger
        cancelLabel={copy('keep')}
      />
    </>
  );
  // `openEdit` goes straight to the rename form and skips the menu.
  return { open: (device: PosDevice) => setMenuDevice(device), openEdit: form.edit, sheets };
}
