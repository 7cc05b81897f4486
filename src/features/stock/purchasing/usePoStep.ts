/*
 * Compares the order on the screen with a newly fetched one by turning both into short texts. The
 * status, total and quantities are compared for each order, and the lines only if the shown order
 * has them.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { useStaleRecordCheck } from '@/ui/hooks/useStaleRecordCheck';
import '@/texts/stock/purchasing';
import { fetchPurchaseOrder, poKeys } from './api';
import { throwTranslated } from './errors';
import type { PurchaseOrderRecord } from './records';

/**
 * For example, a fully received order of 10 with a total of 178000 gives "RECEIVED,178000,10,10".
 */
const totalsSignature = ({ status, grand_total, qty_ordered, qty_received }: PurchaseOrderRecord) =>
  [status, ...[grand_total, qty_ordered, qty_received].map(num)].join();
/**
 * The position of a line counts: the same lines in another order give a different text.
 */
const linesSignature = ({ lines }: PurchaseOrderRecord) =>
  rowsOf(lines)
    .map(({ product_id, product_variant_id, qty_ordered }) => [product_id, product_variant_id, num(qty_ordered)].join())
    .join(';');

/** Returns a check that stops a write if the user sees an outdated version of the order. */
export function usePoStep(order: PurchaseOrderRecord | undefined, close: () => void) {
  const locale = useLocale();
  return useStaleRecordCheck({
    open: !!order,
    live: order,
    read: async (): Promise<typeof order> => order && fetchPurchaseOrder(order.id).catch(throwTranslated(locale)),
    compare: (now, shown) =>
      !!now &&
      !!shown &&
      totalsSignature(now) === totalsSignature(shown) &&
      // An order from a list has no `lines`.
      (!shown.lines || linesSignature(now) === linesSignature(shown)),
    words: 'po.changed',
    stale: [poKeys.all],
    onChange: close,
  });
}
