import { useRouter } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { Chip } from '@/kit/Chip';
import { Txt } from '@/kit/Txt';
import { isBadDay } from '@/lib/time/dates';
import '@/texts/bookings/bookingStaff';
import '@/texts/bookings/bookings';
import { BentoChipRow, BentoSearch } from '@/ui/bento/BentoPieces';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { useBookingAccess, useMyBookingStaff } from '../records/access';
import { stateKey } from '../records/bookingModel';
import { BOOKING_STATES } from '../records/bookingRecord';
import { useBookingStaffListQuery } from '../records/setupApi';
import type { BookingFilters } from './bookingFilters';

type Props = { filters: BookingFilters; today: string; onChange: (changes: Partial<BookingFilters>) => void };

export function FilterBar({ filters, today, onChange }: Props) {
  const t = useT();
  const router = useRouter();
  const { isCashier } = useBookingAccess();
  const link = useMyBookingStaff();
  const { data: staff, error: staffError, isLoading: staffLoading } = useBookingStaffListQuery(!isCashier);

  const chip = <Name extends keyof BookingFilters>(name: Name, value: BookingFilters[Name], label: string, tone?: 'warning') => (
    <Chip key={value} label={t(label)} tone={tone} active={filters[name] === value} onPress={() => onChange({ [name]: value })} />
  );
  const day = (name: 'from' | 'to', label: string) => (
    <DayField
      label={t(label)}
      placeholder={today}
      value={filters[name]}
      error={isBadDay(filters[name]) ? t('booking.list.invalidDate') : null}
      onChange={(text) => onChange({ [name]: text })}
    />
  );

  return (
    <>
      <BentoChipRow>
        <Chip icon="calendar" label={t('booking.list.calendarCta')} onPress={() => router.push('/booking-calendar')} />
        {isCashier && chip('scope', 'mine', 'booking.list.mine')}
        {isCashier && chip('scope', 'all', 'booking.list.everyone')}
      </BentoChipRow>
      {link.error && <RetryLine message={t('booking.list.linkFailed')} onRetry={link.refetch} />}
      {isCashier && !link.isLoading && !link.error && !link.mine && <Txt v="small">{t('booking.list.notLinked')}</Txt>}
      <BentoChipRow>
        {chip('period', 'today', 'booking.list.today')}
        {chip('period', 'upcoming', 'booking.list.upcoming')}
        {chip('period', 'any', 'booking.list.anyDate')}
        {chip('period', 'custom', 'booking.list.custom')}
      </BentoChipRow>
      {filters.period === 'custom' && (
        <FieldRow>
          {day('from', 'booking.list.dateFrom')}
          {day('to', 'booking.list.dateTo')}
        </FieldRow>
      )}
      <BentoChipRow>
        {chip('state', 'ALL', 'booking.list.all')}
        {BOOKING_STATES.map((state) =>
          chip('state', state, stateKey(state), state.startsWith('AWAITING') ? 'warning' : undefined),
        )}
      </BentoChipRow>
      {!isCashier && (
        <CrudSelectField<string>
          placeholder={t('booking.list.staffFilter')}
          error={staffError && !staff ? t('booking.staff.loadFailed') : undefined}
          loading={staffLoading}
          options={[
            { value: 'all', label: t('booking.list.staffAll') },
            { value: 'none', label: t('booking.list.staffNone') },
            ...(staff ?? []).map(({ id, name }) => ({ value: String(id), label: name })),
          ]}
          value={filters.staff}
          onChange={(value: string) => onChange({ staff: value })}
        />
      )}
      <BentoSearch
        value={filters.search}
        onChangeText={(search) => onChange({ search })}
        placeholder={t('booking.list.search')}
      />
    </>
  );
}
