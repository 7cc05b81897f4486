import type { ReactNode } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useModuleOn } from '@/core/shop/modules';
import { FirstMark } from '@/ui/crud/FirstMark';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { MeetingLinkField } from '@/ui/fields/MeetingLinkField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useFirstRead } from '@/ui/hooks/useFirstRead';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonForm } from '@/ui/skeleton/layouts';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/bookings/bookingSettings';
import '@/texts/bookings/bookingWords';
import '@/texts/common';
import '@/texts/customers/passPayments';
import { bookingErrorMessage } from '../records/errors';
import type { BookingSettings } from '../records/setupRecords';
import { SetupOnly } from '../SetupOnly';
import { useBookingSettingsQuery, useSettingsRecord } from './api';
import { AttendeeCard, CompletionCard, PolicyCard, ProviderCard, RemindersCard } from './SettingsCards';

export const BookingSettingsScreen = () => (
  <SetupOnly heading={useT()('booking.set.title')}>
    <SettingsPage />
  </SetupOnly>
);

function SettingsPage() {
  const t = useT();
  const locale = useLocale();
  const query = useBookingSettingsQuery();
  const { data, error, isRefetching, refetch } = query;
  const isLoading = useFirstRead(query) || query.isLoading;
  const pull = { refreshing: isRefetching, onRefresh: refetch };
  const failure = error && (
    <ErrorState title={t('booking.set.loadFailed')} description={bookingErrorMessage(error, locale)} onRetry={refetch} />
  );
  if (data && !isLoading) return <SettingsForm stored={data} pull={pull} failure={failure} />;
  return (
    <DashboardFrame {...pull}>
      {isLoading && <SkeletonForm fields={6} />}
      {failure}
    </DashboardFrame>
  );
}

type FormProps = { stored: BookingSettings; pull: { refreshing: boolean; onRefresh: () => void }; failure: ReactNode };

function SettingsForm({ stored, pull, failure }: FormProps) {
  const t = useT();
  const hasPasses = useModuleOn('passes');
  const record = useSettingsRecord(stored);
  const form = useRecordForm(record, { row: stored, followsRow: true });
  // While the error replaces the fields, `form` keeps the typed values.
  if (failure) return <DashboardFrame {...pull}>{failure}</DashboardFrame>;

  async function write() {
    // Check the values before the save re-reads the settings, so that the user sees an error at once.
    const bodyOrError = record.payload(form.values);
    if (typeof bodyOrError === 'string') throw new Error(bodyOrError);
    form.fill((await form.write()) as BookingSettings);
  }
  const save = () => form.save({ successMessage: t('booking.set.saved') }, write);

  const footer = (
    <StickyActionBar above={!!form.error && <FieldError message={form.error} />}>
      <FormButton
        label={t(form.busy ? 'common.saving' : 'common.save')}
        disabled={form.busy}
        onPress={save}
        style={{ flex: 1 }}
      />
    </StickyActionBar>
  );

  return (
    <DashboardFrame {...pull} isSaving={form.busy} footer={footer}>
      <FirstMark after={form.error} />
      <FadeInContent style={{ gap: 12 }}>
        <PolicyCard form={form} />
        <CompletionCard form={form} since={stored.auto_complete_since} />
        <RemindersCard form={form} />
        {form.values.providerSupported && <ProviderCard form={form} />}
        {form.values.passSupported && hasPasses && (
          <SectionCard title={t('m1.rd.setTitle')}>
            <SwitchRow {...form.toggle('passForfeits')} title={t('m1.rd.forfeits')} hint={t('m1.rd.forfeitsHint')} />
          </SectionCard>
        )}
        {form.values.attendeeSupported && <AttendeeCard form={form} />}
        <SectionCard title={t('r18.meet.title')}>
          <MeetingLinkField {...form.text('meetingUrl')} label={t('r18.meet.default')} helperText={t('r18.meet.defaultHint')} />
        </SectionCard>
      </FadeInContent>
    </DashboardFrame>
  );
}
