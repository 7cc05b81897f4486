/*
 * Shows a delivery status as a coloured chip, with the raw status or '-' if there is no text for
 * it.
 */
import { useT } from '@/core/i18n/translate';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/settings/webhooks';

/**
 * A status that is not listed, such as 'skipped', gets no tone.
 */
const TONES: Record<string, StatusTone> = { succeeded: 'success', dead: 'danger', pending: 'warning', sending: 'warning' };

export function DeliveryStatus({ status }: { status: string }) {
  const t = useT();
  return <StatusChip label={t(`webhooks.status.${status}`) || status || '-'} tone={TONES[status]} />;
}
