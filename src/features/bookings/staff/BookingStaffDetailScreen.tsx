import { useLocalSearchParams, useRouter } from 'expo-router';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { ErrorState, RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useFirstRead } from '@/ui/hooks/useFirstRead';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonForm, SkeletonSection } from '@/ui/skeleton/layouts';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingStaff';
import '@/texts/bookings/bookingWords';
import { BookingAction } from '../records/BookingAction';
import { bookingErrorMessage } from '../records/errors';
import { useBookingStaffQuery, useDeleteBookingStaffMutation } from '../records/setupApi';
import type { BookingStaff } from '../records/setupRecords';
import { SetupOnly } from '../SetupOnly';
import { StaffHoursEditor } from './StaffHoursEditor';
import { StaffProfileForm } from './StaffProfileForm';
import { StaffServices } from './StaffServices';
import { StaffTimeOff } from './StaffTimeOff';

export function BookingStaffDetailScreen() {
  const t = useT();
  const idText = useLocalSearchParams<{ id?: string }>().id;
  const id = idParam(idText);
  const heading = t('booking.staff.detailTitle');
  return (
    <SetupOnly heading={heading}>
      {idText === 'new' ? (
        <DashboardFrame>
          <StaffProfileForm />
        </DashboardFrame>
      ) : id ? (
        <ExistingStaff key={id} id={id} />
      ) : (
        <ClosedPage heading={heading} icon="user" title={t('booking.err.notFound')} />
      )}
    </SetupOnly>
  );
}

function ExistingStaff({ id }: { id: number }) {
  const t = useT();
  const locale = useLocale();
  const query = useBookingStaffQuery(id);
  const { data: staff, error, isRefetching, refetch } = query;
  const isLoading = useFirstRead(query) || query.isLoading;
  const failure = bookingErrorMessage(error, locale);
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch}>
      {isLoading && (
        <>
          <SkeletonSection />
          <SkeletonForm fields={4} />
        </>
      )}
      {!isLoading && !staff && <ErrorState title={t('booking.staff.loadFailed')} description={failure} onRetry={refetch} />}
      {staff && error && <RetryLine message={failure} onRetry={refetch} />}
      {staff && !isLoading && (
        <FadeInContent style={{ gap: 12 }}>
          <StaffProfileForm staff={staff} />
          <StaffServices staff={staff} />
          <StaffHoursEditor staff={staff} />
          <StaffTimeOff staffId={id} />
          <StaffRemoval staff={staff} />
        </FadeInContent>
      )}
    </DashboardFrame>
  );
}

function StaffRemoval({ staff }: { staff: BookingStaff }) {
  const t = useT();
  const router = useRouter();
  const isStillOpen = useIsStillOpen('removal', true);
  const deleteStaff = useDeleteBookingStaffMutation();
  const removal = useCrudDelete(async (id: number) => {
    await deleteStaff(id);
    if (isStillOpen()) router.dismissTo('/booking-staff');
  }, t('booking.staff.deleted'));
  return (
    <FormTile title={t('booking.staff.delete')} hint={t('booking.staff.deleteHint')}>
      <BookingAction danger label={t('booking.staff.delete')} onPress={() => removal.ask(staff.id)} />
      <CrudDeleteConfirm {...removal.confirm} title={t('booking.staff.delete')} itemLabel={staff.name} />
    </FormTile>
  );
}
