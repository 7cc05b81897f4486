import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay, todayInZone } from '@/lib/time/dates';
import { minutesToHm } from '@/lib/time/timeOfDay';
import { FormButton } from '@/ui/crud/PageActions';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { ClockField, DayField } from '@/ui/fields/TimeFields';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { FieldError } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/bookings/bookingStaff';
import '@/texts/common';
import { whenText } from '../records/bookingTexts';
import { bookingErrorMessage } from '../records/errors';
import { useAddTimeOffMutation, useRemoveTimeOffMutation, useStaffTimeOffQuery } from '../records/setupApi';
import type { StaffTimeOffEntry, TimeOffConflict } from '../records/setupRecords';
import { NO_TIME_OFF, toTimeOff } from './timeOff';

export function StaffTimeOff({ staffId: id }: { staffId: number }) {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  const { color } = useUi();
  const zone = useShopTimezone();
  const today = useMemo(() => todayInZone(zone), [zone]);
  const { data, error, isLoading, refetch } = useStaffTimeOffQuery(id, today);
  const addTimeOff = useAddTimeOffMutation();
  const removeTimeOff = useRemoveTimeOffMutation();
  const form = useCrudForm(NO_TIME_OFF);
  const removal = useCrudSubmit();
  const [conflicts, setConflicts] = useState<TimeOffConflict[]>([]);

  const add = () =>
    form.save(
      async () => {
        setConflicts([]);
        const payload = toTimeOff(form.values);
        if (!payload) throw new Error(t('booking.off.invalid'));
        setConflicts((await addTimeOff({ id, payload })).conflicts);
        // Keep what the user has typed during the write.
        for (const name of Object.keys(NO_TIME_OFF) as (keyof typeof NO_TIME_OFF)[])
          form.change(name, (text) => (text === form.values[name] ? '' : text));
      },
      { successMessage: t('booking.off.added') },
    );
  const remove = (offId: number) => removal.remove(() => removeTimeOff({ id, offId }), t('booking.off.removed'));

  return (
    <SectionCard title={t('booking.off.title')} subtitle={t('booking.off.hint')}>
      {isLoading && <SkeletonRows count={2} withIcon={false} />}
      {error && <RetryLine message={bookingErrorMessage(error, locale)} onRetry={refetch} />}
      {!error && data?.length === 0 && <Txt v="small">{t('booking.off.empty')}</Txt>}
      {data?.map((entry) => (
        <Entry key={entry.id} entry={entry} disabled={removal.busy} onRemove={() => remove(entry.id)} />
      ))}
      <FieldRow>
        <DayField {...form.pick('startDate')} label={t('booking.off.startDate')} placeholder={today} />
        <DayField {...form.pick('endDate')} label={t('booking.off.endDate')} placeholder={today} />
      </FieldRow>
      <FieldRow>
        <ClockField {...form.pick('start')} label={t('booking.off.startTime')} placeholder="09:00" />
        <ClockField {...form.pick('end')} label={t('booking.off.endTime')} placeholder="12:00" />
      </FieldRow>
      <CrudTextField {...form.text('reason')} label={t('booking.off.reason')} />
      <FieldError message={form.error} />
      {conflicts.length > 0 && (
        <View accessibilityLiveRegion="polite" style={styles.lines}>
          <Txt v="smallBold" color={color.warning}>
            {t('booking.off.conflicts', { count: conflicts.length })}
          </Txt>
          {conflicts.map(({ booking_id, ...when }) => (
            <Tap
              key={booking_id}
              accessibilityRole="link"
              onPress={() => router.push(`/booking-detail?id=${booking_id}`)}
              style={styles.link}
            >
              <Txt v="smallBold" color={color.accent}>{`#${booking_id} · ${whenText(when, locale)}`}</Txt>
            </Tap>
          ))}
        </View>
      )}
      <FormButton block label={t(form.busy ? 'common.saving' : 'booking.off.add')} disabled={form.busy} onPress={add} />
    </SectionCard>
  );
}

function Entry({ entry, disabled, onRemove }: { entry: StaffTimeOffEntry; disabled: boolean; onRemove: () => void }) {
  const t = useT();
  const locale = useLocale();
  const { start_date, end_date, start_minute = null, end_minute, start, end, reason } = entry;
  const [from, to] = [formatDay(start_date, locale), formatDay(end_date, locale)];
  const days = start_date === end_date ? from : t('booking.off.range', { from, to });
  const time =
    start_minute === null
      ? t('booking.off.wholeDay')
      : `${start || minutesToHm(start_minute)} - ${end || minutesToHm(end_minute)}`;
  const remove = t('booking.hours.remove');
  return (
    <Inset style={styles.entry}>
      <View style={[styles.lines, styles.grow]}>
        <Txt v="bodyBold">{days}</Txt>
        <Txt v="small">{joinWithDots(time, reason)}</Txt>
      </View>
      <Button
        size="sm"
        variant="soft"
        label={remove}
        accessibilityLabel={`${remove}: ${days}`}
        disabled={disabled}
        onPress={onRemove}
      />
    </Inset>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  lines: { gap: 2 },
  grow: { flex: 1 },
  link: { minHeight: 40, justifyContent: 'center' },
});
