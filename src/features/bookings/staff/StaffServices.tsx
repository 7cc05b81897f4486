import { type ComponentProps, useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { ErrorBanner } from '@/ui/crud/CrudModal';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudMultiSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingServices';
import '@/texts/bookings/bookingStaff';
import { useBookingServicesQuery, useSetStaffServicesMutation } from '../records/setupApi';
import { type BookingStaff, serviceOption } from '../records/setupRecords';

export function ServicesField(field: Omit<ComponentProps<typeof CrudMultiSelectField<number>>, 'options'>) {
  const t = useT();
  const { data, error, isLoading } = useBookingServicesQuery();
  const options = (data ?? []).map(serviceOption);
  return (
    <CrudMultiSelectField
      {...field}
      label={t('booking.staff.servicesTitle')}
      placeholder={t('booking.staff.servicesNone')}
      error={error && !data ? t('booking.svc.loadFailed') : undefined}
      options={options}
      loading={isLoading}
    />
  );
}

/** What somebody who exists performs; saved by itself. */
export function StaffServices({ staff }: { staff: BookingStaff }) {
  const t = useT();
  const copy = useCrudCopy();
  const { color } = useUi();
  const setServices = useSetStaffServicesMutation();
  const { submit, busy, error } = useCrudSubmit();
  const [leavesOneBare, setLeavesOneBare] = useState(false);

  // Every save on the page reads the record again. Picks that are not saved yet give way only to other stored services.
  const stored = staff.product_ids ?? [];
  const [picks, setPicks] = useState({ over: stored.join(), ids: stored });
  if (picks.over !== stored.join()) setPicks({ over: stored.join(), ids: stored });

  const saveServices = () =>
    submit(
      async () => {
        setLeavesOneBare(false);
        const { warnings } = await setServices({ id: staff.id, product_ids: picks.ids });
        setLeavesOneBare(warnings.some(({ code }) => code === 'SERVICE_WITHOUT_STAFF'));
      },
      { successMessage: t('booking.staff.servicesSaved') },
    );

  return (
    <FormTile title={t('booking.staff.servicesTitle')} hint={t('booking.staff.servicesHint')}>
      <ServicesField values={picks.ids} onChange={(ids) => setPicks({ ...picks, ids })} />
      {leavesOneBare && (
        <Txt v="smallBold" color={color.warning} accessibilityLiveRegion="polite">
          {t('booking.staff.serviceWithoutStaff')}
        </Txt>
      )}
      {!!error && <ErrorBanner message={error} />}
      <Button block label={copy(busy ? 'saving' : 'save')} loading={busy} onPress={saveServices} />
    </FormTile>
  );
}
