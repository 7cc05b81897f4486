/*
 * Draws the booking settings as cards that all edit one shared form. The cards read `form.values`
 * and write through `form.pick`, `form.toggle` or `form.set`, and hold no form state themselves.
 * `PolicyCard` and `CompletionCard` depend on each other through `autoOn` and `completeOn`: while
 * one rule is on, the other is locked, in line with the conflict check in `toPayload`. Inputs that
 * do not apply to the current choice are hidden, but their values stay in the form.
 */
import { View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Txt } from '@/kit/Txt';
import { formatUtcDateTime } from '@/lib/time/dates';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/bookings/bookingSettings';
import '@/texts/bookings/bookingWords';
import { AttendeeFieldsEditor } from './AttendeeFieldsEditor';
import type { useSettingsRecord } from './api';
import { OffsetsEditor } from './OffsetsEditor';
import { ATTENDEE_MODES, REFUND_POLICIES } from './settingsForm';

/**
 * Derived from the hook, so the type of the form follows the record. The hook is imported as a
 * type only, which adds nothing to the imports at run time.
 */
type Props = { form: RecordForm<ReturnType<typeof useSettingsRecord>> };

/**
 * While `completeOn` is set, the automatic no-show choice is dimmed and locked twice. The style
 * only stops pointers, so `onChange` also refuses by itself: `completeOn || form.set(...)` ends at
 * its left side without writing.
 */
export function PolicyCard({ form }: Props) {
  const t = useT();
  const { reschedule, autoOn, completeOn } = form.values;
  const [hours, minutes] = [t('r18.unit.hours'), t('r18.unit.minutes')];
  // The keys are booleans, so the value of the chosen chip fits the switches of the form without a
  // conversion.
  const onOff = [
    { key: true, label: t('booking.set.on') },
    { key: false, label: t('booking.set.off') },
  ];
  const autoOptions = [
    { key: false, label: t('booking.set.autoOff') },
    { key: true, label: t('booking.set.autoOn') },
  ];
  return (
    <SectionCard title={t('booking.set.title')} subtitle={t('booking.set.subtitle')}>
      <CrudField
        label={t('booking.set.reschedule')}
        helperText={t('booking.set.rescheduleHint')}
        error={form.fieldErrors.reschedule}
      >
        <ChipTabs options={onOff} {...form.toggle('reschedule')} />
      </CrudField>
      {reschedule && (
        <>
          <NumberField {...form.pick('maxCount')} label={t('booking.set.maxCount')} />
          <NumberField {...form.pick('leadHours')} label={t('booking.set.leadHours')} unit={hours} />
        </>
      )}
      <NumberField {...form.pick('refundHours')} label={t('booking.set.refundHours')} unit={hours} />
      <CrudField label={t('booking.set.customerCancel')} error={form.fieldErrors.customerCancel}>
        <ChipTabs options={onOff} {...form.toggle('customerCancel')} />
      </CrudField>
      <NumberField {...form.pick('grace')} label={t('booking.set.grace')} unit={minutes} />
      <CrudField
        label={t('booking.set.autoNoShow')}
        helperText={t(completeOn ? 'r18.auto.noShowBlocked' : 'booking.set.autoHint')}
        error={form.fieldErrors.autoOn}
      >
        <View style={completeOn && { opacity: 0.5, pointerEvents: 'none' }}>
          <ChipTabs options={autoOptions} value={autoOn} onChange={(on) => completeOn || form.set({ autoOn: on })} />
        </View>
      </CrudField>
      {autoOn && <NumberField {...form.pick('autoMinutes')} label={t('booking.set.autoMinutes')} unit={minutes} />}
    </SectionCard>
  );
}

/**
 * `since` is only displayed. A date is shown in the time zone of the shop, and null selects the
 * text 'r18.auto.sinceNew'. The switch is disabled only if `autoOn` is set and `completeOn` is
 * not. If the loaded settings have both rules on, it must stay usable, because the chips in
 * `PolicyCard` are locked then and this switch is the way out of the conflict.
 */
