/*
 * Shows the form for planning a new marketing post: channel, title, caption and an optional date
 * and time. The values live in the `form` that the caller passes in, and the fields read and write
 * them through its helpers. On confirm, planPayload turns the values into the request, and
 * form.save receives the checks together with the write.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudChoiceGroup } from '@/ui/fields/CrudChoiceGroup';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { ClockField, DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/marketing/marketingCalendar';
import { useCreateMarketingPostLogMutation } from '../api';
import { CHANNEL_META } from '../copy/channels';
import { type Plan, planPayload } from './plan';

/**
 * Built once from the channel table, so a channel added there appears here as a choice, in the
 * same order.
 */
const CHANNELS = Object.entries(CHANNEL_META).map(([value, { label }]) => ({ value, label }));

export function PlanEditor({ form }: { form: CrudForm<Plan> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateMarketingPostLogMutation();
  const { headline, date, time } = form.values;

  // The payload is worked out once per press and serves two purposes: it is what gets sent, and
  // its absence is what marks the date as invalid. A date such as 2026-02-30 gives no payload,
  // while an empty date does give one and creates a draft.
  function save() {
    const payload = planPayload(form.values);
    // `validate` reports an error whenever there is no payload. The check before `create` also
    // satisfies the type, so nothing empty is ever sent.
    return form.save(async () => payload && create(payload), {
      validate: () => ({
        ...requireFields({ headline }, copy('required')),
        date: payload ? null : t('contentCalendar.dateInvalid'),
      }),
      successMessage: copy('created'),
    });
  }

  // The props from the form are spread first, so the title, label and `onConfirm` given here take
  // precedence over any of the same name.
  return (
    <CrudModal {...form.modal} title={t('contentCalendar.createTitle')} confirmLabel={copy('create')} onConfirm={save}>
      <FormCanvas>
        <FormTile title={t('contentCalendar.tilePost')}>
          <CrudField label={t('contentCalendar.channel')}>
            <CrudChoiceGroup {...form.pick('channel')} options={CHANNELS} />
          </CrudField>
          <CrudTextField
            {...form.text('headline')}
            label={t('contentCalendar.headline')}
            placeholder={t('contentCalendar.headlinePh')}
            required
          />
          <CrudTextField
            {...form.text('caption')}
            label={t('contentCalendar.fCaption')}
            placeholder={t('contentCalendar.captionPh')}
            style={{ minHeight: 110 }}
            multiline
          />
        </FormTile>
        <FormTile title={t('contentCalendar.tileWhen')} hint={t('contentCalendar.tileWhenHint')}>
          <FieldRow>
            <DayField {...form.pick('date')} label={t('contentCalendar.date')} />
            {/* The date field also shows errors about the time. Set the date too, because this clears the error. */}
            <ClockField
              label={t('contentCalendar.time')}
              placeholder="HH:mm"
              value={time}
              onChange={(typed) => form.set({ date, time: typed })}
            />
          </FieldRow>
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
