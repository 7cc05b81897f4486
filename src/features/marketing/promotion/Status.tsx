import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';

const TONES = new Map<string | undefined, StatusTone>([
  ['active', 'success'],
  ['posted', 'success'],
  ['scheduled', 'warning'],
  ['paused', 'lavender'],
  ['completed', 'lavender'],
]);

const statusChipTone = (status?: string | null): StatusTone => TONES.get(status?.toLowerCase()) ?? 'neutral';

/** Shows the status of a campaign or post as the back end sends it, without a translation. */
export const Status = ({ record: { status } }: { record: { status?: string | null } }) => (
  <StatusChip label={status || 'draft'} tone={statusChipTone(status)} />
);
