/*
 * Creates or edits a webhook endpoint: its address, description, events and active state. The
 * values live in the record form that the parent passes in, so the parent can open the sheet blank
 * or with an existing endpoint. Confirming hands the validation and the write to form.save. After
 * a new endpoint is written, its signing secret goes to the parent through `onSecret`.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/settings/webhooks';
import type { endpointRecord, WebhookMeta, WithSecret } from './api';
import { EventPicker } from './EventPicker';

/**
 * Shared with RotationSheet. `rotated` tells the parent which title to show above the secret, and
 * `url` names the endpoint it belongs to.
 */
export type ShownSecret = { secret?: string | null; url: string; rotated: boolean };

type Props = { form: RecordForm<typeof endpointRecord>; meta?: WebhookMeta; onSecret: (shown: ShownSecret) => void };

export function WebhookForm({ form, meta, onSecret }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { isNew } = form;
  const { events } = form.values;
  // Trimmed once, so that validation and the secret sheet use the same address. Spaces around a
  // pasted address do not make it fail the https check.
  const url = form.values.url.trim();

  // Only a new endpoint reports a secret; an edit ends after the write. The secret may be missing
  // from the response, which `saved?.secret` allows for.
  async function write() {
    const saved = (await form.write()) as WithSecret;
    if (isNew) onSecret({ secret: saved?.secret, url, rotated: false });
  }
  const validate = () => ({
    url: /^https:\/\//i.test(url) ? null : t('webhooks.error.https'),
    events: events.length > 0 ? null : t('webhooks.error.noEvents'),
    ...requireFields({ url }, copy('required')),
  });

  return (
    <CrudModal
      {...form.modal}
      title={t(isNew ? 'webhooks.addTitle' : 'webhooks.editTitle')}
      description={t('webhooks.formDescription')}
      onConfirm={() => form.save({ validate, successMessage: t('webhooks.saved') }, write)}
    >
      <FormCanvas>
        <FormTile title="Endpoint">
          <CrudTextField
            {...form.text('url')}
            label={t('webhooks.url')}
            helperText={t('webhooks.urlHelp')}
            placeholder="https://example.com/webhooks"
            autoCapitalize="none"
            autoCorrect={false}
            keyboardType="url"
            required
          />
          <CrudTextField
            {...form.text('description')}
            label={t('webhooks.description')}
            placeholder={t('webhooks.descriptionPlaceholder')}
            maxLength={200}
          />
        </FormTile>
        <FormTile title={t('webhooks.events')}>
          {/* Keep the list outside the field, so that the error is next to the label and not below the whole list. */}
          <CrudField label={t('webhooks.eventsToSend')} error={form.fieldErrors.events} required />
          <EventPicker meta={meta} value={events} onChange={(chosen) => form.set({ events: chosen })} />
        </FormTile>
        <FormTile title="Status">
          <SwitchRow {...form.toggle('is_active')} title={t('webhooks.active')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
