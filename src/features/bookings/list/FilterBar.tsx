/*
 * Shows the controls that narrow the bookings list, and keeps no filter values itself. Each
 * control shows a value from `filters` and reports a change through `onChange`, so the parent must
 * merge the change and pass the new filters back. Cashiers choose between their own bookings and
 * everyone's, while other users get a selection of staff instead. Dates and search text are passed
 * on as typed, and the checks before a request are made outside this component.
 */
import { useRouter } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { Chip } from '@/kit/Chip';
import { Txt } from '@/kit/Txt';
import { isBadDay } from '@/lib/time/dates';
import '@/texts/bookings/bookingStaff';
import '@/texts/bookings/bookings';
import { BentoChipRow, BentoSearch } from '@/ui/bento/BentoControls';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { useBookingAccess, useMyBookingStaff } from '../records/access';
import { stateKey } from '../records/bookingModel';
import { BOOKING_STATES } from '../records/bookingRecord';
import { useBookingStaffListQuery } from '../records/setupApi';
import type { BookingFilters } from './bookingFilters';

/**
 * `changes` holds only the fields that changed. The receiver must merge them into the current
 * filters, because replacing the filters with them would lose the rest.
 */
type Props = { filters: BookingFilters; today: string; onChange: (changes: Partial<BookingFilters>) => void };

export function FilterBar({ filters, today, onChange }: Props) {
  const t = useT();
  const router = useRouter();
  const { isCashier } = useBookingAccess();
  const myStaff = useMyBookingStaff();
  // Runs only for users who see the staff selection. For cashiers, `useMyBookingStaff` above reads
  // the same list to find their own entry.
  const staff = useBookingStaffListQuery(!isCashier);

  // Builds one of the two chips for cashiers. `label` is a text key, not a finished text.
  const scopeChip = (value: BookingFilters['scope'], label: string) => (
    <Chip label={t(label)} active={filters.scope === value} onPress={() => onChange({ scope: value })} />
  );
  // Invalid text still goes into the filters, so the user can go on typing and sees the error at
  // the field. `hasValidDates` holds back the request in the meantime. The computed key `[name]`
  // makes one function serve both `from` and `to`.
  const dayField = (name: 'from' | 'to', label: string) => (
    <DayField
      label={t(label)}
      placeholder={today}
      value={filters[name]}
      error={isBadDay(filters[name]) ? t('booking.list.invalidDate') : null}
      onChange={(text) => onChange({ [name]: text })}
    />
  );

  // The "not linked" text needs all four conditions: without the checks for loading and errors, it
  // would appear before the staff list has arrived or when it failed. Changing the period does not
  // clear `from` and `to`, so both days are still there when the user returns to "custom". The
  // staff ids become strings, because `filters.staff` is a string that also holds "all" and
  // "none".
  return (
    <>
      <BentoChipRow>
        <Chip icon="calendar" label={t('booking.list.calendarCta')} onPress={() => router.push('/booking-calendar')} />
        {isCashier && scopeChip('mine', 'booking.list.mine')}
        {isCashier && scopeChip('all', 'booking.list.everyone')}
      </BentoChipRow>
      {myStaff.error && <RetryLine message={t('booking.list.linkFailed')} onRetry={myStaff.refetch} />}
      {isCashier && !myStaff.isLoading && !myStaff.error && !myStaff.mine && <Txt v="small">{t('booking.list.notLinked')}</Txt>}
      <FilterChips
        options={[
          { key: 'today', label: t('booking.list.today') },
          { key: 'upcoming', label: t('booking.list.upcoming') },
          { key: 'any', label: t('booking.list.anyDate') },
          { key: 'custom', label: t('booking.list.custom') },
        ]}
        value={filters.period}
        onChange={(period) => onChange({ period })}
      />
      {filters.period === 'custom' && (
        <FieldRow>
          {dayField('from', 'booking.list.dateFrom')}
          {dayField('to', 'booking.list.dateTo')}
        </FieldRow>
      )}
      <FilterChips
        options={[
          { key: 'ALL', label: t('booking.list.all') },
          ...BOOKING_STATES.map((key) => ({
            key,
            label: t(stateKey(key)),
            tone: key.startsWith('AWAITING') ? ('warning' as const) : undefined,
          })),
        ]}
        value={filters.state}
        onChange={(state) => onChange({ state })}
      />
      {!isCashier && (
        <CrudSelectField<string>
          placeholder={t('booking.list.staffFilter')}
          optionsQuery={staff}
          options={[
            { value: 'all', label: t('booking.list.staffAll') },
            { value: 'none', label: t('booking.list.staffNone') },
            ...(staff.data ?? []).map(({ id, name }) => ({ value: String(id), label: name })),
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