export function CompletionCard({ form, since }: Props & { since: string | null }) {
  const t = useT();
  const locale = useLocale();
  const zone = useShopTimezone();
  const { autoOn, completeOn } = form.values;
  return (
    <SectionCard title={t('r18.auto.title')} subtitle={t('r18.auto.subtitle')}>
      <SwitchRow
        {...form.toggle('completeOn')}
        title={t('r18.auto.switch')}
        hint={t(autoOn ? 'r18.auto.completeBlocked' : 'r18.auto.hint')}
        disabled={autoOn && !completeOn}
      />
      {completeOn && (
        <NumberField
          {...form.pick('completeHours')}
          label={t('r18.auto.hours')}
          unit={t('r18.unit.hours')}
          helperText={since ? t('r18.auto.since', { date: formatUtcDateTime(since, locale, zone) }) : t('r18.auto.sinceNew')}
        />
      )}
    </SectionCard>
  );
}

/**
 * Turning custom reminders on with an empty list inserts 1440, one day before the booking, because
 * `toPayload` refuses custom reminders without a time. A list with entries is kept in both
 * directions, so turning the switch off and on again loses nothing. While it is off, `toPayload`
 * sends null in place of the list.
 */
export function RemindersCard({ form }: Props) {
  const t = useT();
  const { customReminders, offsets } = form.values;
  return (
    <SectionCard title={t('r18.rem.title')} subtitle={t('r18.rem.subtitle')}>
      <SwitchRow
        title={t('r18.rem.custom')}
        hint={t(customReminders ? 'r18.rem.customOnHint' : 'r18.rem.customOffHint')}
        value={customReminders}
        onChange={(on) => form.set({ customReminders: on, offsets: on && offsets.length === 0 ? [1440] : offsets })}
      />
      {customReminders && <OffsetsEditor offsets={offsets} onChange={(next) => form.set({ offsets: next })} />}
      <FieldError message={form.fieldErrors.customReminders || form.fieldErrors.offsets} />
      <SwitchRow {...form.toggle('providerReminder')} title={t('r18.rem.provider')} hint={t('r18.rem.providerHint')} />
      <Txt v="small">{t('r18.rem.channels')}</Txt>
    </SectionCard>
  );
}

/**
 * The policy is also part of the text keys, so a new entry in `REFUND_POLICIES` needs two texts:
 * for 'MANUAL' these are 'r19.prov.MANUAL' and 'r19.prov.hint.MANUAL'.
 */
export function ProviderCard({ form }: Props) {
  const t = useT();
  return (
    <SectionCard title={t('r19.prov.title')} subtitle={t('r19.prov.subtitle')}>
      <ChipTabs {...form.pick('providerRefund')} options={REFUND_POLICIES.map((key) => ({ key, label: t(`r19.prov.${key}`) }))} />
      <Txt v="small">{t(`r19.prov.hint.${form.values.providerRefund}`)}</Txt>
      <FieldError message={form.fieldErrors.providerRefund} />
      <SwitchRow {...form.toggle('payNoShow')} title={t('r19.prov.payNoShow')} hint={t('r19.prov.payNoShowHint')} />
    </SectionCard>
  );
}

/**
 * The editor is hidden only if the mode is 'OFF' and there are no fields. Existing fields stay
 * visible with 'OFF' because `toPayload` still checks and sends them in that mode, so an error in
 * one of them can be corrected here.
 */
export function AttendeeCard({ form }: Props) {
  const t = useT();
  const { attendeeMode, attendeeFields } = form.values;
  return (
    <SectionCard title={t('r19.att.title')} subtitle={t('r19.att.subtitle')}>
      <CrudField label={t('r19.att.mode')} helperText={t(`r19.att.hint.${attendeeMode}`)} error={form.fieldErrors.attendeeMode}>
        <ChipTabs
          {...form.pick('attendeeMode')}
          options={ATTENDEE_MODES.map((key) => ({ key, label: t(`r19.att.mode.${key}`) }))}
        />
      </CrudField>
      {(attendeeMode !== 'OFF' || attendeeFields.length > 0) && (
        <AttendeeFieldsEditor fields={attendeeFields} onChange={(fields) => form.set({ attendeeFields: fields })} />
      )}
      <FieldError message={form.fieldErrors.attendeeFields} />
    </SectionCard>
  );
}
