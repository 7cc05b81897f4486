import { useLocale } from '@/core/i18n/localeStore';
import { rowsOf } from '@/lib/net/reply';
import { num } from '@/lib/numbers/number';
import { useStaleRecordCheck } from '@/ui/hooks/useStaleRecordCheck';
import '@/texts/stock/purchasing';
import { fetchPurchaseOrder, poKeys } from './api';
import { inWords } from './errors';
import type { PurchaseOrderRecord } from './records';

const totalsOf = ({ status, grand_total, qty_ordered, qty_received }: PurchaseOrderRecord) =>
  [status, ...[grand_total, qty_ordered, qty_received].map(num)].join();
const goodsOf = ({ lines }: PurchaseOrderRecord) =>
  rowsOf(lines)
    .map(({ product_id, product_variant_id, qty_ordered }) => [product_id, product_variant_id, num(qty_ordered)].join())
    .join(';');

/**
 * The stale check of a dialog about an order. If the order has changed, the dialog closes, so that the user sees the page behind
 * it. Without `lines`, as in a row of the list, only status and totals are compared.
 */
export function usePoStep(asked: PurchaseOrderRecord | undefined, close: () => void) {
  const locale = useLocale();
  return useStaleRecordCheck({
    open: !!asked,
    live: asked,
    read: async (): Promise<typeof asked> => asked && fetchPurchaseOrder(asked.id).catch(inWords(locale)),
    compare: (now, shown) =>
      !!now && !!shown && totalsOf(now) === totalsOf(shown) && (!shown.lines || goodsOf(now) === goodsOf(shown)),
    words: 'po.changed',
    stale: [poKeys.all],
    onChange: close,
  });
}
