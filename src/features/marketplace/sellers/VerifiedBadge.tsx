import { useT } from '@/core/i18n/translate';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/marketplace/sellerWords';

export function VerifiedBadge() {
  const t = useT();
  return <StatusChip label={t('r18.ver.verified')} tone="info" />;
}
