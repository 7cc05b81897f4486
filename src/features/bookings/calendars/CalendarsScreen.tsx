import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { isNotOff, isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { localDate } from '@/lib/time/dates';
import { lastDayOf, monthOf } from '@/lib/time/monthGrid';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudListState } from '@/ui/crud/CrudListState';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import '@/texts/bookings/bookingCalendars';
import {
  type BookingCalendar,
  calendarRecord,
  useCalendarProductsQuery,
  useCalendarSessionsQuery,
  useCalendarsQuery,
  useCalendarTimelineQuery,
  useDeleteCalendarMutation,
} from './api';
import { CalendarActivity } from './CalendarActivity';
import { CalendarForm } from './CalendarForm';
import { CalendarProducts } from './CalendarProducts';
import { CalendarSessions } from './CalendarSessions';

const titleOf = (calendar: BookingCalendar, t: (key: string) => string) =>
  calendar.name || `${t('calendars.calTile')} #${calendar.id}`;

export function CalendarsScreen() {
  const t = useT();
  const [openId, setOpenId] = useState<number>();
  const [month, setMonth] = useState(() => monthOf(localDate()));
  const [pickedDay, setPickedDay] = useState<string>();
  const form = useRecordForm(calendarRecord);
  const deleteCalendar = useDeleteCalendarMutation();

  const calendars = useCalendarsQuery();
  const openCalendar = calendars.data?.find(({ id }) => id === openId);
  const products = useCalendarProductsQuery();
  const sessions = useCalendarSessionsQuery(openCalendar?.id);
  const timeline = useCalendarTimelineQuery(openCalendar?.id, `${month}-01`, lastDayOf(month));
  const queries = openCalendar ? [calendars, products, sessions, timeline] : [calendars, products];
  const { visible, button } = useLoadMore(calendars.data ?? []);

  const add = () => form.open();
  const toggle = ({ id }: BookingCalendar) => setOpenId((current) => (current === id ? undefined : id));
  const menu = useRowMenu<BookingCalendar>({
    nameOf: (calendar) => titleOf(calendar, t),
    onEdit: form.edit,
    onDelete: (id) =>
      deleteCalendar(id).catch((error) => Promise.reject(new Error(failureText(error, t('calendars.calendarDeleteFailed'))))),
    first: (calendar) => [
      {
        key: 'open',
        icon: 'calendar',
        label: t(calendar.id === openId ? 'calendars.close' : 'calendars.open'),
        onPress: () => toggle(calendar),
      },
    ],
  });

  return (
    <DashboardFrame
      refreshing={!calendars.isLoading && queries.some((query) => query.isFetching)}
      onRefresh={() => Promise.all(queries.map((query) => query.refetch()))}
      fab={<CrudFab label={t('calendars.addCalendar')} onPress={add} />}
    >
      <BentoGrid>
        <BentoCell>
          <BentoTile
            tone="accent"
            icon="calendar"
            label={t('calendars.calendars')}
            value={String(calendars.data?.length ?? '–')}
            caption={`${calendars.data?.filter(({ status }) => isNotOff(status)).length ?? '–'} ${t('calendars.activeUnit')}`}
          />
        </BentoCell>
        <BentoCell>
          <BentoTile
            icon="clock"
            label={t('calendars.sessions')}
            value={String(sessions.data?.length ?? '–')}
            caption={openCalendar ? titleOf(openCalendar, t) : t('calendars.pickCalendar')}
          />
        </BentoCell>
      </BentoGrid>
      <CrudListState
        isLoading={calendars.isLoading}
        error={calendars.error}
        errorTitle={t('calendars.loadFailed')}
        onRetry={calendars.refetch}
        isEmpty={visible.length === 0}
        emptyIcon="calendar"
        emptyTitle={t('calendars.empty')}
        emptyDescription={t('calendars.emptyDesc')}
        emptyActionLabel={t('calendars.addCalendar')}
        onEmptyAction={add}
      >
        <BentoRows rows={visible} Row={CalendarRow} openId={openId} onEdit={toggle} onMenu={menu.open} />
      </CrudListState>
      {button}
      {openCalendar && (
        <>
          <CalendarSessions calendarId={openCalendar.id} calendarTitle={titleOf(openCalendar, t)} query={sessions} />
          <CalendarProducts calendarId={openCalendar.id} query={products} />
          <CalendarActivity query={timeline} month={month} pickedDay={pickedDay} onMonth={setMonth} onPick={setPickedDay} />
        </>
      )}

      <CalendarForm form={form} />
      {menu.sheets}
    </DashboardFrame>
  );
}

function CalendarRow({ openId, ...props }: MenuRowProps<BookingCalendar> & { openId?: number }) {
  const t = useT();
  const { id, type, is_default, notes, status } = props.row;
  const isOpen = id === openId;
  const isActive = isNotOff(status);
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="calendar" tone={isOpen ? 'success' : isActive ? 'soft' : 'warning'} />}
      title={titleOf(props.row, t)}
      wrap
      lines={[joinWithDots(type?.toUpperCase(), isOn(is_default) && t('calendars.default'), notes) || t('calendars.noNotes')]}
      badge={
        isOpen ? (
          <StatusChip label={t('calendars.selected')} tone="lavender" />
        ) : (
          <StatusChip label={t(isActive ? 'calendars.active' : 'calendars.inactive')} tone={isActive ? 'success' : 'warning'} />
        )
      }
    />
  );
}
