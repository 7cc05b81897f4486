import { useT } from '@/core/i18n/translate';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { WEEKDAY_ORDER } from '@/lib/time/dates';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow, BentoRows } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { GroupLabel } from '@/ui/tiles/RowTile';
import '@/texts/bookings/bookingCalendars';
import '@/texts/bookings/bookingWords';
import { weekdayKey } from '../records/bookingModel';
import { type BookingSession, sessionRecord, sessionValues, type useCalendarSessionsQuery } from './api';
import { timeSpan } from './calendarRules';
import { FailedRow } from './FailedRow';
import { SessionForm } from './SessionForm';

const titleOf = (session: BookingSession, t: (key: string) => string) =>
  session.session_name || `${t('calendars.sessions')} #${session.id}`;

type Props = { calendarId: number; calendarTitle: string; query: ReturnType<typeof useCalendarSessionsQuery> };

export function CalendarSessions({ query: { data, error, isLoading, refetch }, calendarId, calendarTitle }: Props) {
  const t = useT();
  const record = sessionRecord(calendarId);
  const form = useRecordForm(record);
  const menu = useRowMenu<BookingSession>({
    nameOf: (session) => titleOf(session, t),
    onEdit: form.edit,
    onDelete: useRecordDelete(record),
    deletedMessage: t('calendars.sessionDeleted'),
  });

  return (
    <>
      <GroupLabel>{joinWithDots(t('calendars.sessions'), calendarTitle)}</GroupLabel>
      <BentoList>
        <BentoRow
          leading={<BentoIconChip icon="plus" />}
          title={t('calendars.addSession')}
          lines={[t('calendars.addSessionHint')]}
          onPress={() => form.open()}
        />
        {!error && data?.length === 0 && (
          <BentoRow leading={<BentoIconChip icon="clock" tone="warning" />} title={t('calendars.noSessions')} />
        )}
      </BentoList>
      {isLoading && <SkeletonRows count={2} withIcon={false} />}
      {error && <FailedRow title={t('calendars.sessionsLoadFailed')} line={error.message} onRetry={refetch} />}
      {!!data?.length && <BentoRows rows={data} Row={SessionRow} onEdit={form.edit} onMenu={menu.open} />}
      <SessionForm form={form} calendarTitle={calendarTitle} />
      {menu.sheets}
    </>
  );
}

function SessionRow(props: MenuRowProps<BookingSession>) {
  const t = useT();
  const { allDay, start_time, end_time, capacity, days, active } = sessionValues(props.row);
  const dayNames = WEEKDAY_ORDER.filter((day) => days.includes(day)).map((day) => t(weekdayKey(day)).slice(0, 3));
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="clock" tone={active ? 'soft' : 'warning'} />}
      title={titleOf(props.row, t)}
      lines={[
        joinWithDots(
          allDay ? t('calendars.allDay') : timeSpan(start_time, end_time),
          Number(capacity) > 0 ? `${capacity} ${t('calendars.capacityUnit')}` : t('calendars.unlimited'),
        ),
        days.length === 7 ? t('calendars.everyDay') : dayNames.join(', ') || t('calendars.noDays'),
      ]}
      badge={!active && <StatusChip label={t('calendars.inactive')} tone="warning" />}
    />
  );
}
