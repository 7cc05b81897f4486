/*
 * Edits the PIN policy of the shop: the shortest length, the session time and the ways to sign in.
 * The form starts from `settings`, keeps the edits in `values` and writes them through
 * `pinPolicyRecord` on confirm. The switch for signing in by PIN alone also affects the length
 * field, which is why that field is wired by hand.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/operations/pins';
import { type PinPolicy, pinPolicyRecord, shortestPin } from '../../devices/api';
import { sessionChoices } from './pinState';

/** The rules for PINs in this shop. */
export function SettingsSheet({ settings, onClose }: { settings: PinPolicy; onClose: () => void }) {
  const t = useT();
  const form = useRecordForm(pinPolicyRecord, { row: settings, isOpen: true });
  const { fieldErrors, values } = form;
  // The sheet closes only after a successful save; otherwise it stays open with its field errors.
  const save = async () => (await form.save({ successMessage: t('pin.settings.saved') })) && onClose();

  // The length shown comes from `shortestPin` applied to the unsaved values, so it can follow the
  // switch at once. While `pin_only_login` is on, taps on the length are ignored and `min_length`
  // keeps its value. The session options are built from the saved hours, not from the edited ones,
  // so the list does not change while the user picks.
  return (
    <CrudModal
      {...form.modal}
      open
      title={t('pin.settings.title')}
      description={t('pin.settings.help')}
      onConfirm={save}
      onClose={onClose}
    >
      <FormCanvas>
        <FormTile title={t('pin.settings.length')}>
          <CrudField
            label={t('pin.settings.minLength')}
            helperText={t('pin.settings.minLengthHelp')}
            error={fieldErrors.min_length}
          >
            <ChipTabs
              value={shortestPin(values)}
              options={[4, 5, 6].map((n) => ({ key: n, label: t('pin.digits', { n }) }))}
              onChange={(min_length) => values.pin_only_login || form.set({ min_length })}
            />
          </CrudField>
          <CrudField
            label={t('pin.settings.sessionHours')}
            helperText={t('pin.settings.sessionHoursHelp')}
            error={fieldErrors.session_hours}
          >
            <ChipTabs
              {...form.pick('session_hours')}
              options={sessionChoices(Number(settings.session_hours)).map((n) => ({ key: n, label: t('pin.hours', { n }) }))}
            />
          </CrudField>
        </FormTile>
        <FormTile title={t('pin.settings.signIn')}>
          <SwitchRow {...form.toggle('pin_only_login')} title={t('pin.settings.pinOnly')} hint={t('pin.settings.pinOnlyHelp')} />
          <SwitchRow
            {...form.toggle('allow_admin_pin')}
            title={t('pin.settings.adminPin')}
            hint={t('pin.settings.adminPinHelp')}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
