import { type ComponentProps, useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { ErrorBanner } from '@/ui/crud/CrudModal';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudMultiSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingServices';
import '@/texts/bookings/bookingStaff';
import { useBookingServicesQuery } from '../records/setupApi';
import { type BookingStaff, serviceOption } from '../records/setupRecords';
import { servicesRecord, warningsOf } from './api';

/** A field to choose services. Below the field are the names of chosen services that customers book without a staff member. */
export function ServicesField(field: Omit<ComponentProps<typeof CrudMultiSelectField<number>>, 'options'>) {
  const t = useT();
  const services = useBookingServicesQuery();
  const chosenServices = (services.data ?? []).filter(({ product_id }) => field.values.includes(product_id));
  const withoutStaff = chosenServices.filter(({ config }) => (config?.staff_mode ?? 'NONE') === 'NONE').map(serviceOption);
  return (
    <>
      <CrudMultiSelectField
        {...field}
        label={t('booking.staff.servicesTitle')}
        placeholder={t('booking.staff.servicesNone')}
        options={(services.data ?? []).map(serviceOption)}
        optionsQuery={services}
      />
      {withoutStaff.length > 0 && (
        <Txt v="small">
          {t('booking.staff.bookedWithoutStaff', { services: withoutStaff.map(({ label }) => label).join(', ') })}
        </Txt>
      )}
    </>
  );
}

/** Edits the services of an existing staff member. The services have their own save button. */
export function StaffServices({ staff }: { staff: BookingStaff }) {
  const t = useT();
  const copy = useCrudCopy();
  const { color } = useUi();
  const form = useRecordForm(servicesRecord, { row: staff, followsRow: true });
  const [hasUnstaffedService, setHasUnstaffedService] = useState(false);

  async function write() {
    setHasUnstaffedService(false);
    setHasUnstaffedService(warningsOf(await form.write(), 'SERVICE_WITHOUT_STAFF') > 0);
  }
  const save = () => form.save({ successMessage: t('booking.staff.servicesSaved') }, write);

  return (
    <FormTile title={t('booking.staff.servicesTitle')} hint={t('booking.staff.servicesHint')}>
      <ServicesField {...form.many('product_ids')} />
      {hasUnstaffedService && (
        <Txt v="smallBold" color={color.warning} accessibilityLiveRegion="polite">
          {t('booking.staff.serviceWithoutStaff')}
        </Txt>
      )}
      {!!form.error && <ErrorBanner message={form.error} />}
      <Button block label={copy(form.busy ? 'saving' : 'save')} loading={form.busy} onPress={save} />
    </FormTile>
  );
}
