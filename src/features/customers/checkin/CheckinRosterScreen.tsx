/*
 * Shows the booked sessions of one day, with arrows to move to the day before or after. Marking a
 * customer goes through `markCame`, which sends the request, reports the outcome in a toast and
 * keeps the id of the customer in `markingId` meanwhile. All sessions share that id and one `run`,
 * so marking is coordinated for the whole page and not for each session.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useModuleOn } from '@/core/shop/modules';
import { useShopTimezone } from '@/core/shop/timeZones';
import { IconButton } from '@/kit/Button';
import { useDay } from '@/kit/hooks/useDay';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Txt } from '@/kit/Txt';
import { addDays, formatDay } from '@/lib/time/dates';
import { BentoNote } from '@/ui/bento/BentoControls';
import { CrudListState } from '@/ui/crud/CrudListState';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/customers/checkins';
import { useAttendMutation, useRosterQuery } from './api';
import { attendNotice } from './checkinTexts';
import { RosterSession } from './RosterSession';

/** Lists the customers who are booked for a day. Staff can mark who has come. */
export function CheckinRosterScreen() {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  const moduleOn = useModuleOn('checkin');
  const today = useDay(useShopTimezone());
  // `today` is used only as the starting value. If the date changes while the page is open, the
  // chosen day stays, and its heading changes from the word for today to the date.
  const [day, setDay] = useState(today);
  const [markingId, setMarkingId] = useState<number>();
  const { data: sessions = [], error, isLoading, isRefetching, refetch } = useRosterQuery(day);
  const attend = useAttendMutation();
  const { run } = useOneAtATime();

  // The id is set inside `run`, so it changes when the task really starts and not at the tap
  // itself.
  const markCame = (id: number) =>
    run(async () => {
      setMarkingId(id);
      // The second handler turns a failed request into a toast and lets the `await` finish
      // normally. Without it, the rejection would skip the line that clears `markingId`, and the
      // customer would stay marked as busy.
      await attend(id).then(
        ({ completion }) => {
          const { variant, message } = attendNotice(completion, locale);
          toast[variant](message);
        },
        (failure: Error) => toast.error(failure.message),
      );
      setMarkingId(undefined);
    });

  // With the module off, the roster can still be read, but `onMark` is undefined, so the sessions
  // get no way to mark anyone. The arrows calculate from the latest day in the state, so two quick
  // taps move two days.
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={() => refetch()}>
      {!moduleOn && <BentoNote>{t('m1.ck.moduleOff')}</BentoNote>}
      <View style={styles.days}>
        <IconButton icon="chevron-left" label={t('m1.ck.ro.prev')} onPress={() => setDay((shownDay) => addDays(shownDay, -1))} />
        <View style={styles.day}>
          <Txt v="heading">{day === today ? t('m1.ck.range.today') : formatDay(day, locale)}</Txt>
          {day === today && <Txt v="small">{formatDay(day, locale)}</Txt>}
        </View>
        <IconButton icon="chevron-right" label={t('m1.ck.ro.next')} onPress={() => setDay((shownDay) => addDays(shownDay, 1))} />
      </View>
      <CrudListState
        isLoading={isLoading}
        error={error}
        errorTitle={r18ErrorMessage(error, locale, t('m1.ck.ro.loadFailed'))}
        onRetry={() => refetch()}
        isEmpty={sessions.length === 0}
        emptyIcon="calendar"
        emptyTitle={t('m1.ck.ro.empty')}
        emptyDescription={t('m1.ck.ro.emptyHint')}
      >
        {sessions.map((session, i) => (
          <RosterSession key={i} session={session} markingId={markingId} onMark={moduleOn ? markCame : undefined} />
        ))}
      </CrudListState>
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  day: { flex: 1, alignItems: 'center' },
});
