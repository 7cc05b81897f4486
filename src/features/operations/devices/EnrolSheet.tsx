/*
 * Creates an enrolment code for a new till in two stages. `EnrolSheet` first shows a form, and the
 * response to its request goes into the `created` state. From then on `CodeStage` replaces the
 * form and shows the code with its expiry. Both stages close through the same `onClose`, and the
 * parent has to unmount the sheet to drop the code.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { copyText } from '@/platform/files/share';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/operations/devices';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { useBranchesQuery } from '../branches/api';
import { type EnrolmentCode, useCreateEnrolmentMutation } from './api';
import { LABEL_LENGTH } from './deviceState';

/** Mount this only while the sheet is open, so that the code for the new till does not stay in memory. */
export function EnrolSheet({ onClose }: { onClose: () => void }) {
  const t = useT();
  const copy = useCrudCopy();
  const branchQuery = useBranchesQuery();
  // Empty until the branches are loaded. The branch field tests `branchQuery.data` itself instead
  // of this list, so it is hidden only for a loaded list without branches and stays visible while
  // the query loads or after it fails.
  const branches = branchQuery.data ?? [];
  const createCode = useCreateEnrolmentMutation();
  // Both fields are optional: an empty label leaves the till unnamed, and a null branch means all
  // branches.
  const form = useCrudForm({ label: '', branch_id: null as number | null });
  const [created, setCreated] = useState<EnrolmentCode>();
  const { label, branch_id } = form.values;

  // This return must stay below the hooks above, because React needs the same hooks on each
  // render. Nothing here clears `created`, so there is no way back from the code to the form.
  if (created) return <CodeStage created={created} onClose={onClose} />;

  // A label of spaces is trimmed to an empty text, which the mutation leaves out. `setCreated`
  // runs only if the request succeeds, so a failure keeps the form and its input on screen.
  const create = () =>
    form.save(() => createCode({ label: label.trim(), branch_id }).then(setCreated), { successMessage: copy('created') });

  return (
    <CrudModal
      {...form.modal}
      open
      title={t('devices.enrol')}
      description={t('devices.enrolHelp')}
      confirmLabel={t('devices.createCode')}
      onConfirm={create}
      onClose={onClose}
    >
      <FormTile title={t('devices.till')}>
        <CrudTextField
          {...form.text('label')}
          label={t('devices.field.label')}
          helperText={t('devices.field.labelHelp')}
          placeholder={t('devices.field.labelPlaceholder')}
          maxLength={LABEL_LENGTH}
        />
        {branchQuery.data?.length !== 0 && (
          <CrudSelectField
            {...form.pick('branch_id')}
            label={t('devices.field.branch')}
            helperText={t('devices.field.branchHelp')}
            options={branches.map(({ id, branch_name }) => ({ value: Number(id), label: branch_name || `#${id}` }))}
            optionsQuery={branchQuery}
            placeholder={t('devices.allBranches')}
            allowClear
            clearLabel={t('devices.allBranches')}
          />
        )}
      </FormTile>
    </CrudModal>
  );
}

/**
 * The confirm button copies instead of closing, so the code can be copied again. `expires_in` is
 * in seconds and is shown in rounded minutes: 600 gives 10, and 100 gives 2.
 */
function CodeStage({ created: { code, expires_at, expires_in }, onClose }: { created: EnrolmentCode; onClose: () => void }) {
  const t = useT();
  const shopTime = useShopTime();
  const toast = useToast();
  const { color } = useUi();

  async function copyCode() {
    // Only the result 'failed' gets a message here; other results stay silent.
    if ((await copyText(code)) === 'failed') toast.error(t('devices.copyFailed'));
  }

  return (
    <CrudModal
      open
      title={t('devices.codeTitle')}
      description={t('devices.codeHelp')}
      confirmLabel={t('devices.copy')}
      cancelLabel={t('devices.done')}
      onConfirm={copyCode}
      onClose={onClose}
    >
      <FormTile title={t('devices.code')}>
        <View style={styles.middle}>
          <Txt v="display" selectable style={styles.code}>
            {code}
          </Txt>
          <Txt v="small">{t('devices.codeExpires', { when: shopTime(expires_at), minutes: Math.round(expires_in / 60) })}</Txt>
          <Txt v="smallBold" color={color.warning}>
            {t('devices.codeOnce')}
          </Txt>
        </View>
      </FormTile>
    </CrudModal>
  );
}

const styles = StyleSheet.create({ middle: { alignItems: 'center', gap: 6, paddingVertical: 8 }, code: { letterSpacing: 4 } });
