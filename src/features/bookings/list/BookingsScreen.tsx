/*
 * Shows the bookings of a shop as a filtered list in groups by day, or a closed page if the shop
 * does not take bookings. The filters live here: `FilterBar` sends changes, `bookingsParams` turns
 * the merged filters into request parameters, and the query result is split by `groupByDay` into
 * rows. A press on a row opens the detail page, while its menu leads to an action sheet and from
 * there to `BookingSheets`. Loading more raises the limit of the same request instead of asking
 * for a second page.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useDay } from '@/kit/hooks/useDay';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import '@/texts/bookings/bookingWords';
import '@/texts/bookings/bookings';
import { BentoRows } from '@/ui/bento/BentoList';
import { ClosedPage } from '@/ui/ClosedPage';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudLoadMore, useGrowLimit, useIsOutdated, useKeepPrevious } from '@/ui/crud/paging';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { GroupLabel } from '@/ui/tiles/RowTile';
import { useBookingAccess, useMyBookingStaff } from '../records/access';
import { useBookingsQuery } from '../records/api';
import type { BookingRecord } from '../records/bookingRecord';
import { bookingErrorMessage } from '../records/errors';
import { ACTIONS, offeredActions, type SheetKey, useViewer } from '../records/offeredActions';
import { BookingSheets } from '../sheets/BookingSheets';
import { BookingRow } from './BookingRow';
import { bookingsParams, groupByDay, hasValidDates, startingFilters } from './bookingFilters';
import { FilterBar } from './FilterBar';

export function BookingsScreen() {
  const t = useT();
  // The list is a component of its own, so its hooks and requests do not start in a shop without
  // bookings.
  if (useBookingAccess().isBookingShop) return <BookingsList />;
  return <ClosedPage heading={t('booking.list.title')} icon="calendar" title={t('booking.notBookingShop')} />;
}

function BookingsList() {
  const t = useT();
  const translateError = useErrorTranslator(bookingErrorMessage);
  const router = useRouter();
  const viewer = useViewer();
  const myStaff = useMyBookingStaff();
  const today = useDay(useShopTimezone());
  // The function runs on the first render only. Later changes of `viewer` do not reset the filters
  // that the user has chosen.
  const [filters, setFilters] = useState(() => startingFilters(viewer.isCashier));
  // Do not use `useGrowingList` here: the previous rows must stay visible even if the bookings for a new filter fail to load.
  const { limit, more } = useGrowLimit(20, [filters]);
  // Wait for the cashier's staff id. Without the wait, `bookingsParams` would get no id and the
  // first request would ask for the bookings of all staff.
  const isReady = hasValidDates(filters) && !myStaff.isLoading;
  const query = useBookingsQuery(bookingsParams(filters, today, limit, myStaff.mine?.id), isReady);
  // `refetch` of a query also runs while the query is disabled, so `isReady` is checked again
  // here. Otherwise pulling to refresh would send a request with invalid dates. A failed staff
  // lookup is repeated as well, because the "mine" filter depends on it.
  const refresh = () => {
    if (myStaff.error) myStaff.refetch();
    return isReady && query.refetch();
  };
  const result = useKeepPrevious(query.data);
  const isOutdated = useIsOutdated(query, filters);
  const [menuBooking, setMenuBooking] = useState<BookingRecord>();
  // Holds the booking as it was when the action was chosen. The render below prefers the current
  // row with the same id, and falls back to this copy if the booking has left the list, for
  // example because its new state no longer matches the filter. A `sheet` of null keeps
  // `BookingSheets` mounted, because only an undefined `openSheet` removes it.
  const [openSheet, setOpenSheet] = useState<{ booking: BookingRecord; sheet: SheetKey | null }>();

  const rows = result?.rows ?? [];
  const remaining = num(result?.meta.item_total) - rows.length;
  // The count is a second way to find more rows if `has_next_page` is not true. With 45 bookings
  // in total, a limit of 20 and 20 rows, 25 remain and the button appears. With fewer rows than
  // the limit, the count alone does not show it.
  const hasMore = result?.meta.has_next_page === true || (remaining > 0 && rows.length >= limit);
  const openBooking = ({ id }: BookingRecord) => router.push(`/booking-detail?id=${id}`);

  // Opening the booking comes first, then the actions that `offeredActions` returns for this
  // viewer. The spread of `ACTIONS[key]` must come before `label`, because its own label is a text
  // key that the translated text replaces.
  const actionsFor = (booking: BookingRecord): CrudAction[] => [
    { key: 'open', icon: 'external-link', label: t('booking.list.open'), onPress: () => openBooking(booking) },
    ...offeredActions(booking, viewer, 'row').map(({ key, disabled }) => ({
      ...ACTIONS[key],
      key,
      disabled,
      label: t(ACTIONS[key].label),
      // The menu and the sheets have separate states, so the chosen booking is still known here
      // after the menu closes and clears `menuBooking`.
      onPress: () => setOpenSheet({ booking, sheet: key }),
    })),
  ];

  return (
    <DashboardFrame refreshing={query.isRefetching} onRefresh={refresh}>
      <FilterBar filters={filters} today={today} onChange={(changes) => setFilters((current) => ({ ...current, ...changes }))} />
      <CrudListState
        isLoading={!result && (query.isLoading || myStaff.isLoading)}
        isOutdated={isOutdated && isReady}
        error={translateError(query.error)}
        errorTitle={t('booking.list.loadFailed')}
        onRetry={refresh}
        isEmpty={rows.length === 0}
        emptyIcon="calendar"
        emptyTitle={t('booking.list.emptyTitle')}
        emptyDescription={t('booking.list.emptyHint')}
      >
        {groupByDay(rows, today).map((group) => (
          <View key={group.label} style={styles.group}>
            {/* Count a group only after all rows have loaded, because later rows may belong to this group. */}
            <GroupLabel>{joinWithDots(t(group.label), !hasMore && group.rows.length)}</GroupLabel>
            <BentoRows rows={group.rows} Row={BookingRow} today={today} onEdit={openBooking} onMenu={setMenuBooking} />
          </View>
        ))}
      </CrudListState>
      {hasMore && <CrudLoadMore remaining={Math.max(remaining, 0)} loading={query.isFetching} onPress={more} />}

      <CrudActionSheet
        open={!!menuBooking}
        title={menuBooking && joinWithDots(menuBooking.product_name, menuBooking.start)}
        actions={menuBooking ? actionsFor(menuBooking) : []}
        onClose={() => setMenuBooking(undefined)}
      />
      {openSheet && (
        <BookingSheets
          booking={rows.find(({ id }) => id === openSheet.booking.id) ?? openSheet.booking}
          sheet={openSheet.sheet}
          onSheet={(sheet) => setOpenSheet({ ...openSheet, sheet })}
        />
      )}
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ group: { gap: 6, marginBottom: 8 } });
