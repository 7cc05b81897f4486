import { useNavigation } from 'expo-router';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { staffNameOf, useStaffsQuery } from '@/features/operations/staff/api';
import { ErrorBanner } from '@/ui/crud/CrudModal';
import { FormButton } from '@/ui/crud/PageActions';
import { requireFields } from '@/ui/crud/requireFields';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { ColorField } from '@/ui/fields/ColorField';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { VStack } from '@/ui/primitives/Stacks';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingStaff';
import '@/texts/bookings/bookingWords';
import type { BookingStaff } from '../records/setupRecords';
import { profileRecord } from './api';
import { ServicesField } from './StaffServices';
import { STAFF_COLORS } from './staffProfile';

/** Edits the profile of a staff member. If `staff` is missing, creates a new staff member and then opens their page. */
export function StaffProfileForm({ staff }: { staff?: BookingStaff }) {
  const t = useT();
  const copy = useCrudCopy();
  const navigation = useNavigation<{ setParams: (params: { id: string }) => void }>();
  const isStillOpen = useIsStillOpen('profile', true);
  const logins = useStaffsQuery({ limit: 100 });
  const form = useRecordForm(profileRecord, { row: staff, followsRow: true });
  const { name } = form.values;

  async function write() {
    const saved = (await form.write()) as BookingStaff | undefined;
    // Do not use the router, because it would replace a page that the user has opened during the save.
    if (!staff && saved?.id && isStillOpen()) navigation.setParams({ id: String(saved.id) });
  }
  const saveProfile = () =>
    form.save(
      {
        validate: () => requireFields({ name }, t('booking.staff.nameRequired')),
        successMessage: t(staff ? 'booking.staff.saved' : 'booking.staff.created'),
      },
      write,
    );

  return (
    <VStack space={staff ? 'md' : 'sm'} style={!staff && form.busy && styles.saving}>
      <FormTile title={staff?.name ?? t('booking.staff.newTitle')} hint={staff ? undefined : t('booking.staff.saveFirst')}>
        <CrudTextField {...form.text('name')} label={t('booking.staff.name')} placeholder={t('booking.staff.namePh')} required />
        <CrudTextField {...form.text('phone')} label={t('booking.staff.phone')} placeholder="0812…" keyboardType="phone-pad" />
        <ColorField {...form.pick('color')} label={t('booking.staff.color')} colors={STAFF_COLORS} />
        {staff && (
          <SwitchRow
            {...form.toggle('active')}
            title={t('booking.active')}
            accessibilityLabel={t('booking.staff.status')}
            hint={t('booking.staff.activeHint')}
          />
        )}
      </FormTile>
      <FormTile title={t('booking.staff.loginAndServices')}>
        <CrudSelectField
          {...form.pick('login')}
          label={t('booking.staff.loginLink')}
          helperText={t('booking.staff.loginLinkHint')}
          placeholder={t('booking.staff.loginNone')}
          allowClear
          clearLabel={t('booking.staff.loginNone')}
          optionsQuery={logins}
          options={(logins.data?.rows ?? []).map((login) => ({
            value: login.id,
            label: `${staffNameOf(login)} (${login.staff_role?.toLowerCase() ?? ''})`,
          }))}
        />
        {!staff && <ServicesField {...form.many('services')} helperText={t('booking.staff.servicesHint')} />}
      </FormTile>
      {!!form.error && <ErrorBanner message={form.error} />}
      <FormButton block label={form.busy ? copy('saving') : t('booking.staff.save')} loading={form.busy} onPress={saveProfile} />
    </VStack>
  );
}

const styles = StyleSheet.create({
  /** After the save, the page of the new staff member replaces this form, so text that is typed meanwhile would be lost. */
  saving: { pointerEvents: 'none' },
});
