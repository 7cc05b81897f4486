import { useLocale } from '@/core/i18n/localeStore';
import { t, useT } from '@/core/i18n/translate';
import { useAllCustomerSegmentsQuery } from '@/features/customers/segments/api';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import type { AppLocale } from '@/lib/texts';
import { formatWib } from '@/lib/time/dates';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/marketing/waBroadcasts';
import type { WaBroadcast } from './api';
import { segmentLabel } from './rules';

/** Components that show the status of a broadcast in its row, its details and the send dialog. */

type Props = { broadcast: WaBroadcast; lines?: number };

const TONES: Record<string, StatusTone> = {
  SCHEDULED: 'lavender',
  SENDING: 'warning',
  PAUSED_QUOTA: 'warning',
  SENT: 'success',
  CANCELED: 'danger',
};

export const statusTone = ({ status }: WaBroadcast): StatusTone => TONES[status ?? ''] ?? 'neutral';

export const statusLabel = (status: WaBroadcast['status'], locale: AppLocale): string =>
  t(locale, `waBroadcasts.status.${status}`) || status || '-';

export function BroadcastChip({ broadcast }: Props) {
  const locale = useLocale();
  return <StatusChip label={statusLabel(broadcast.status, locale)} tone={statusTone(broadcast)} />;
}

export function SegmentLine({ broadcast, lines }: Props) {
  const t = useT();
  const { data: segments } = useAllCustomerSegmentsQuery();
  return (
    <Txt v="small" numberOfLines={lines} style={{ flexShrink: 1 }}>
      {t('waBroadcasts.toSegment', { segment: segmentLabel(broadcast.segment_id, segments) })}
    </Txt>
  );
}

export function ScheduleLine({ broadcast, lines }: Props) {
  const locale = useLocale();
  return (
    <Txt v="small" numberOfLines={lines}>
      {t(locale, 'waBroadcasts.scheduledFor', { when: formatWib(broadcast.scheduled_at, locale) })}
    </Txt>
  );
}

export function PausedLine({ lines }: { lines?: number }) {
  const t = useT();
  return (
    <Txt v="small" color={useUi().color.warning} numberOfLines={lines}>
      {t('waBroadcasts.pausedQuota')}
    </Txt>
  );
}
