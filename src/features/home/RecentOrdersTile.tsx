/*
 * Shows the first few orders of a query that the parent owns, with a link to the full list. The
 * tile tells four states apart: loading, failed without data, loaded but empty, and loaded with
 * rows. Only the failed state makes the tile itself pressable, and a press then sends the request
 * again.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import type { ListPage } from '@/core/api/listQuery';
import { useT } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { type SaleRecord, saleCustomerName } from '@/features/orders/records';
import { StageChip } from '@/features/orders/StageChip';
import { figureOf } from '@/features/reports/overviewApi';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { BentoTile } from '@/ui/bento/BentoTile';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { EmptyRow } from './EmptyRow';
import { isDataMissing } from './missing';
import '@/texts/home/home';

/**
 * The rows are cut to this number but not sorted, so the order of the response decides which ones
 * appear.
 */
const SHOWN_ORDERS = 4;

type Props = { orders: UseQueryResult<ListPage<SaleRecord>>; onPress: () => void };

export function RecentOrdersTile({ orders, onPress }: Props) {
  const t = useT();
  const { accent } = useTheme();
  // Empty while loading, after a failure and for a shop without orders. The render below separates
  // these cases, so an empty array alone must not be read as "no orders".
  const rows = orders.data?.rows.slice(0, SHOWN_ORDERS) ?? [];
  const seeAll = (
    <Tap onPress={onPress} hitSlop={12}>
      <Txt v="smallBold" color={accent}>
        {t('home.seeAll')}
      </Txt>
    </Tap>
  );
  // If a later re-read fails, the earlier data is still there, so the rows stay and the tile does
  // not turn into a retry button.
  return (
    <BentoTile label={t('home.recent')} trailing={seeAll} onPress={isDataMissing(orders) ? () => orders.refetch() : undefined}>
      {orders.isLoading ? (
        <Skeleton height={120} />
      ) : rows.length ? (
        rows.map((sale, i) => <OrderRow key={sale.id} sale={sale} divided={i > 0} onPress={onPress} />)
      ) : (
        <EmptyRow art="receipt" text={t(isDataMissing(orders) ? 'home.notLoaded' : 'home.noOrders')} />
      )}
    </BentoTile>
  );
}

/**
 * Every row receives the tile's own `onPress`, so a press leads to the same place as the link, not
 * to the pressed sale.
 */
function OrderRow({ sale, divided, onPress }: { sale: SaleRecord; divided: boolean; onPress: () => void }) {
  const { divider } = useTheme();
  const { tabular } = useUi();
  // An empty sales number falls back to the id as well, so a sale with id 17 shows "#17". Without
  // a customer name, this text fills both lines of the row.
  const number = sale.sales_no || `#${sale.id}`;
  return (
    <Tap onPress={onPress} style={[styles.row, divided && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: divider }]}>
      <View style={styles.texts}>
        <Txt v="bodyBold" numberOfLines={1}>
          {saleCustomerName(sale) ?? number}
        </Txt>
        <Txt v="small" numberOfLines={1}>
          {number}
        </Txt>
      </View>
      <View style={styles.amount}>
        <Txt v="bodyBold" style={tabular}>
          {formatIdr(figureOf(sale.total_price ?? sale.gross_total ?? sale.price))}
        </Txt>
        <View>
          <StageChip sale={sale} />
        </View>
      </View>
    </Tap>
  );
}

/**
 * `flex: 1` with `minWidth: 0` lets the texts shrink, so a long name is cut off instead of pushing
 * the amount aside.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  amount: { alignItems: 'flex-end', gap: 4 },
});
