import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useDay } from '@/kit/hooks/useDay';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatCurrency } from '@/lib/numbers/money';
import { num, sumOf } from '@/lib/numbers/number';
import { longColumn } from '@/platform/views/longColumn';
import { MemoRows } from '@/ui/bento/MemoRows';
import { GroupLabel, RowTile, TileRow } from '@/ui/tiles/RowTile';
import '@/texts/orders/sales';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { getSectionLabel } from './daySections';
import { formatSaleTime, saleClock } from './format';
import { type SaleRecord, saleCustomerName } from './records';
import { StageChip } from './StageChip';

type OpenProps = { onOpen: (sale: SaleRecord) => void };

export function OrderDays({ sections, onOpen }: OpenProps & { sections: [day: string, rows: SaleRecord[]][] }) {
  const locale = useLocale();
  const today = useDay();
  return (
    <View style={longColumn}>
      {sections.map(([day, rows]) => (
        <View key={day} style={styles.day}>
          <GroupLabel>{getSectionLabel(day, today, locale)}</GroupLabel>
          <RowTile>
            <MemoRows rows={rows} Row={OrderRow} firstId={rows[0].id} onOpen={onOpen} />
          </RowTile>
        </View>
      ))}
    </View>
  );
}

function OrderRow({ row, firstId, onOpen }: OpenProps & { row: SaleRecord; firstId: number }) {
  const t = useT();
  const { tabular } = useUi();
  const items = rowsOf(row.items);
  const count = sumOf(items, ({ qty }) => num(qty)) || items.length;
  const payment = row.payment_name || row.payments?.payment_name;
  const clock = saleClock(row.created_at);
  return (
    <TileRow first={row.id === firstId} accessibilityLabel={row.sales_no || `Sale #${row.id}`} onPress={() => onOpen(row)}>
      <View style={styles.texts}>
        <Txt v="bodyBold" numberOfLines={1}>
          {saleCustomerName(row) ?? t('sales.walkIn')}
        </Txt>
        <Txt v="small" numberOfLines={1}>
          {joinWithDots(`#${row.sales_no || row.id}`, count && t('sales.itemCount', { count }), payment)}
        </Txt>
        <Txt v="tiny">{clock && formatSaleTime(clock)}</Txt>
      </View>
      <View style={styles.end}>
        <Txt v="bodyBold" style={tabular}>
          {formatCurrency(row.gross_total ?? row.total_price)}
        </Txt>
        <StageChip sale={row} />
      </View>
    </TileRow>
  );
}

const styles = StyleSheet.create({
  day: { gap: 8, marginBottom: 8 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  end: { alignItems: 'flex-end', gap: 6 },
});
