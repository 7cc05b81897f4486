/*
 * Asks for a new PIN twice and stores it for one staff member. Both fields pass through the same
 * digit filter before they reach the form, `validate` compares them, and only then does the
 * mutation run.
 */
import { useT } from '@/core/i18n/translate';
import { PIN_MAX, sanitizePin } from '@/lib/shop/pin';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/operations/pins';
import { type PinPolicy, type StaffPinState, shortestPin, useSetPinMutation } from '../../devices/api';

type Props = { staff: StaffPinState; settings: PinPolicy; onClose: () => void };

/** Sets the PIN of a staff member. Mount this sheet only while it is open, so that the PIN does not stay in memory. */
export function SetPinSheet({ staff, settings, onClose }: Props) {
  const t = useT();
  const setPin = useSetPinMutation();
  const form = useCrudForm({ pin: '', again: '' });
  const { pin, again } = form.values;
  // The minimum comes from the shop's policy and is used in both the help text and the check, so
  // the two agree.
  const min = shortestPin(settings);
  const name = staff.staff_name ?? '';

  // Length comes first: with a minimum of 6, `1234` typed twice gives the length error, not a
  // mismatch.
  function validate() {
    if (pin.length < min) return { pin: t('pin.validation.length', { min }) };
    return again === pin ? null : { again: t('pin.validation.mismatch') };
  }
  async function save() {
    if (await form.save(() => setPin({ staffId: staff.id, pin }), { validate, successMessage: t('pin.saved', { name }) }))
      onClose();
  }

  // `onChangeText` must come after the spread, because it replaces the form's own handler with one
  // that cleans the text.
  const field = (key: 'pin' | 'again', label: string) => (
    <CrudTextField
      {...form.text(key)}
      onChangeText={(text) => form.set({ [key]: sanitizePin(text) })}
      label={label}
      required
      secureTextEntry
      keyboardType="number-pad"
      maxLength={PIN_MAX}
      autoComplete="off"
    />
  );

  return (
    <CrudModal
      {...form.modal}
      open
      title={t(staff.has_pin ? 'pin.resetTitle' : 'pin.setTitle', { name })}
      description={t('pin.setHelp', { min })}
      onConfirm={save}
      onClose={onClose}
    >
      <FormTile title={t('pin.new')}>
        {field('pin', t('pin.field.pin'))}
        {field('again', t('pin.field.again'))}
      </FormTile>
    </CrudModal>
  );
}
