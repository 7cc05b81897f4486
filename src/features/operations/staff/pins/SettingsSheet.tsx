import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudChoiceGroup } from '@/ui/fields/CrudChoiceGroup';
import { CrudField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/operations/pins';
import { type PinPolicy, useSavePinSettingsMutation } from '../../devices/api';
import { sessionChoices, shortestPin } from './pinState';

/** The shop's PIN policy. */
export function SettingsSheet({ settings, onClose }: { settings: PinPolicy; onClose: () => void }) {
  const t = useT();
  const savePolicy = useSavePinSettingsMutation();
  const form = useCrudForm({
    min_length: Number(settings.min_length),
    pin_only_login: !!settings.pin_only_login,
    allow_admin_pin: !!settings.allow_admin_pin,
    session_hours: Number(settings.session_hours),
  });
  // The chosen minimum stays underneath, for when PIN-only is switched off again.
  const policy = { ...form.values, min_length: shortestPin(form.values) };

  async function save() {
    if (await form.save(() => savePolicy(policy), { successMessage: t('pin.settings.saved') })) onClose();
  }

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
          <CrudField label={t('pin.settings.minLength')} helperText={t('pin.settings.minLengthHelp')}>
            <CrudChoiceGroup
              value={policy.min_length}
              options={[4, 5, 6].map((n) => ({ value: n, label: t('pin.digits', { n }) }))}
              onChange={(min_length) => policy.pin_only_login || form.set({ min_length })}
            />
          </CrudField>
          <CrudField label={t('pin.settings.sessionHours')} helperText={t('pin.settings.sessionHoursHelp')}>
            <CrudChoiceGroup
              {...form.pick('session_hours')}
              options={sessionChoices(Number(settings.session_hours)).map((n) => ({ value: n, label: t('pin.hours', { n }) }))}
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
