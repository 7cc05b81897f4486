import { useT } from '@/core/i18n/translate';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/stock/purchasing';
import type { PurchaseOrderRecord } from './records';
import { PO_PAYMENT_TONE, PO_STATUS_TONE, poPaymentKey, poStatusKey } from './status';

type Props = { po: PurchaseOrderRecord };

export function PoStatusChip({ po: { status } }: Props) {
  const t = useT();
  return <StatusChip label={t(poStatusKey(status)) || status} tone={PO_STATUS_TONE[status]} />;
}

export function PoPaymentChip({ po: { payment_status } }: Props) {
  const t = useT();
  return <StatusChip label={t(poPaymentKey(payment_status)) || payment_status} tone={PO_PAYMENT_TONE[payment_status]} />;
}
