import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { formatQty, itemName } from '@/lib/numbers/quantity';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatUtcInZone } from '@/lib/time/dates';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/stock/purchasing';
import { usePoReceiptsQuery } from '../api';
import type { PoReceipt, PoReceiptLine, PurchaseOrderRecord } from '../records';

/** Lists the deliveries of an order, and how each delivery has changed stock and costs. */
export function ReceiptsCard({ po: { id, receipts } }: { po: PurchaseOrderRecord }) {
  const t = useT();
  const receiptsQuery = usePoReceiptsQuery(id, !!receipts?.length);
  if (!receipts?.length) return null;
  // Use the longer list, because the user might record a missing delivery again.
  const visibleReceipts = receiptsQuery.data && receiptsQuery.data.length >= receipts.length ? receiptsQuery.data : receipts;
  return (
    <SectionCard title={t('po.receiptsTitle', { count: receipts.length })} subtitle={t('po.receiptsSubtitle')}>
      <View style={styles.column}>
        {receiptsQuery.isLoading ? (
          <SkeletonRows count={2} withIcon={false} />
        ) : (
          visibleReceipts.map((receipt) => <ReceiptCard key={receipt.id} receipt={receipt} />)
        )}
      </View>
    </SectionCard>
  );
}

function ReceiptCard({ receipt }: { receipt: PoReceipt }) {
  const t = useT();
  const locale = useLocale();
  const zone = useShopTimezone();
  const { color } = useUi();
  const [expanded, setExpanded] = useState(false);
  return (
    <Inset style={styles.column}>
      <Tap accessibilityRole="button" aria-expanded={expanded} onPress={() => setExpanded(!expanded)} style={styles.head}>
        <Icon name="archive" size={20} color={color.success} />
        <View style={styles.grow}>
          <Txt v="bodyBold">{receipt.receipt_number}</Txt>
          <Txt v="small">{joinWithDots(formatUtcInZone(receipt.received_at, locale, zone), receipt.received_by_name)}</Txt>
          <Txt v="small">
            {t('po.receiptSummary', { qty: formatQty(receipt.total_qty, locale), value: formatIdr(receipt.total_value) })}
          </Txt>
          {!!receipt.note && <Txt v="small">{receipt.note}</Txt>}
        </View>
        {!!receipt.lines?.length && <Icon name={expanded ? 'chevron-up' : 'chevron-down'} size={20} color={color.muted} />}
      </Tap>
      {expanded && receipt.lines?.map((line) => <ReceiptLine key={line.id} line={line} />)}
    </Inset>
  );
}

function ReceiptLine({ line }: { line: PoReceiptLine }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const { cost_before = null, cost_after = null } = line;
  const stock = t('po.receiptLineStock', {
    before: formatQty(line.stock_before, locale),
    after: formatQty(line.stock_after, locale),
  });
  const cost =
    cost_after !== null &&
    t('po.receiptLineCost', { before: cost_before === null ? '-' : formatIdr(cost_before), after: formatIdr(cost_after) });
  return (
    <>
      <Divider style={{ marginVertical: 0, borderTopColor: color.line }} />
      <View>
        <Txt v="smallBold" numberOfLines={2}>
          {`${itemName(line.product_name, line.variant_name)}: +${formatQty(line.qty, locale)} × ${formatIdr(line.unit_cost)}`}
        </Txt>
        <Txt v="small">{joinWithDots(stock, cost)}</Txt>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
});
