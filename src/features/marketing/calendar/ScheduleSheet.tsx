import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { ClockField, DayField } from '@/ui/fields/TimeFields';
import '@/texts/marketing/marketingCalendar';
import { fetchPostNow, useUpdateMarketingPostLogMutation } from '../api';
import { schedulePayload, type scheduleValues } from './plan';

export function ScheduleSheet({ form }: { form: CrudForm<ReturnType<typeof scheduleValues>> }) {
  const t = useT();
  const update = useUpdateMarketingPostLogMutation();
  const { post, date, time } = form.values;

  async function schedule(postId: number) {
    const payload = schedulePayload(await fetchPostNow(postId), date, time);
    if (payload) await update({ postId, payload });
  }

  function save() {
    if (!post) return;
    return form.save(() => schedule(post.id), {
      validate: () => (schedulePayload(post, date, time) ? null : { date: t('contentCalendar.dateInvalid') }),
      successMessage: t('contentCalendar.scheduledToast'),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t('contentCalendar.scheduleTitle')}
      description={post?.headline || post?.campaign_name || undefined}
      confirmLabel={t('contentCalendar.schedule')}
      onConfirm={save}
    >
      <FieldRow>
        <DayField {...form.pick('date')} label={`${t('contentCalendar.date')} (WIB)`} required />
        {/* The one error for both stands under the date, and goes with a change of either. */}
        <ClockField
          label={`${t('contentCalendar.time')} (WIB)`}
          placeholder="HH:mm"
          value={time}
          onChange={(typed) => form.set({ date, time: typed })}
          required
        />
      </FieldRow>
    </CrudModal>
  );
}
