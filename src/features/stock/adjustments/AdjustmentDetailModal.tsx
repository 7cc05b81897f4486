/*
 * Shows a single stock adjustment as a read-only list of labelled values. The modal is open as
 * long as a row is passed in, so the parent closes it by clearing that row in `onClose`. The
 * record is first turned into an object of finished texts, and each entry then becomes one line.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formatSignedIdr } from '@/lib/numbers/money';
import { formatQty, formatSignedQty, itemName } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatUtcAsWib } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { MoneyRow } from '@/ui/InfoRow';
import '@/texts/stock/stock';
import '@/texts/stock/stockAdjustments';
import type { StockAdjustmentRecord } from '../adjustmentRecords';
import { reasonLabel } from '../format';
import type { Names } from './AdjustmentRow';

type Props = Names & { row?: StockAdjustmentRecord; onClose: () => void };

/** The adjustment sources that have a text in the app. */
const SOURCES = ['MANUAL', 'OPNAME', 'TRANSFER', 'PURCHASE'];

export function AdjustmentDetailModal({ row, reasons, branchName, onClose }: Props) {
  const t = useT();
  const locale = useLocale();
  // A null cost means that it is unknown and gets its own text, while a cost of 0 is formatted as
  // an amount.
  const costText = (amount: number | null) => (amount == null ? t('stockAdj.noCost') : formatSignedIdr(amount));
  // The stock-take id goes before the transfer id. If neither is set, the source is shown without
  // a number.
  const sourceId = row?.opname_id || row?.transfer_id;
  // Each name here is also the end of a text key, `stockAdj.detail.<name>`, and the order is the
  // order on the screen, so a new entry needs a matching text. The reason shows "…" until the list
  // of reasons is there. The price loses its leading plus because it is not a change, while the
  // value keeps its sign.
  const facts = row && {
    date: formatUtcAsWib(row.created_at, locale),
    item: itemName(row.product_name, row.variant_name),
    sku: row.sku,
    reason: reasons ? reasonLabel(row.reason, reasons, locale) : '…',
    change: formatSignedQty(row.qty_delta, locale),
    beforeAfter: `${formatQty(row.qty_before, locale)} → ${formatQty(row.qty_after, locale)}`,
    costPrice: costText(row.cost_price).replace(/^\+/, ''),
    value: costText(row.cost_value),
    branch: branchName(row.branch_id),
    source: joinWithDots(
      SOURCES.includes(row.source) ? t(`stockAdj.source.${row.source}`) : row.source,
      sourceId && `#${sourceId}`,
    ),
    by: row.created_by_name,
    note: row.note,
  };
  // Without a row there are no facts, so the closed modal has no lines. An empty or null text,
  // such as a missing SKU or note, is shown as "-".
  return (
    <CrudModal
      open={!!row}
      title={t('stockAdj.detail.title', { id: row?.id ?? '' })}
      description={t('stockAdj.detail.immutable')}
      cancelLabel={t('stockAdj.close')}
      onClose={onClose}
    >
      {Object.entries(facts ?? {}).map(([name, value]) => (
        <MoneyRow key={name} label={t(`stockAdj.detail.${name}`)} value={value || '-'} />
      ))}
    </CrudModal>
  );
}
