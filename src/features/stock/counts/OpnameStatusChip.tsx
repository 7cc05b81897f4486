import { useT } from '@/core/i18n/translate';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/stock/counts';

const TONES: Record<string, StatusTone> = { COUNTING: 'info', FINALIZED: 'success', CANCELED: 'danger' };

export function OpnameStatusChip({ status }: { status: string }) {
  const t = useT();
  return <StatusChip label={t(`opname.status.${status}`)} tone={TONES[status]} />;
}
