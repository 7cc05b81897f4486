/*
 * Creates or edits a staff account in a modal; whether `staff` is given decides which.
 * `useRecordForm` fills the fields through `staffRecord`, and the inputs read and write its values
 * by field name. On confirm the form validates, sends the record and closes only on success. The
 * titles, the button label and the password rules all follow the same `staff` check.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/operations/staffs';
import { type StaffAccount, staffRecord } from './api';
import { ROLES, roleLabel } from './roles';

/**
 * A keyboard that capitalizes or corrects a username, email or password would change what the user
 * meant to enter. `as const` keeps `'none'` a literal, as the input's prop type expects.
 */
const NO_AUTOCORRECT = { autoCapitalize: 'none', autoCorrect: false } as const;

/** Mount this form only while it is open, so that the password does not stay in memory. */
export function StaffForm({ staff, onClose }: { staff?: StaffAccount; onClose: () => void }) {
  const t = useT();
  const copy = useCrudCopy();
  // Without a row, `staffRecord` supplies the starting values: empty texts, the cashier role and
  // an active account. `isOpen` can be constant because the form exists only while it is open.
  const form = useRecordForm(staffRecord, { row: staff, isOpen: true });
  const { staff_name, staff_username, password } = form.values;
  const passwordLabel = t(staff ? 'staffs.newPassword' : 'staffs.password');

  async function save() {
    // The password is required only for a new account. When editing, `!staff` is false and
    // spreading false adds no field, so an empty password passes; the record then leaves it out of
    // the payload and the old one stays.
    const saved = await form.save({
      validate: () => requireFields({ staff_name, staff_username, ...(!staff && { password }) }, copy('required')),
      successMessage: t(staff ? 'staffs.updated' : 'staffs.created'),
    });
    // After a failed check or request the form stays open with what the user typed.
    if (saved) onClose();
  }

  // `required={!staff}` on the password field must agree with the check in `save`, or the field
  // would be marked differently from how it is validated.
  return (
    <CrudModal
      {...form.modal}
      open
      title={t(staff ? 'staffs.edit' : 'staffs.new')}
      confirmLabel={copy(staff ? 'save' : 'create')}
      onConfirm={save}
      onClose={onClose}
    >
      <FormCanvas>
        <FormTile title={t('staffs.account')}>
          <CrudTextField
            {...form.text('staff_name')}
            label={t('staffs.name')}
            placeholder={t('staffs.namePlaceholder')}
            required
          />
          <CrudTextField
            {...form.text('staff_username')}
            {...NO_AUTOCORRECT}
            label={t('staffs.username')}
            placeholder={t('staffs.usernamePlaceholder')}
            required
          />
          <CrudTextField
            {...form.text('email')}
            {...NO_AUTOCORRECT}
            label={t('staffs.email')}
            placeholder={t('staffs.emailPlaceholder')}
            keyboardType="email-address"
          />
        </FormTile>
        <FormTile title={t('staffs.loginPassword')} hint={staff && t('staffs.keepPassword')}>
          {/* `new-password` keeps the browser from filling in the user's own password. */}
          <CrudTextField
            {...form.text('password')}
            {...NO_AUTOCORRECT}
            label={passwordLabel}
            placeholder={passwordLabel}
            required={!staff}
            secureTextEntry
            autoComplete="new-password"
          />
        </FormTile>
        <FormTile title={t('staffs.roleAndStatus')}>
          <CrudField label={t('staffs.role')} helperText={t('staffs.roleHint')} error={form.fieldErrors.staff_role}>
            <ChipTabs {...form.pick('staff_role')} options={ROLES.map((key) => ({ key, label: roleLabel(key, t) }))} />
          </CrudField>
          <SwitchRow {...form.toggle('active')} title={t('staffs.active')} hint={t('staffs.activeHint')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
