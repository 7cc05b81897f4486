/*
 * Turns one transfer into a menu row with its route as the title and its status, number,
 * quantities and latest date below. The props are passed on whole, so the handlers for tapping and
 * for the menu come from the list.
 */
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import '@/texts/stock/transfers';
import { routeOf, type StockTransferRecord, type TransferStatus } from '../records';
import { TransferChips } from '../TransferChips';
import { useTransferWords } from '../useTransferWords';

/**
 * The Record type demands a tone for each status, so a new status will not compile until it has
 * one here.
 */
const ICON_TONES: Record<TransferStatus, 'soft' | 'warning' | 'success' | 'danger'> = {
  DRAFT: 'soft',
  IN_TRANSIT: 'warning',
  RECEIVED: 'success',
  PARTIALLY_RECEIVED: 'warning',
  CANCELED: 'danger',
};

export function TransferRow(props: MenuRowProps<StockTransferRecord>) {
  const { t, qtyText, timeText } = useTransferWords();
  const { row } = props;
  const { from, to } = routeOf(row);
  // Checks the latest step first. With `sent_at` set and `received_at` empty, this gives "sent",
  // and the row shows the sent text with that date. A transfer with neither shows when it was
  // created.
  const lastStep = (['received', 'sent'] as const).find((step) => row[`${step}_at`]) ?? 'created';
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="repeat" tone={ICON_TONES[row.status]} />}
      title={`${from} → ${to}`}
      lines={[
        <TransferChips key="status" transfer={row} />,
        joinWithDots(row.transfer_no, t('xfer.itemsQty', { items: qtyText(row.line_count), qty: qtyText(row.qty_sent_total) })),
        t(`xfer.${lastStep}On`, { date: timeText(row[`${lastStep}_at`]) }),
      ]}
    />
  );
}
