/*
 * Shows the area and table of a restaurant order beside its order type, or nothing when neither
 * area nor table is set.
 */
import { StatusPill } from '@/kit/Badges';
import { say } from '@/pos/language/current';
import { DetailCard, InfoRow, type OfOrder } from './DetailCard';

/** Where a restaurant's order sits. */
export function OrderTableCard({ order }: OfOrder & { onDone: () => void }) {
  // The empty objects let an order without restaurant data or a table reach the check below
  // instead of throwing.
  const { fnb_table, order_type } = order.fnb_sales ?? {};
  const { area, table_number } = fnb_table ?? {};
  if (!area && !table_number) return null;
  return (
    <DetailCard
      title="Table Information"
      right={<StatusPill tone="primary" label={(order_type || 'DINE_IN').replaceAll('_', ' ')} />}
    >
      {!!area && <InfoRow strong label="Area" value={area} />}
      {!!table_number && (
        <InfoRow label="Table Number" value={<StatusPill tone="ink" label={`${say('Table')} ${table_number}`} />} />
      )}
    </DetailCard>
  );
}
