/*
 * Asks for the overlap time and rotates the signing secret of the endpoint held in the form. The
 * parent opens the form with rotationValues; after the request, the new secret goes back through
 * `onSecret` so that the parent can show it.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/settings/webhooks';
import { useRotateWebhookSecretMutation, type WebhookEndpoint } from './api';
import type { ShownSecret } from './WebhookForm';

/**
 * Without an endpoint this gives blank values for a form that is not open yet. The overlap starts
 * at 24 hours, which must be one of the options below to appear selected.
 */
export const rotationValues = (endpoint?: WebhookEndpoint) => ({
  id: endpoint?.id ?? 0,
  url: endpoint?.url ?? '',
  overlapHours: 24,
});

type Props = { form: CrudForm<ReturnType<typeof rotationValues>>; onSecret: (shown: ShownSecret) => void };

/** Replaces the signing secret of an endpoint, and asks how long the old secret should stay valid. */
export function RotationSheet({ form, onSecret }: Props) {
  const t = useT();
  const rotate = useRotateWebhookSecretMutation();
  const { id, url, overlapHours } = form.values;

  async function write() {
    // The secret is passed on only after the request has succeeded. If the request throws,
    // `onSecret` is not called.
    const rotated = await rotate({ id, overlapHours });
    onSecret({ secret: rotated?.secret, url, rotated: true });
  }

  // 0 is falsy, so it gets the "no overlap" text instead of "0 hours".
  const options = [0, 24, 72].map((hours) => ({
    key: hours,
    label: hours ? t('webhooks.overlapHours', { hours }) : t('webhooks.overlapNone'),
  }));
  return (
    <CrudModal
      {...form.modal}
      title={t('webhooks.rotateTitle')}
      description={t('webhooks.rotateDescription')}
      confirmLabel={t('webhooks.rotate')}
      onConfirm={() => form.save(write, { successMessage: t('webhooks.rotated') })}
    >
      <FormTile title={t('webhooks.overlap')} hint={t('webhooks.overlapHelp')}>
        <ChipTabs {...form.pick('overlapHours')} accessibilityLabel={t('webhooks.overlap')} options={options} />
      </FormTile>
    </CrudModal>
  );
}
